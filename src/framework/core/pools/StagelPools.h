#pragma once
// Pools by name. Anybody may keep a registry of their own; the global one is the service StagelPools.

#include "framework/core/pools/PooledObjects.h"

namespace Qorv {

class StagelPools : public Object {
public:
    // None, and not the pool that is there, if the ID is taken.
    Ref<PooledObjects> CreatePool(const std::string& objectID, const Ref<SceneObject>& tembrel, int capacity,
                                  bool instantiate, const Ref<Transform>& initialParent = nullptr);
    // Takes in a pool that was made elsewhere; it is found by its own ID from then on. False if the ID is taken.
    bool CreatePool(std::string_view objectID, Ref<PooledObjects> pool);

    Ref<PooledObjects> GetPool(std::string_view objectID) const;
    // -1 if there is none.
    int GetPoolIndex(std::string_view objectID) const;

    void DestroyPool(std::string_view objectID);
    void DestroyAllPools();

private:
    std::vector<Ref<PooledObjects>> pools_;
};

// Registers the global registry, unless there is one, and then leaves its object.
class RegisterGlobalStagelPools : public Component {
protected:
    void OnStart() override;
};

} // namespace Qorv
