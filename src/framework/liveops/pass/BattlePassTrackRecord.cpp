/*
 * Turns the presets of a track into rewards. The plain getters and the claims share TryMake and
 * differ in what a failure does: GetReward swaps in an empty reward, while the claims pass the
 * failure on. Initialize has to come first, or generators get a null context.
 */
#include "framework/liveops/pass/BattlePassTrackRecord.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonModule.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

REGISTER_TYPE(TierRecord);
REGISTER_TYPE(BattlePassTrackRecord);

void BattlePassTrackRecord::Describe(TypeBuilder<BattlePassTrackRecord>& type) {
    using Self = BattlePassTrackRecord;
    type.Field("TrackDefinition", &Self::TrackDefinition_).Was("Type").Saved("trackDefinition");
    type.Field("RewardTiers", &Self::RewardTiers_).Saved("tiers").Replace();
    type.Field("BonusBankReward", &Self::BonusBankReward_).Saved("bonusBankReward").Replace();
}

void BattlePassTrackRecord::Initialize(const Ref<BattlePassSeasonModule>& module) {
    module_ = module;
}

Ref<IRewardInstance> BattlePassTrackRecord::GetReward(const Ref<ARewardPreset>& preset) const {
    if (Ref<IRewardInstance> reward; TryMake(preset, reward)) return reward;
    return New<EmptyRewardInstance>();
}

Ref<ARewardPreset> BattlePassTrackRecord::TierPreset(int tier) const {
    // Out of range or an unfilled slot means no preset, which TryMake counts as success with an
    // empty reward: of 30 tiers, tier 30 is such a case.
    const bool isListed = tier >= 0 && tier < std::ssize(RewardTiers_) && RewardTiers_[tier];
    return isListed ? RewardTiers_[tier]->RewardPreset() : nullptr;
}

bool BattlePassTrackRecord::TryMake(const Ref<ARewardPreset>& preset, Ref<IRewardInstance>& reward) const {
    // Success that leaves reward null counts as failure, so true always comes with a reward.
    if (preset) return preset->TryGenerateReward(Simplify::No, Context(), reward) && reward;
    reward = New<EmptyRewardInstance>();
    return true;
}

GeneratorContext BattlePassTrackRecord::Context() const {
    // The link is weak, so the module may be gone by now.
    const auto module = module_.Lock();
    if (!module) return nullptr;
    const auto& provider = module->Template()->RewardGeneratorContextProvider();
    return provider ? provider->GetContext() : nullptr;
}

} // namespace Qorv
