#pragma once
// A named pool for the copies of any number of templates. It enters the PoolManager when it is created, and takes all
// its copies with it when it is destroyed, also those that are out.
//
//     const Ref<Sparkle> sparkle = pool->Spawn(SparkleTembrel_, position);
//     pool->Despawn(sparkle);

#include "engine/assets/Instantiate.h"
#include "framework/core/pools/PooledObjects.h"

namespace Entities {

// For components on or below a pooled object. Both are called while the object is active.
class ISpawnCallbacks {
public:
    virtual ~ISpawnCallbacks() = default;
    virtual void OnSpawned() {}
    virtual void OnDespawned() {}
};

class SpawnPool : public Component {
public:
    // That of its object.
    const std::string& PoolName() const { return Name(); }

    // Makes so many copies ahead. A template that the pool knows already is left as it is.
    void AddTembrelPool(const Ref<SceneObject>& tembrel, int preloadCount);

    // An active copy, for an object or a component of the template's root. It lies under the pool, unless it needs
    // another parent, such as a canvas. Positions and rotations are those in the world.
    template <class T> Ref<T> Spawn(const Ref<T>& tembrel) { return Counterpart<T>(SpawnObject(ObjectOf(tembrel))); }
    template <class T>
    Ref<T> Spawn(const Ref<T>& tembrel, Vector3 position, Quaternion rotation = Quaternion::Identity(),
                 const Ref<Transform>& parent = nullptr) {
        return Counterpart<T>(SpawnObject(ObjectOf(tembrel), Placement{position, rotation}, parent));
    }

    // False, and nothing happens, for what is destroyed, is back already or is not from this pool.
    template <class T> bool Despawn(const Ref<T>& instance) { return instance && DespawnObject(ObjectOf(instance)); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    struct TembrelPool {
        Ref<SceneObject> tembrel;
        Ref<PooledObjects> copies;
    };
    struct Spawned {
        Ref<SceneObject> instance;
        Ref<PooledObjects> home;
    };

    static Ref<SceneObject> ObjectOf(const Ref<SceneObject>& object) { return object; }
    static Ref<SceneObject> ObjectOf(const Ref<Component>& component) { return &component->GetObject(); }
    template <class T> static Ref<T> Counterpart(const Ref<SceneObject>& instance) {
        if constexpr (std::is_same_v<T, SceneObject>)
            return instance;
        else
            return instance->GetComponent<T>();
    }

    Ref<SceneObject> SpawnObject(const Ref<SceneObject>& tembrel, const std::optional<Placement>& placement = {},
                                 const Ref<Transform>& parent = nullptr);
    bool DespawnObject(const Ref<SceneObject>& instance);
    Ref<PooledObjects> CopiesOf(const Ref<SceneObject>& tembrel, int preloadCount);

    std::vector<TembrelPool> tembrelPools_;
    std::vector<Spawned> spawned_;
};

} // namespace Entities
