/*
 * Stores a progress value, limits it to its range if asked to, and passes it on to displays and
 * listeners.
 */
#include "framework/ui/progress/ProgressController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AProgressDisplay);
void AProgressDisplay::Describe(TypeBuilder<AProgressDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IProgressDisplay>();
}

REGISTER_TYPE(AProgressController);
void AProgressController::Describe(TypeBuilder<AProgressController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Progress", &AProgressController::Progress_);
    type.Field("Constrain", &AProgressController::Constrain_);
    type.Field("Range", &AProgressController::Range_);
}

// The delta has to be taken before SetProgress overwrites the old value. It is the change that was
// asked for, measured before any clamping.
void AProgressController::Progress(float progress) {
    const float delta = progress - Progress_;
    SetProgress(progress);
    HandleProgressChanged(delta);
}

void AProgressController::SetProgress(float progress) {
    Progress_ = Constrain_ ? Math::Clamp(progress, Range_.x, Range_.y) : progress;
}

REGISTER_TYPE(BasicProgressController);
void BasicProgressController::Describe(TypeBuilder<BasicProgressController>& type) {
    type.Base<AProgressController>();
    type.Field("Displays", &BasicProgressController::Displays_);
}

// Displays are updated before the base class raises the event, so listeners find them already
// showing the new value. Empty entries in the list are skipped.
void BasicProgressController::HandleProgressChanged(float delta) {
    for (const Ref<AProgressDisplay>& display : Displays_)
        if (display) display->SetProgress(Progress());
    AProgressController::HandleProgressChanged(delta);
}

} // namespace Qorv
