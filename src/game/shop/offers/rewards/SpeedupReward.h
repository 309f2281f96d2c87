#pragma once
// The reward that unlocks a faster battle speed for good: the preset that gives it, the reward, and its claimer.

#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/generators/RewardPresets.h"
#include "framework/rewards/model/RewardInstances.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

namespace Entities {

class SpeedupRewardDefinition : public ARewardPreset {
public:
    static void Describe(TypeBuilder<SpeedupRewardDefinition>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    SpeedupType Type_ = SpeedupType::None;
};

class SpeedupRewardInstance : public ARewardInstance {
public:
    static void Describe(TypeBuilder<SpeedupRewardInstance>& type);

    explicit SpeedupRewardInstance(Entities::SpeedupType speedupType = SpeedupType::None) : speedupType_(speedupType) {}

    Entities::SpeedupType SpeedupType() const { return speedupType_; }
    // The copy is unclaimed.
    Ref<IRewardInstance> GetCopy(CopyDepth) const override { return New<SpeedupRewardInstance>(speedupType_); }

private:
    Entities::SpeedupType speedupType_;
};

// A speed below the one that the player owns counts as granted, and changes nothing.
class SpeedupRewardClaimer : public ARewardClaimer<SpeedupRewardInstance> {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}
};

} // namespace Entities
