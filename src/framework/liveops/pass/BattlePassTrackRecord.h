#pragma once
// What one track gives in one pass: a reward for each track tier, and one for every tier of the bonus bank.

#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv {

class TierRecord : public GeneratorRecord {
public:
    using GeneratorRecord::GeneratorRecord;
};

class BattlePassTrackRecord : public Object {
public:
    static void Describe(TypeBuilder<BattlePassTrackRecord>& type);

    void Initialize(const Ref<BattlePassSeasonModule>& module);

    const PassTrackRef& TrackDefinition() const { return TrackDefinition_; }
    const std::vector<Ref<TierRecord>>& RewardTiers() const { return RewardTiers_; }

    // Each call makes a new reward, which is an empty one where there is nothing to give.
    Ref<IRewardInstance> GetTierReward(int tier) const { return GetReward(TierPreset(tier)); }
    Ref<IRewardInstance> GetBonusBankReward() const { return GetReward(BonusBankReward_); }
    Ref<IRewardInstance> GetReward(const Ref<ARewardPreset>& preset) const;

    // For claims. They fail where there is something to give that this version can't make, so that it isn't used up.
    bool TryGetTierReward(int tier, Ref<IRewardInstance>& reward) const { return TryMake(TierPreset(tier), reward); }
    bool TryGetBonusBankReward(Ref<IRewardInstance>& reward) const { return TryMake(BonusBankReward_, reward); }

private:
    Ref<ARewardPreset> TierPreset(int tier) const;
    bool TryMake(const Ref<ARewardPreset>& preset, Ref<IRewardInstance>& reward) const;
    GeneratorContext Context() const;

    PassTrackRef TrackDefinition_;
    std::vector<Ref<TierRecord>> RewardTiers_;
    Ref<ARewardPreset> BonusBankReward_;

    WeakRef<BattlePassSeasonModule> module_;
};

} // namespace Qorv
