#pragma once
// Copies of one template that are used again instead of being made and destroyed: coins, effects, list rows. Idle
// objects are inactive, and the one that came back last goes out first. The scene owns them all, so one that is
// destroyed meanwhile is simply replaced.

#include "engine/Engine.h"

namespace Qorv {

class PooledObjects : public Object {
public:
    // Only the first call counts. `instantiate` makes `count` objects ahead.
    void Initialize(std::string objectID, Ref<SceneObject> tembrel, int count, bool instantiate,
                    Ref<Transform> parentTransform = nullptr);

    const std::string& ObjectID() const { return objectID_; }
    // Where new objects go, unless the one who takes them out names a parent.
    const Ref<Transform>& ParentTransform() const { return parentTransform_; }
    void ParentTransform(Ref<Transform> parent) { parentTransform_ = std::move(parent); }
    bool RecycleToParentTransform() const { return recycleToParentTransform_; }
    void RecycleToParentTransform(bool recycleToParent) { recycleToParentTransform_ = recycleToParent; }

    // An active object. Positions and rotations are those in the world.
    Ref<SceneObject> TakeOut();
    Ref<SceneObject> TakeOut(const Ref<Transform>& parent, Keep keep);
    Ref<SceneObject> TakeOut(const Ref<Transform>& parent, Quaternion rotation);
    Ref<SceneObject> TakeOut(const Ref<Transform>& parent, Vector3 position, Quaternion rotation);
    Ref<SceneObject> TakeOut(Vector3 position, Quaternion rotation = Quaternion::Identity());

    // Once for each take-out.
    void Recycle(const Ref<SceneObject>& object);

    // Destroys the idle objects and ends the pool. Those that are out stay as they are, also when they come back.
    void Destroy();

protected:
    virtual void OnCreated(SceneObject& object) { object.SetActive(false); }
    virtual void OnTakenOut(SceneObject& object) { object.SetActive(true); }
    virtual void OnRecycled(SceneObject& object) { object.SetActive(false); }

private:
    enum class State { New, Initialized, Destroyed };

    void RequireInitialized() const;
    Ref<SceneObject> GetFromPool();
    Ref<SceneObject> GetNew(const Ref<Transform>& parent, const std::optional<Placement>& placement = {});
    Ref<SceneObject> GetUnder(const Ref<Transform>& parent, Keep keep);
    Ref<SceneObject> HandOut(Ref<SceneObject> object);

    State state_ = State::New;
    std::string objectID_;
    Ref<SceneObject> tembrel_;
    Ref<Transform> parentTransform_;
    bool recycleToParentTransform_ = false;
    std::vector<Ref<SceneObject>> objectPool_;
};

} // namespace Qorv
