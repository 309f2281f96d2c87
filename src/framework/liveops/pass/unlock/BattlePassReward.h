#pragma once
// The reward that opens a track of the running season's pass: the preset that gives it, the reward, and its claimer.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/generators/RewardPresets.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class SeasonModuleID;

class BattlePassRewardDefinition : public ARewardPreset {
public:
    static void Describe(TypeBuilder<BattlePassRewardDefinition>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    Ref<SeasonModuleID> BattlePassID_;
    PassTrackRef Track_;
};

class BattlePassRewardInstance : public ARewardInstance {
public:
    static void Describe(TypeBuilder<BattlePassRewardInstance>& type);

    BattlePassRewardInstance() = default;
    BattlePassRewardInstance(Ref<SeasonModuleID> passID, PassTrackRef track)
        : battlePassID_(std::move(passID)), track_(std::move(track)) {}

    const Ref<SeasonModuleID>& BattlePassID() const { return battlePassID_; }
    const PassTrackRef& Track() const { return track_; }
    // The copy is unclaimed.
    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;

private:
    Ref<SeasonModuleID> battlePassID_;
    PassTrackRef track_;
};

class BattlePassRewardClaimer : public ARewardClaimer<BattlePassRewardInstance> {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}

protected:
    // False if no such pass is running, and for a track that is open, unless this very reward has opened it.
    bool CanGrant(const BattlePassRewardInstance& reward) const override;
};

} // namespace Qorv
