/*
 * Counts the objects in memory and ends their lives. A Life is made on first reference and deleted
 * once neither references nor observers remain, the object itself being one observer. A buried
 * object reads as destroyed at once, but its memory waits in a list until a Free call lets it go.
 */
#include "engine/objects/Object.h"

#include "engine/base/Exceptions.h"
#include "engine/base/TypeName.h"

#include <algorithm>
#include <atomic>
#include <utility>
#include <vector>

namespace Engine {
namespace {

std::atomic<std::size_t> objectsInMemory = 0;

std::vector<Object*>& Buried() {
    static auto& buried = *new std::vector<Object*>;
    return buried;
}

// Freeing one object can release the pin on another, or bury a third.
template <class Predicate> void FreeWhere(Predicate canGo) {
    std::vector<Object*>& buried = Buried();
    while (std::ranges::any_of(buried, canGo)) {
        // Taken out first, since a destructor that buries would otherwise grow the list being
        // walked. With B pinned by A, the order B, A takes two passes: A goes in the first, B in
        // the second.
        for (Object* object : std::exchange(buried, {})) {
            if (canGo(object))
                delete object;
            else
                buried.push_back(object);
        }
    }
}

} // namespace

void Life::StopObserving() noexcept {
    if (--observers == 0 && references == 0) delete this;
}

void Life::OnLastReferenceGone() noexcept {
    // Keeps this Life while the object's destructor gives up its own observer. Without WeakRefs
    // the count goes 1, 2, 1, 0.
    Observe();
    if (isShared) delete std::exchange(object, nullptr);
    StopObserving();
}

Object::Object() noexcept {
    objectsInMemory.fetch_add(1, std::memory_order_relaxed);
}

Object::~Object() {
    objectsInMemory.fetch_sub(1, std::memory_order_relaxed);
    if (!life_) return;
    life_->object = nullptr;
    life_->StopObserving();
}

const std::string& Object::TypeName() const {
    return Engine::TypeName(typeid(*this));
}

std::string Object::ToString() const {
    return TypeName();
}

std::size_t Object::CountInMemory() {
    return objectsInMemory;
}

Life& Object::BeginLife() const {
    life_ = new Life;
    life_->object = const_cast<Object*>(this);
    return *life_;
}

void Graveyard::Bury(Object& object) {
    if (object.IsDestroyed()) return;
    object.GetLife().object = nullptr;
    Buried().push_back(&object);
}

void Graveyard::FreeUnpinned() {
    FreeWhere([](const Object* object) { return object->GetLife().pins == 0; });
}

void Graveyard::FreeAll() {
    FreeUnpinned();
    // Pinned ones go too. A Pin left over touches only the Life, which its Ref keeps.
    FreeWhere([](const Object*) { return true; });
}

void ThrowNullReference(const std::type_info& pointerType) {
    std::string name = TypeName(pointerType);
    if (name.ends_with('*')) name.pop_back();
    throw NullReferenceException("The " + name + " is missing or was destroyed.");
}

} // namespace Engine
