/*
 * Shows any reward by passing it to an inner region, which is emptied when the display goes back
 * to its pool.
 */
#include "game/shop/claiming/NestedRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Entities {

REGISTER_TYPE(NestedRewardDisplay);

void NestedRewardDisplay::Describe(TypeBuilder<NestedRewardDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("Region", &NestedRewardDisplay::Region_).Required();
}

void NestedRewardDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    Region_->ShowOnly(reward);
}

void NestedRewardDisplay::ReleaseToPool() {
    // Cleared before pooling, so that a reused display doesn't bring back the former reward.
    Region_->CleanDisplay();
    ABaseRewardInstanceDisplay::ReleaseToPool();
}

} // namespace Entities
