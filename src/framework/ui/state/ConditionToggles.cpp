/*
 * Evaluates conditions and hands the result to an object's active flag or to a toggle. Some
 * classes go through TryEvaluate, which also accepts a missing condition; others check for null
 * themselves and then skip the switch. The requirement toggle also listens for changes between
 * show and hide, and a flag pairs each Watch with one Unwatch.
 */
#include "framework/ui/state/ConditionToggles.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ConditionalDisabler);
REGISTER_TYPE(AwakeConditionEnabler);
REGISTER_TYPE(AwakeConditionToggle);
REGISTER_TYPE(OnShowConditionEnabler);
REGISTER_TYPE(OnShowConditionToggle);
REGISTER_TYPE(OnShowRequirementToggle);

void ConditionalDisabler::Describe(TypeBuilder<ConditionalDisabler>& type) {
    type.Base<Component>();
    type.Field("EnabledIfTrue", &ConditionalDisabler::EnabledIfTrue_);
}

void AwakeConditionEnabler::Describe(TypeBuilder<AwakeConditionEnabler>& type) {
    type.Base<Component>();
    type.Field("Condition", &AwakeConditionEnabler::Condition_);
}

void AwakeConditionToggle::Describe(TypeBuilder<AwakeConditionToggle>& type) {
    type.Base<Component>();
    type.Field("Condition", &AwakeConditionToggle::Condition_);
    type.Field("Toggle", &AwakeConditionToggle::Toggle_);
}

void AwakeConditionToggle::OnCreate() {
    // Setting the state this way asks for no immediate jump, so a toggle that animates may play
    // its transition.
    if (Toggle_) Toggle_->State(ConditionExtensions::TryEvaluate(Condition_));
}

void OnShowConditionEnabler::Describe(TypeBuilder<OnShowConditionEnabler>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Condition", &OnShowConditionEnabler::Condition_);
    type.Field("ObjectToEnable", &OnShowConditionEnabler::ObjectToEnable_);
}

void OnShowConditionEnabler::OnShow() {
    ParentViewBehaviour::OnShow();
    // Without an object the condition isn't evaluated at all.
    if (ObjectToEnable_ && Condition_) ObjectToEnable_->SetActive(Condition_->Evaluate());
}

void OnShowConditionToggle::Describe(TypeBuilder<OnShowConditionToggle>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Condition", &OnShowConditionToggle::Condition_);
    type.Field("Toggle", &OnShowConditionToggle::Toggle_);
}

void OnShowConditionToggle::OnShow() {
    ParentViewBehaviour::OnShow();
    // Without a condition the toggle keeps whatever state it had, on or off.
    if (Toggle_ && Condition_) Toggle_->State(Condition_->Evaluate());
}

void OnShowRequirementToggle::Describe(TypeBuilder<OnShowRequirementToggle>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Requirement", &OnShowRequirementToggle::Requirement_);
    type.Field("Toggle", &OnShowRequirementToggle::Toggle_);
}

void OnShowRequirementToggle::OnShow() {
    AViewBehaviour::OnShow();
    // Done at every show, even if already watching, since the requirement may have changed while
    // the view was hidden.
    UpdateState();
    // A second show without a hide in between must not watch again, because OnHide unwatches only
    // once.
    if (!std::exchange(isWatching_, true)) Watch(Requirement_, Bind<&OnShowRequirementToggle::UpdateState>(this));
}

void OnShowRequirementToggle::OnHide() {
    // A view can be hidden without having been shown, and a shared requirement would then lose another owner.
    if (std::exchange(isWatching_, false)) Unwatch(Requirement_, Bind<&OnShowRequirementToggle::UpdateState>(this));
    AViewBehaviour::OnHide();
}

void OnShowRequirementToggle::UpdateState() {
    // This is also the callback of the watch. It gets no value, so it asks the requirement afresh.
    if (Toggle_) Toggle_->State(ConditionExtensions::TryEvaluate(Requirement_));
}

} // namespace Qorv
