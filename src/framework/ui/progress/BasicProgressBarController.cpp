/*
 * Connects a progress value to a display with one fill. The basic controller draws the stored
 * value directly, while the animated one keeps the drawn value apart and lets a glide bring it to
 * the stored one. Both draw through Show, which also raises the change event.
 */
#include "framework/ui/progress/BasicProgressBarController.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/progress/ProgressBarDisplays.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(BasicProgressBarController);
void BasicProgressBarController::Describe(TypeBuilder<BasicProgressBarController>& type) {
    type.Base<AProgressBarController>();
    type.Field("ProgressBarDisplay", &BasicProgressBarController::ProgressBarDisplay_).Was("ProgressBarView");
}

void BasicProgressBarController::FIllColor(Color color) {
    if (ProgressBarDisplay_) ProgressBarDisplay_->SetFillColor(color);
}

void BasicProgressBarController::Show(float fill) {
    // The display is optional; listeners hear of the change without one as well.
    if (ProgressBarDisplay_) ProgressBarDisplay_->SetFill(fill);
    RaiseChange();
}

REGISTER_TYPE(AnimatedProgressBarController);
void AnimatedProgressBarController::Describe(TypeBuilder<AnimatedProgressBarController>& type) {
    type.Base<BasicProgressBarController>();
    type.Field("Duration", &AnimatedProgressBarController::Duration_);
    type.Field("Delay", &AnimatedProgressBarController::Delay_);
    type.Field("Ease", &AnimatedProgressBarController::Ease_);
}

void AnimatedProgressBarController::JumpToProgress(float progress) {
    // A glide that was still running would overwrite the shown value at its next step.
    animation_.Stop();
    // SetProgress only stores, whereas Progress would call ProgressChanged and start a glide. The
    // next line reads the value back, so the constrained one is drawn.
    SetProgress(progress);
    DisplayedProgress(Progress());
}

void AnimatedProgressBarController::ProgressChanged(float) {
    // No glide is needed, but an older one may be running: if the bar shows 0.5 on its way to 1
    // and is set back to 0.5, it has to stop there.
    if (displayedProgress_ == Progress())
        animation_.Stop();
    else if (!animation_.Glide(*this, Duration_, Delay_, Ease_))
        Debug::LogWarning(Log::I(this) + "ISequencer is not registered in GameManager!");
    // The stored progress is new already, even if the delay keeps the shown value still for now.
    RaiseChange();
}

} // namespace Qorv
