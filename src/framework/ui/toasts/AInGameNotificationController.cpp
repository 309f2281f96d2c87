/*
 * Turns the end of a toast's sequence action into one signal that hands out the toast itself, and
 * kills a running action along with its toast.
 */
#include "framework/ui/toasts/AInGameNotificationController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AInGameNotificationController);

void AInGameNotificationController::Describe(TypeBuilder<AInGameNotificationController>& type) {
    type.Base<Component>();
}

void AInGameNotificationController::CompleteWithSequence() {
    sequenceAction_->OnComplete().AddUnique(Bind<&AInGameNotificationController::OnSequenceCompleted>(this));
}

void AInGameNotificationController::OnSequenceCompleted(Ref<ASequenceAction>) {
    // Unhooked before the dispatch, because a listener may start this same toast again at once,
    // and that hooks it anew.
    sequenceAction_->OnComplete().Remove(Bind<&AInGameNotificationController::OnSequenceCompleted>(this));
    onComplete_.Dispatch(*this);
}

void AInGameNotificationController::OnDestroy() {
    if (sequenceAction_->IsActive()) sequenceAction_->Kill();
}

} // namespace Qorv
