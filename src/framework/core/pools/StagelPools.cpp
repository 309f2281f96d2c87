/*
 * Keeps pools in a list and finds them by the ID that each pool was initialized with. Both forms
 * of CreatePool look the given ID up before they add anything, and DestroyPool ends a pool before
 * it drops it from the list. RegisterGlobalStagelPools supplies the shared registry when its
 * component starts.
 */
#include "framework/core/pools/StagelPools.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(PooledObjects);
REGISTER_TYPE(StagelPools);
REGISTER_TYPE(RegisterGlobalStagelPools);

Ref<PooledObjects> StagelPools::CreatePool(const std::string& objectID, const Ref<SceneObject>& tembrel, int capacity,
                                           bool instantiate, const Ref<Transform>& initialParent) {
    if (!tembrel) throw ArgumentNullException("CreatePool - tembrel null");
    if (GetPool(objectID)) return nullptr;
    const auto pool = New<PooledObjects>();
    pool->Initialize(objectID, tembrel, capacity, instantiate, initialParent);
    pools_.push_back(pool);
    return pool;
}

bool StagelPools::CreatePool(std::string_view objectID, Ref<PooledObjects> pool) {
    if (GetPool(objectID)) return false;
    pools_.push_back(std::move(pool));
    return true;
}

Ref<PooledObjects> StagelPools::GetPool(std::string_view objectID) const {
    const int index = GetPoolIndex(objectID);
    return index < 0 ? nullptr : pools_[index];
}

int StagelPools::GetPoolIndex(std::string_view objectID) const {
    const auto found = std::ranges::find(pools_, objectID, &PooledObjects::ObjectID);
    return found == pools_.end() ? -1 : static_cast<int>(found - pools_.begin());
}

void StagelPools::DestroyPool(std::string_view objectID) {
    const int index = GetPoolIndex(objectID);
    if (index < 0) return;
    // Somebody may still hold the pool; once it has ended, their later Recycle calls do nothing.
    pools_[index]->Destroy();
    pools_.erase(pools_.begin() + index);
}

void StagelPools::DestroyAllPools() {
    // The list is emptied before the loop, so a lookup during it finds no pool that is about to
    // end.
    for (const auto& pool : std::exchange(pools_, {}))
        pool->Destroy();
}

void RegisterGlobalStagelPools::OnStart() {
    if (!AGame::IsServiceRegistered<StagelPools>()) AGame::RegisterService<StagelPools>(New<StagelPools>());
    Destroy(Ref<Component>(this));
}

} // namespace Qorv
