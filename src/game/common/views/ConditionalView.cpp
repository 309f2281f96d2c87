/*
 * Lets a view evaluate its condition at chosen moments of its life. Each hook first runs the base
 * class's own step and then passes its flag to EvaluateAt, which calls the subclass's Evaluate if
 * Trigger_ contains that flag.
 */
#include "game/common/views/ConditionalView.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_FLAGS(ConditionTrigger, Start, Awake, OnEnable, OnLinked, OnShow);
REGISTER_TYPE(ConditionEvaluateBehaviour);
REGISTER_TYPE(ConditionalView);

void ConditionEvaluateBehaviour::Describe(TypeBuilder<ConditionEvaluateBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Trigger", &ConditionEvaluateBehaviour::Trigger_);
    type.Field("Condition", &ConditionEvaluateBehaviour::Condition_);
}

void ConditionEvaluateBehaviour::OnCreate() {
    AViewBehaviour::OnCreate();
    EvaluateAt(ConditionTrigger::Awake);
}

void ConditionEvaluateBehaviour::OnEnable() {
    AViewBehaviour::OnEnable();
    EvaluateAt(ConditionTrigger::OnEnable);
}

void ConditionEvaluateBehaviour::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    AViewBehaviour::OnLinked(parentViewBehaviour);
    EvaluateAt(ConditionTrigger::OnLinked);
}

void ConditionEvaluateBehaviour::OnShow() {
    AViewBehaviour::OnShow();
    EvaluateAt(ConditionTrigger::OnShow);
}

void ConditionEvaluateBehaviour::EvaluateAt(ConditionTrigger moment) {
    // Several flags may be combined: a trigger of 18 is Awake (2) plus OnShow (16), so creation
    // and every showing evaluate, while OnEnable (4) shares no bit with it and is passed over.
    if (ConditionTriggerExtensions::HasFlagFast(Trigger_, moment)) Evaluate();
}

void ConditionalView::Describe(TypeBuilder<ConditionalView>& type) {
    type.Base<ConditionEvaluateBehaviour>();
    type.Field("Target", &ConditionalView::Target_);
}

} // namespace Entities
