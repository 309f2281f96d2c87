/*
 * Answers what a box holds when the caller names no type: its type, its text and the message for a
 * failed cast. An object goes before a plain value in both HeldType and ToString.
 */
#include "engine/objects/Any.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/base/TypeName.h"

namespace Engine {

const std::type_info& Any::HeldType() const {
    const Object* object = object_.Get();
    // typeid of the dereferenced object gives its actual class, not Object; an empty std::any
    // reports void.
    return object ? typeid(*object) : value_.type();
}

std::string Any::ToString() const {
    if (!HasValue()) return {};
    if (object_) return object_->ToString();
    // TryGet matches plain types exactly, so the order of these tests doesn't affect the result.
    if (const auto text = TryGet<std::string>()) return *text;
    if (const auto flag = TryGet<bool>()) return Format("{0}", *flag);
    if (const auto number = TryGet<int>()) return Format("{0}", *number);
    if (const auto number = TryGet<std::int64_t>()) return Format("{0}", *number);
    if (const auto number = TryGet<float>()) return Format("{0}", *number);
    if (const auto number = TryGet<double>()) return Format("{0}", *number);
    return TypeName(HeldType());
}

void Any::ThrowInvalidCast(const std::type_info& wanted) const {
    // Without this test an empty box would be reported as void.
    const std::string held = HasValue() ? TypeName(HeldType()) : "nothing";
    throw InvalidCastException("Expected " + TypeName(wanted) + " but found " + held + ".");
}

} // namespace Engine
