/*
 * Shows rewards on a fixed set of displays, using each object's active flag as the mark that it is
 * taken. CleanDisplay frees them all, and TryDisplayReward takes one per plain reward, so cleaning
 * must come before a new set is shown.
 */
#include "framework/rewards/display/FixedRewardDisplayController.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

REGISTER_TYPE(FixedRewardDisplayController);

void FixedRewardDisplayController::Describe(TypeBuilder<FixedRewardDisplayController>& type) {
    type.Base<ARewardInstanceDisplayController>();
    type.Field("Displays", &FixedRewardDisplayController::Displays_);
}

void FixedRewardDisplayController::CleanDisplay() {
    for (const Ref<ABaseRewardInstanceDisplay>& display : Displays_)
        if (display) display->GetObject().SetActive(false);
}

bool FixedRewardDisplayController::TryDisplayReward(const Ref<IRewardInstance>& reward) {
    // An empty reward counts as shown but takes no display.
    if (reward.Is<IEmptyRewardInstance>()) return true;
    if (const auto multi = reward.As<IMultiRewardInstance>()) return TryDisplayMultiReward(*multi);
    // The first match wins, so a display that accepts many kinds should stand after the more
    // specific ones.
    for (const Ref<ABaseRewardInstanceDisplay>& display : Displays_) {
        if (display->GetObject().ActiveSelf() || !display->CanDisplay(reward)) continue;
        // This also marks the display as taken for the next reward.
        display->GetObject().SetActive(true);
        display->SetRewardInstance(reward);
        return true;
    }
    return false;
}

} // namespace Qorv
