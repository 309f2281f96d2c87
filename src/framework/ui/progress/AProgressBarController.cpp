/*
 * Takes a new progress in a fixed order: the difference from the old value, the constrained store,
 * and then the reaction of the subclass.
 */
#include "framework/ui/progress/AProgressBarController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AProgressBarController);

void AProgressBarController::Describe(TypeBuilder<AProgressBarController>& type) {
    type.Base<Component>();
    type.Field("progress", &AProgressBarController::progress_);
    type.Field("Constrain", &AProgressBarController::Constrain_);
    type.Field("Range", &AProgressBarController::Range_);
}

void AProgressBarController::Progress(float progress) {
    // Has to be read before the old value is overwritten. With the default range, going from 0.75
    // to 1.5 gives a delta of 0.75, though the stored value rises only to 1.
    const float delta = progress - progress_;
    SetProgress(progress);
    ProgressChanged(delta);
}

} // namespace Qorv
