/*
 * A trigger's condition counts twice: TryTrigger tests it before the signal goes out, and
 * CheckContinuation tests it again for a run under way. The view trigger calls the first whenever
 * its view shows. To the second it adds that the view must still be visible.
 */
#include "framework/taskqueue/QueueTriggers.h"

#include "engine/reflection/Describe.h"
#include "framework/view/behaviours/ViewIdentifier.h"

namespace Qorv {

REGISTER_TYPE(AQueueTrigger);
REGISTER_TYPE(ViewVisibilityQueueTrigger);

void AQueueTrigger::Describe(TypeBuilder<AQueueTrigger>& type) {
    type.Field("Condition", &AQueueTrigger::Condition_);
}

void AQueueTrigger::TryTrigger() {
    // The trigger passes itself along, so the queue knows which one to ask before each task.
    if (ConditionExtensions::TryEvaluate(Condition_)) triggeredSignal_.Dispatch(*this);
}

void ViewVisibilityQueueTrigger::Describe(TypeBuilder<ViewVisibilityQueueTrigger>& type) {
    type.Base<AQueueTrigger>();
    type.Field("View", &ViewVisibilityQueueTrigger::View_).Required();
}

void ViewVisibilityQueueTrigger::RegisterListeners() {
    View_->ShowSignal().AddListener(Bind<&ViewVisibilityQueueTrigger::OnViewShow>(this).Weak());
}

void ViewVisibilityQueueTrigger::UnregisterListeners() {
    View_->ShowSignal().RemoveListener(Bind<&ViewVisibilityQueueTrigger::OnViewShow>(this));
}

bool ViewVisibilityQueueTrigger::CheckContinuation() const {
    return AQueueTrigger::CheckContinuation() && View_->IsVisible();
}

} // namespace Qorv
