/*
 * Runs a swipe by finding a controller for the old and the new screen and giving both the same
 * direction and progress. The leaving side is set when the old screen closes and the arriving side
 * when the new one has loaded, so both steps must come before Animate. The subclasses differ in
 * when the leaving side is prepared: a live screen just before the movement, a still as soon as
 * the closing begins.
 */
#include "framework/view/screens/transitions/SwipeTransitions.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/IScreenDetail.h"

namespace Qorv {

REGISTER_TYPE(ASwipeTransition);
REGISTER_TYPE(SwipeTransition);
REGISTER_TYPE(ScreenshotSwipeTransition);

void ASwipeTransition::Describe(TypeBuilder<ASwipeTransition>& type) {
    type.Base<AScreenTransition>();
    type.Field("Direction", &ASwipeTransition::Direction_);
    type.Field("Ease", &ASwipeTransition::Ease_);
    type.Field("Duration", &ASwipeTransition::Duration_);
}

Task<> ASwipeTransition::OnNewScreenLoaded(Ref<IScreenDetail> newScreen) {
    arriving_ = FindController(*newScreen, "new");
    return {};
}

Ref<ISwipeTransitionController> ASwipeTransition::FindController(const IScreenDetail& screen,
                                                                 std::string_view which) const {
    const auto controller = screen.ScreenController()->GetComponent<ISwipeTransitionController>();
    // The null is passed on, and makes Animate finish at once.
    if (!controller)
        Debug::LogErrorFormat("{0} Animate() - ISwipeTransitionController not found on {1} screen!", TypeName(), which);
    return controller;
}

Task<> ASwipeTransition::Animate(bool) {
    // Returns before anything is prepared here, so a live old screen stays untouched if the new
    // one has no controller.
    if (!leaving_ || !arriving_) return {};
    // Set on each run, since the shift is worked out from the mode and direction at every step of
    // progress.
    leaving_->Mode(SwipeMode::Leaving);
    arriving_->Mode(SwipeMode::Arriving);
    leaving_->Direction(Direction_);
    arriving_->Direction(Direction_);
    PrepareLeavingScreen();
    arriving_->PrepareAnimation();
    return Play(Duration_, Ease_, Bind<&ASwipeTransition::ShowProgress>(this));
}

void ASwipeTransition::ShowProgress(float progress) {
    leaving_->Animate(progress);
    arriving_->Animate(progress);
}

void ASwipeTransition::Cleanup() {
    // Each side is checked by itself, because one may have been found without the other. A still
    // is already shown by then, and must go even if Animate did nothing.
    if (leaving_) leaving_->CleanUpAfterAnimation();
    if (arriving_) arriving_->CleanUpAfterAnimation();
}

Task<> SwipeTransition::OnOldScreenClosing(Ref<IScreenDetail> oldScreen) {
    leaving_ = FindController(*oldScreen, "old");
    return {};
}

void ScreenshotSwipeTransition::Describe(TypeBuilder<ScreenshotSwipeTransition>& type) {
    type.Base<ASwipeTransition>();
    type.Field("ScreenshotController", &ScreenshotSwipeTransition::ScreenshotController_);
}

Task<> ScreenshotSwipeTransition::OnOldScreenClosing(Ref<IScreenDetail>) {
    leaving_ = ScreenshotController_;
    // The picture has to be taken while the old screen can still be seen. PrepareLeavingScreen
    // therefore stays empty in this class, or Animate would take a second one.
    leaving_->PrepareAnimation();
    return {};
}

} // namespace Qorv
