/*
 * Runs a bar from two values, the progress and the displayed progress, whose difference is the
 * delta area. A change first gives both to the view, and then an animation, a small correction or
 * nothing at all moves the displayed one. Which of these happens depends on whether animation is
 * on and how large the change is. Setting the displayed value redraws the delta and raises the
 * change event, so each step of an animation is reported.
 */
#include "framework/ui/progress/DeltaProgressBarController.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/progress/DeltaProgressBarViews.h"
#include "framework/ui/sequencer/FadeActions.h"

namespace Qorv {

REGISTER_TYPE(DeltaProgressBarController);

void DeltaProgressBarController::Describe(TypeBuilder<DeltaProgressBarController>& type) {
    type.Base<AProgressBarController>();
    type.Field("ProgressBarView", &DeltaProgressBarController::ProgressBarView_);
    type.Field("Duration", &DeltaProgressBarController::Duration_);
    type.Field("Delay", &DeltaProgressBarController::Delay_);
    type.Field("MinimumDeltaAnimation", &DeltaProgressBarController::MinimumDeltaAnimation_);
    type.Field("Ease", &DeltaProgressBarController::Ease_);
    type.Field("DoNotUseTarnel", &DeltaProgressBarController::DoNotUseTarnel_);
    type.Field("animate", &DeltaProgressBarController::animate_);
}

void DeltaProgressBarController::DisplayedProgress(float progress) {
    // A value that is shown already causes no redraw and no event.
    if (progress == displayedProgress_) return;
    displayedProgress_ = Constrained(progress);
    if (ProgressBarView_) ProgressBarView_->SetDeltaProgress(displayedProgress_);
    RaiseChange();
}

void DeltaProgressBarController::FIllColor(Color color) {
    if (ProgressBarView_) ProgressBarView_->SetMainFillColor(color);
}

void DeltaProgressBarController::DeltaFIllColor(Color color) {
    if (ProgressBarView_) ProgressBarView_->SetDeltaFillColor(color);
}

void DeltaProgressBarController::Animate(bool animates) {
    // The exchange returns the old setting, so setting the same one again doesn't restart a
    // running animation.
    if (std::exchange(animate_, animates) == animates) return;
    // Switching on sets off an animation for the area that is left; switching off stops at the
    // value shown now.
    animates ? StartAnimation() : animation_.Stop();
}

void DeltaProgressBarController::StaticProgress(float progress) {
    // Writes the field and not Animate(), which would start an animation when the setting is put
    // back. Finally restores it even if a listener throws.
    const bool animates = std::exchange(animate_, false);
    const Finally restore([&] { animate_ = animates; });
    Progress(progress);
}

void DeltaProgressBarController::JumpToProgress(float progress) {
    animation_.Stop();
    SetProgress(progress);
    // With both values equal, the view is set up without an area.
    displayedProgress_ = Progress();
    SetUpView();
    RaiseChange();
}

void DeltaProgressBarController::SetProgressFromTo(float fromProgress, float toProgress) {
    SetProgress(toProgress);
    // Written straight to the field, so nothing is drawn or raised until both ends are in place.
    displayedProgress_ = Constrained(fromProgress);
    // The delta comes from the values as they were given. With the default range, 0.75 to 1.5
    // counts as 0.75, although the area covers only 0.25.
    ProgressChanged(toProgress - fromProgress);
}

void DeltaProgressBarController::ProgressChanged(float delta) {
    // Comes before the choice below, so the new area is visible during the delay and also when
    // nothing is animated.
    SetUpView();
    if (!animate_)
        animation_.Stop();
    else if (std::abs(delta) < MinimumDeltaAnimation_)
        FollowSmallChange();
    else
        StartAnimation();
    RaiseChange();
}

void DeltaProgressBarController::SetUpView() {
    if (ProgressBarView_) ProgressBarView_->Setup(Progress(), displayedProgress_);
}

void DeltaProgressBarController::FollowSmallChange() {
    // Only a FloatTweenSequenceAction can take a new target on its way. The action that Glide
    // starts is of another type, so with it, or with nothing running, the bar catches up at once.
    if (const auto running = animation_.Running().As<FloatTweenSequenceAction>())
        running->TargetValue(Progress());
    else
        CatchUp();
}

void DeltaProgressBarController::StartAnimation() {
    if (DoNotUseTarnel_) {
        const auto set = Bind(this, [](DeltaProgressBarController& bar, float shown) { bar.DisplayedProgress(shown); });
        const auto get = Bind(this, [](DeltaProgressBarController& bar) { return bar.DisplayedProgress(); });
        const auto action = New<FloatTweenSequenceAction>(set, get, Progress(), Duration_, Ease_);
        action->Delay(Delay_);
        // Looks at the gap that is left and not at the last change. If the bar shows 0.8 on its
        // way to 0.5 and the progress returns to 0.8, the change is 0.3 but the gap is 0, so there
        // is nothing to animate.
        animation_.Start(action);
    } else if (std::abs(Progress() - displayedProgress_) < MinimumDeltaAnimation_) {
        CatchUp();
    } else {
        animation_.Glide(*this, Duration_, Delay_, Ease_);
    }
}

void DeltaProgressBarController::CatchUp() {
    // Stopped first, or the old animation would pull the shown value towards its former target.
    animation_.Stop();
    DisplayedProgress(Progress());
}

} // namespace Qorv
