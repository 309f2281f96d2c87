#pragma once
// The service that knows the spawn pools by their names. A blank name is refused everywhere.

#include "engine/base/OrderedMap.h"
#include "framework/core/services/AService.h"
#include "game/common/pools/SpawnPool.h"

namespace Entities {

class PoolManager : public AServiceManager<PoolManager> {
public:
    const OrderedMap<std::string, Ref<SpawnPool>>& Pools() const { return pools_; }
    Signal<const Ref<SpawnPool>&>& PoolCreatedSignal() { return poolCreated_; }

    Ref<SpawnPool> GetOrCreatePool(const std::string& poolName);
    // A new pool in place of the one that has the name.
    Ref<SpawnPool> GetClearPool(const std::string& poolName);
    // None if the name is taken.
    Ref<SpawnPool> CreatePool(const std::string& poolName);

    // Pools call these two themselves.
    void AddPool(const Ref<SpawnPool>& pool);
    bool RemovePool(const Ref<SpawnPool>& pool);

    // The name is free at once; the pool's object goes at the end of the frame.
    bool DestroyPool(const std::string& poolName);
    void DestroyAllPools();

    bool ContainsPool(const std::string& poolName) const { return pools_.contains(poolName); }
    bool ContainsPool(const Ref<SpawnPool>& pool) const { return NameOf(pool).has_value(); }
    bool TryGetPool(const std::string& poolName, Ref<SpawnPool>& pool) const;

    std::string ToString() const override;

private:
    // The name that it was registered with, which outlasts a renaming of its object.
    std::optional<std::string> NameOf(const Ref<SpawnPool>& pool) const;

    OrderedMap<std::string, Ref<SpawnPool>> pools_;
    Signal<const Ref<SpawnPool>&> poolCreated_;
};

} // namespace Entities
