#pragma once
// The marker that an incrementing bundle adds to its reward, and its claimer, which advances the bundle's counter. The
// player never sees it.

#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Entities {

class IncrementingBundleRewardInstance : public ARewardInstance, public virtual IHiddenRewardInstance {
public:
    static void Describe(TypeBuilder<IncrementingBundleRewardInstance>& type);

    explicit IncrementingBundleRewardInstance(Ref<ARewardGenerator> bundle = nullptr)
        : bundleDefinition_(std::move(bundle)) {}

    // False if the bundle is missing.
    bool TryIncrement() const;
    // The copy is unclaimed.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;

private:
    // Held as any generator, because the placeholder for one that has left the game is of another class.
    Ref<ARewardGenerator> bundleDefinition_;
};

// Even the marker of a bundle that has left the game counts as claimable, or nobody could have the reward beside it.
class IncrementingBundleRewardClaimer : public ARewardClaimer<IncrementingBundleRewardInstance> {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}
};

} // namespace Entities
