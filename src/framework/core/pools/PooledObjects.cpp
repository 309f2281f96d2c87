/*
 * Hands out copies of one template and takes them back for later use. Every TakeOut asks
 * GetFromPool first and falls back on GetNew, settles parent and placement, and ends in HandOut,
 * so by default an object becomes active only once it is in place. Recycle adds it at the end of
 * objectPool_, the end that GetFromPool takes from. Initialize must come before the first TakeOut
 * or Recycle; Destroy empties the list, and a later Recycle does nothing.
 */
#include "framework/core/pools/PooledObjects.h"

namespace Qorv {
namespace {

void Place(SceneObject& object, Vector3 position, Quaternion rotation) {
    object.GetTransform().Position(position);
    object.GetTransform().Rotation(rotation);
}

} // namespace

void PooledObjects::Initialize(std::string objectID, Ref<SceneObject> tembrel, int count, bool instantiate,
                               Ref<Transform> parentTransform) {
    if (state_ != State::New) return;
    objectID_ = std::move(objectID);
    tembrel_ = std::move(tembrel);
    parentTransform_ = std::move(parentTransform);
    // A negative count would turn into a huge unsigned size in reserve. Without instantiate the
    // count only makes room: 2 gives space for two and no objects.
    objectPool_.reserve(std::max(count, 0));
    for (int made = 0; instantiate && made < count; ++made)
        objectPool_.push_back(GetNew(parentTransform_));
    state_ = State::Initialized;
}

Ref<SceneObject> PooledObjects::TakeOut() {
    const auto stored = GetFromPool();
    // A stored object keeps the parent it has; parentTransform_ is for the new one.
    return HandOut(stored ? stored : GetNew(parentTransform_));
}

Ref<SceneObject> PooledObjects::TakeOut(const Ref<Transform>& parent, Keep keep) {
    return HandOut(GetUnder(parent, keep));
}

Ref<SceneObject> PooledObjects::TakeOut(const Ref<Transform>& parent, Quaternion rotation) {
    const auto object = GetUnder(parent, Keep::LocalPlacement);
    object->GetTransform().Rotation(rotation);
    return HandOut(object);
}

Ref<SceneObject> PooledObjects::TakeOut(const Ref<Transform>& parent, Vector3 position, Quaternion rotation) {
    const auto stored = GetFromPool();
    if (!stored) return HandOut(GetNew(parent, Placement{position, rotation}));
    // Parent first, since a change of parent after Place could move the object again.
    stored->GetTransform().SetParent(parent);
    Place(*stored, position, rotation);
    return HandOut(stored);
}

Ref<SceneObject> PooledObjects::TakeOut(Vector3 position, Quaternion rotation) {
    const auto stored = GetFromPool();
    if (!stored) return HandOut(GetNew(parentTransform_, Placement{position, rotation}));
    Place(*stored, position, rotation);
    return HandOut(stored);
}

void PooledObjects::Recycle(const Ref<SceneObject>& object) {
    RequireInitialized();
    if (state_ == State::Destroyed) return;
    if (recycleToParentTransform_) object->GetTransform().SetParent(parentTransform_, Keep::LocalPlacement);
    objectPool_.push_back(object);
    OnRecycled(*object);
}

void PooledObjects::Destroy() {
    if (state_ != State::Initialized) return;
    state_ = State::Destroyed;
    tembrel_ = nullptr;
    for (const auto& object : std::exchange(objectPool_, {}))
        Engine::Destroy(object);
}

void PooledObjects::RequireInitialized() const {
    if (state_ == State::New) throw Exception("Pool not initialized!");
}

Ref<SceneObject> PooledObjects::GetFromPool() {
    RequireInitialized();
    if (objectPool_.empty()) return nullptr;
    // Empty if the object was destroyed while it was idle. Only this one entry is dropped, and the
    // caller makes a new object even if live ones lie below it.
    Ref<SceneObject> object = std::move(objectPool_.back());
    objectPool_.pop_back();
    return object;
}

Ref<SceneObject> PooledObjects::GetNew(const Ref<Transform>& parent, const std::optional<Placement>& placement) {
    const auto object = InstantiateObject(*tembrel_, parent, placement).As<SceneObject>();
    OnCreated(*object);
    return object;
}

Ref<SceneObject> PooledObjects::GetUnder(const Ref<Transform>& parent, Keep keep) {
    const auto stored = GetFromPool();
    if (!stored) return GetNew(parent);
    if (parent != &stored->GetTransform()) stored->GetTransform().SetParent(parent, keep);
    return stored;
}

Ref<SceneObject> PooledObjects::HandOut(Ref<SceneObject> object) {
    OnTakenOut(*object);
    return object;
}

} // namespace Qorv
