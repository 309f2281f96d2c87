#pragma once
// Asks for pools that are filled before they are needed:
//
//     PoolingRequirements requirements;
//     requirements.GetOrAddRequirement("RewardEffectPool", EffectTembrel_).Count += 10;
//     requirements.InitializePools();

#include "engine/Engine.h"

#include <deque>

namespace Entities {

struct PoolingRequirement {
    std::string PoolID;
    Ref<SceneObject> Tembrel;
    int Count = 0;
};

class PoolingRequirements {
public:
    const std::deque<PoolingRequirement>& Requirements() const { return requirements_; }

    // What these two give stays valid while more are added.
    PoolingRequirement& GetOrAddRequirement(const std::string& poolID, const Ref<SceneObject>& tembrel);
    bool TryGetRequirement(const std::string& poolID, const Ref<SceneObject>& tembrel,
                           PoolingRequirement*& requirement);

    // Each requirement replaces the pool of its name, so of several with one name only the last counts.
    void InitializePools() const;

private:
    std::deque<PoolingRequirement> requirements_;
};

// These change the target and return it, or the other set if there is no target. What only the other set asks for is
// not added.
namespace PoolingRequirementsExtensions {

using Resolve = Action<PoolingRequirement&, const PoolingRequirement&>;

PoolingRequirements* MergeAdditive(PoolingRequirements* target, PoolingRequirements* other);
// Keeps the larger count.
PoolingRequirements* MergeExcessive(PoolingRequirements* target, PoolingRequirements* other);
// None without a callback.
PoolingRequirements* Merge(PoolingRequirements* target, PoolingRequirements* other, const Resolve& resolve);

} // namespace PoolingRequirementsExtensions
} // namespace Entities
