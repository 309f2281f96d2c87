/*
 * Reaches a member's value by its offset or through a property's getter and setter, and passes it
 * to a callback, so that callers treat both alike.
 */
#include "engine/reflection/Field.h"

#include "engine/reflection/Type.h"

namespace Engine {

void Field::Read(const void* owner, FunctionRef<void(const void*)> read) const {
    if (property_)
        property_->Read(static_cast<const char*>(owner) + classOffset_, read);
    else
        read(Address(owner));
}

void Field::Edit(void* owner, FunctionRef<void(void*)> edit) const {
    if (property_)
        property_->Edit(static_cast<char*>(owner) + classOffset_, edit);
    else
        edit(Address(owner));
}

void Field::Copy(void* toOwner, const void* fromOwner) const {
    if (!property_) return ValueType().Assign(Address(toOwner), Address(fromOwner));
    // A property has no address to assign between, so the setter runs inside the getter's
    // callback, while `from` is still there.
    Read(fromOwner, [&](const void* from) { Edit(toOwner, [&](void* to) { ValueType().Assign(to, from); }); });
}

bool Field::MeetsSaveCondition(const void* owner) const {
    return !saving_.condition || saving_.condition(static_cast<const char*>(owner) + classOffset_);
}

} // namespace Engine
