#pragma once
// The pool of one display template, as an InventorySection uses it. All sections whose templates have the same object
// name share one pool, which lives in the global StagelPools.

#include "engine/Engine.h"

namespace Qorv {

class PooledObjects;

class InventoryDisplayPool {
public:
    // `reserve` objects are made ahead if the pool is new.
    void Open(const Ref<SceneObject>& tembrel, int reserve);
    // An active object, as the last child of the parent.
    Ref<SceneObject> TakeOut(const Ref<Transform>& parent);
    // The same, showing no item.
    Ref<SceneObject> TakeOutPlaceholder(const Ref<Transform>& parent);
    // Does nothing before the pool is open.
    void Recycle(const Ref<SceneObject>& object);

private:
    Ref<PooledObjects> pool_;
};

} // namespace Qorv
