#pragma once
// The reward that removes adverts: the definition and the preset that give it, the reward, and its claimer.

#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/rewards/generators/RewardPresets.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class RemoveAdsRewardDefinition : public ARewardDefinition {
protected:
    Ref<IRewardInstance> GetRewardInstance() override;
};

class RemoveAdsRewardPreset : public ARewardPreset {
public:
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;
};

class RemoveAdsRewardInstance : public ARewardInstance {
public:
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;
    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override;
};

// Without an ads service the reward stays unclaimed, and can be claimed later.
class RemoveAdsRewardClaimer : public ARewardClaimer<RemoveAdsRewardInstance> {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}
};

} // namespace Qorv
