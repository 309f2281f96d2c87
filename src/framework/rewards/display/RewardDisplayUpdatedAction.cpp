#include "framework/rewards/display/RewardDisplayUpdatedAction.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/ui/state/StatePreset.h"

namespace Qorv {

REGISTER_TYPE(RewardDisplayUpdatedAction);

void RewardDisplayUpdatedAction::Describe(TypeBuilder<RewardDisplayUpdatedAction>& type) {
    type.Base<Component>();
    type.Field("StatePreset", &RewardDisplayUpdatedAction::StatePreset_);
}

void RewardDisplayUpdatedAction::OnCreate() {
    GetComponent<ABaseRewardInstanceDisplay>()->OnDisplayChanged().Add(
        Bind<&RewardDisplayUpdatedAction::OnDisplayChanged>(this));
}

void RewardDisplayUpdatedAction::OnDestroy() {
    if (const auto display = GetComponent<ABaseRewardInstanceDisplay>())
        display->OnDisplayChanged().Remove(Bind<&RewardDisplayUpdatedAction::OnDisplayChanged>(this));
}

void RewardDisplayUpdatedAction::OnDisplayChanged(ABaseRewardInstanceDisplay&) {
    StatePreset_->Apply();
}

} // namespace Qorv
