/*
 * Draws a speed-up reward by handing its speed type to the label member. DisplayRewardInstance
 * casts without checking the result, so it relies on CanDisplay having accepted the reward first.
 */
#include "game/shop/offers/rewards/SpeedupRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "game/shop/offers/rewards/SpeedupReward.h"

namespace Entities {

REGISTER_TYPE(SpeedupRewardDisplay);

void SpeedupRewardDisplay::Describe(TypeBuilder<SpeedupRewardDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("Label", &SpeedupRewardDisplay::Label_);
}

bool SpeedupRewardDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return reward.Is<SpeedupRewardInstance>();
}

void SpeedupRewardDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    Label_.Show(reward.As<SpeedupRewardInstance>()->SpeedupType());
}

} // namespace Entities
