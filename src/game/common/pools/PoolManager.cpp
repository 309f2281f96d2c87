/*
 * Maps names to live spawn pools. Making a pool here only builds a child object with a SpawnPool
 * on it; that component then registers itself through AddPool, so pools placed in a scene and
 * pools made by code enter the same way and raise the same signal. DestroyPool takes the entry out
 * itself, before the component's own OnDestroy runs, and that later call finds nothing left to
 * remove.
 */
#include "game/common/pools/PoolManager.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {
namespace {

bool CheckPoolName(const std::string& poolName) {
    if (!Strings::IsBlank(poolName)) return true;
    Debug::LogError("Pool with empty name is not allowed!");
    return false;
}

} // namespace

REGISTER_TYPE(PoolManager);

Ref<SpawnPool> PoolManager::GetOrCreatePool(const std::string& poolName) {
    return ContainsPool(poolName) ? pools_.at(poolName) : CreatePool(poolName);
}

Ref<SpawnPool> PoolManager::GetClearPool(const std::string& poolName) {
    if (ContainsPool(poolName)) DestroyPool(poolName);
    return CreatePool(poolName);
}

Ref<SpawnPool> PoolManager::CreatePool(const std::string& poolName) {
    if (!CheckPoolName(poolName) || ContainsPool(poolName)) return nullptr;
    const Ref<SceneObject> object = SceneObject::Create(poolName);
    object->GetTransform().SetParent(&GetTransform());
    // SpawnPool::OnCreate registers the pool under its object's name, so the object must have its
    // name before this.
    return object->AddComponent<SpawnPool>();
}

void PoolManager::AddPool(const Ref<SpawnPool>& pool) {
    const std::string poolName = pool->PoolName();
    if (!CheckPoolName(poolName)) return;
    if (ContainsPool(poolName))
        return Debug::LogErrorFormat("PoolManager: Unable to add '{0}'. A pool with that name already exists. This "
                                     "happens when a pool of that name is added to a scene twice.",
                                     poolName);
    pools_.Add(poolName, pool);
    // Sent after the entry is in place, so a listener can already look the pool up by name.
    poolCreated_.Dispatch(pool);
}

bool PoolManager::RemovePool(const Ref<SpawnPool>& pool) {
    if (const std::optional<std::string> poolName = NameOf(pool)) return pools_.erase(*poolName) > 0;
    Debug::LogErrorFormat("PoolManager: Unable to remove '{0}'. Pool not in PoolManager", pool->PoolName());
    return false;
}

bool PoolManager::DestroyPool(const std::string& poolName) {
    if (!CheckPoolName(poolName)) return false;
    if (!ContainsPool(poolName)) {
        Debug::LogErrorFormat("PoolManager: Unable to destroy '{0}'. Not in PoolManager", poolName);
        return false;
    }
    // The object is reached through the entry, so it has to be handed over before the erase.
    Destroy(Ref(&pools_.at(poolName)->GetObject()));
    pools_.erase(poolName);
    return true;
}

void PoolManager::DestroyAllPools() {
    for (const std::string& poolName : pools_.Keys())
        DestroyPool(poolName);
}

bool PoolManager::TryGetPool(const std::string& poolName, Ref<SpawnPool>& pool) const {
    pool = CheckPoolName(poolName) && ContainsPool(poolName) ? pools_.at(poolName) : nullptr;
    return bool(pool);
}

std::string PoolManager::ToString() const {
    return "[" + Strings::Join(", ", pools_.Keys()) + "]";
}

// Compares references and not names, so an old pool is not taken for its successor of the same
// name.
std::optional<std::string> PoolManager::NameOf(const Ref<SpawnPool>& pool) const {
    for (const auto& [poolName, registered] : pools_)
        if (registered == pool) return poolName;
    return std::nullopt;
}

} // namespace Entities
