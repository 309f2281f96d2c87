/*
 * Applies its state preset whenever a display on the same object reports a change. The
 * subscriptions are made once, on creation, so a later change of the target has no effect.
 */
#include "framework/rewards/display/RewardDisplayUpdatedAction.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"
#include "framework/ui/state/StatePreset.h"

namespace Qorv {

REGISTER_ENUM(RewardDisplayUpdatedAction::TargetDisplayType, RewardDefinition, RewardInstance, Both);
REGISTER_TYPE(RewardDisplayUpdatedAction);

void RewardDisplayUpdatedAction::Describe(TypeBuilder<RewardDisplayUpdatedAction>& type) {
    type.Base<Component>();
    type.Field("TargetDisplay", &RewardDisplayUpdatedAction::TargetDisplay_);
    type.Field("StatePreset", &RewardDisplayUpdatedAction::StatePreset_);
}

void RewardDisplayUpdatedAction::OnCreate() {
    // Each test excludes the opposite kind, so Both passes the two of them.
    if (TargetDisplay_ != TargetDisplayType::RewardDefinition) Follow<ABaseRewardInstanceDisplay>();
    if (TargetDisplay_ != TargetDisplayType::RewardInstance) Follow<ABaseRewardDefinitionDisplay>();
}

template <class TDisplay> void RewardDisplayUpdatedAction::Follow() {
    // The display must already be on this object, as the result of GetComponent is used unchecked.
    GetComponent<TDisplay>()->OnDisplayChanged().Add(
        Bind(this, [](RewardDisplayUpdatedAction& self, TDisplay&) { self.StatePreset_->Apply(); }));
}

} // namespace Qorv
