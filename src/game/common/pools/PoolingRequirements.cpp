/*
 * Collects how many copies of which template each named pool should hold, then builds those pools
 * through the PoolManager. Name and template together identify an entry, and both adding and
 * merging look it up with TryGetRequirement. InitializePools only reads the list, so calling it
 * again rebuilds the pools anew.
 */
#include "game/common/pools/PoolingRequirements.h"

#include "game/common/pools/PoolManager.h"

namespace Entities {

PoolingRequirement& PoolingRequirements::GetOrAddRequirement(const std::string& poolID,
                                                             const Ref<SceneObject>& tembrel) {
    PoolingRequirement* requirement = nullptr;
    if (TryGetRequirement(poolID, tembrel, requirement)) return *requirement;
    // A new entry starts with a count of 0, so callers can add to it at once. Appending to a deque
    // leaves references to its elements valid.
    return requirements_.emplace_back(PoolingRequirement{poolID, tembrel});
}

bool PoolingRequirements::TryGetRequirement(const std::string& poolID, const Ref<SceneObject>& tembrel,
                                            PoolingRequirement*& requirement) {
    const auto found = std::ranges::find_if(requirements_, [&](const PoolingRequirement& candidate) {
        return candidate.PoolID == poolID && candidate.Tembrel == tembrel;
    });
    requirement = found == requirements_.end() ? nullptr : &*found;
    return requirement != nullptr;
}

void PoolingRequirements::InitializePools() const {
    const Ref<PoolManager> manager = AGame::Service<PoolManager>();
    for (const PoolingRequirement& requirement : requirements_)
        if (const Ref<SpawnPool> pool = manager->GetClearPool(requirement.PoolID))
            pool->AddTembrelPool(requirement.Tembrel, requirement.Count);
}

namespace PoolingRequirementsExtensions {

PoolingRequirements* MergeAdditive(PoolingRequirements* target, PoolingRequirements* other) {
    return Merge(target, other, [](PoolingRequirement& own, const PoolingRequirement& its) { own.Count += its.Count; });
}

PoolingRequirements* MergeExcessive(PoolingRequirements* target, PoolingRequirements* other) {
    return Merge(target, other, [](PoolingRequirement& own, const PoolingRequirement& its) {
        own.Count = std::max(own.Count, its.Count);
    });
}

PoolingRequirements* Merge(PoolingRequirements* target, PoolingRequirements* other, const Resolve& resolve) {
    if (!resolve) return nullptr;
    // With one side missing the other is returned untouched; with both missing the result is null.
    if (!target || !other) return target ? target : other;
    for (const PoolingRequirement& its : other->Requirements()) {
        PoolingRequirement* own = nullptr;
        if (target->TryGetRequirement(its.PoolID, its.Tembrel, own)) resolve(*own, its);
    }
    return target;
}

} // namespace PoolingRequirementsExtensions
} // namespace Entities
