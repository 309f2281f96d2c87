/*
 * Accepts a reward if it unlocks a pass track, and applies the visual presets of that track.
 */
#include "framework/liveops/pass/view/BattlePassTrackRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassTrackDefinition.h"
#include "framework/liveops/pass/unlock/BattlePassReward.h"

namespace Qorv {

REGISTER_TYPE(BattlePassTrackRewardDisplay);

void BattlePassTrackRewardDisplay::Describe(TypeBuilder<BattlePassTrackRewardDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("VisualSwitcher", &BattlePassTrackRewardDisplay::VisualSwitcher_);
}

// Turns down a reward of another type, and an unlock that names no track.
bool BattlePassTrackRewardDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    const auto unlock = reward.As<BattlePassRewardInstance>();
    return unlock && unlock->Track();
}

void BattlePassTrackRewardDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    // Neither the cast nor the track is checked here, so the reward must have passed CanDisplay
    // first.
    VisualSwitcher_.ApplyPresets(reward.As<BattlePassRewardInstance>()->Track()->Visual());
}

} // namespace Qorv
