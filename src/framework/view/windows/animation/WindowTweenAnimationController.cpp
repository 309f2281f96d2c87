/*
 * Plays a window's opening and closing as storyboards, built from the steps and the optional
 * preset of a field. Play kills the tweens of both fields before it starts one, so the two don't
 * move the window against each other. BeginAnimation numbers the runs, so an opening still in its
 * frame delay notices a later closing or finish and doesn't start.
 */
#include "framework/view/windows/animation/WindowTweenAnimationController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(WindowTweenAnimationController);

void WindowTweenAnimationField::Describe(TypeBuilder<WindowTweenAnimationField>& type) {
    type.Base<ATweenAnimationPlayer>();
    type.Field("Preset", &WindowTweenAnimationField::Preset_);
    type.Field("Sequence", &WindowTweenAnimationField::Sequence_);
    type.Field("TimeScale", &WindowTweenAnimationField::TimeScale_);
}

Storyboard WindowTweenAnimationField::CreateSequence() {
    const Storyboard sequence = Sequence_.CreateSequence();
    // Goes in at 0, beside the field's own steps: a preset of 0.4 seconds and steps of 0.6 make a
    // sequence of 0.6.
    if (Preset_) sequence.Insert(0, Preset_->CreateSequence());
    sequence.Unscaled().TimeScale(TimeScale_);
    return sequence;
}

void WindowTweenAnimationController::Describe(TypeBuilder<WindowTweenAnimationController>& type) {
    type.Base<AWindowAnimationController>();
    type.Implements<ITweenReferencesHolder>();
    type.Field("References", &WindowTweenAnimationController::References_);
    type.Field("OpenAnimation", &WindowTweenAnimationController::OpenAnimation_);
    type.Field("OpenFramesDelay", &WindowTweenAnimationController::OpenFramesDelay_);
    type.Field("CloseAnimation", &WindowTweenAnimationController::CloseAnimation_);
}

Task<bool> WindowTweenAnimationController::AnimateOpen() {
    const int animation = BeginAnimation();
    SetToClosedState();
    if (OpenFramesDelay_ > 0) co_await Wait::Frames(OpenFramesDelay_);
    if (IsLatest(animation)) co_await Play(OpenAnimation_).Ended();
    co_return true;
}

Task<bool> WindowTweenAnimationController::AnimateClose() {
    // The number isn't needed, as nothing is awaited before Play, but the call makes an opening
    // that still waits give up.
    BeginAnimation();
    co_await Play(CloseAnimation_).Ended();
    co_return true;
}

void WindowTweenAnimationController::FinishAnimation() {
    BeginAnimation(); // An opening that still waits for its first frame is over too.
    CloseAnimation_.Complete();
    OpenAnimation_.Complete();
}

Tween WindowTweenAnimationController::Play(WindowTweenAnimationField& animation) {
    OpenAnimation_.Kill();
    CloseAnimation_.Kill();
    // Started inside the callback, so that the references are assigned while the animation starts.
    References_.WhileAssigned([&] { animation.Play(); });
    return animation.GetTween();
}

} // namespace Qorv
