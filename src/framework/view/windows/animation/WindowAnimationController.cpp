/*
 * Passes a window's open and close orders on to its segments and keeps the state of the whole. An
 * opening first puts the segments into the closed state, waits some frames if told to, and then
 * plays them side by side; a closing plays them without such a reset. BeginAnimation gives a run
 * its number, and after a wait IsLatest tells whether a newer run has taken over, in which case
 * the older one leaves state_ alone.
 */
#include "framework/view/windows/animation/WindowAnimationController.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AWindowAnimationSegment);
REGISTER_TYPE(WindowAnimationController);

void AWindowAnimationSegment::Describe(TypeBuilder<AWindowAnimationSegment>& type) {
    type.Base<Component>();
    type.Implements<IWindowAnimationSegment>();
    // Registered by name, so that an event in an animation clip can call it.
    type.Method<&AWindowAnimationSegment::OnOpenAnimationFinished>("OnOpenAnimationFinished");
    type.Method<&AWindowAnimationSegment::OnCloseAnimationFinished>("OnCloseAnimationFinished");
}

bool AWindowAnimationSegment::MayAnimateTo(WindowAnimationState goal, std::string_view header,
                                           std::string_view goalInWords) const {
    // From Opened, the goal Closed passes. Closing is refused as being animated, and Closed
    // because it is there already.
    if (!IsAnimating() && state_ != goal) return true;
    Debug::LogWarningFormat(this, "{0}: Window is already {1}!", header,
                            IsAnimating() ? "being animated" : goalInWords);
    return false;
}

void WindowAnimationController::Describe(TypeBuilder<WindowAnimationController>& type) {
    type.Base<AWindowAnimationController>();
    type.Field("OpenAnimationFramesDelay", &WindowAnimationController::OpenAnimationFramesDelay_);
    type.Field("AnimationSegments", &WindowAnimationController::AnimationSegments_);
}

void WindowAnimationController::SetToOpenedState() {
    TellSegments(&IWindowAnimationSegment::SetToOpenedState);
    state_ = WindowAnimationState::Opened;
}

void WindowAnimationController::SetToClosedState() {
    TellSegments(&IWindowAnimationSegment::SetToClosedState);
    state_ = WindowAnimationState::Closed;
}

Task<bool> WindowAnimationController::AnimateOpen() {
    const int animation = BeginAnimation();
    if (!AnimationSegments_.empty()) {
        SetToClosedState();
        // Has to follow SetToClosedState, which leaves state_ at Closed. The segments need that
        // reset too, since one that is Opened refuses to open.
        state_ = WindowAnimationState::Opening;
        if (OpenAnimationFramesDelay_ > 0) co_await Wait::Frames(OpenAnimationFramesDelay_);
        if (IsLatest(animation)) co_await PlaySegments(&IWindowAnimationSegment::AnimateOpen);
    }
    if (IsLatest(animation)) state_ = WindowAnimationState::Opened;
    co_return true;
}

Task<bool> WindowAnimationController::AnimateClose() {
    const int animation = BeginAnimation();
    state_ = WindowAnimationState::Closing;
    co_await PlaySegments(&IWindowAnimationSegment::AnimateClose);
    if (IsLatest(animation)) state_ = WindowAnimationState::Closed;
    co_return true;
}

void WindowAnimationController::FinishAnimation() {
    if (IsAnimating()) TellSegments(&IWindowAnimationSegment::FinishAnimation);
}

void WindowAnimationController::TellSegments(void (IWindowAnimationSegment::*order)()) {
    for (const Ref<AWindowAnimationSegment>& segment : AnimationSegments_)
        if (segment) (*segment.*order)();
}

Task<> WindowAnimationController::PlaySegments(Task<bool> (IWindowAnimationSegment::*animate)()) {
    std::vector<Task<bool>> running;
    // Starts all the segments before the first is awaited, so two of 0.5 and 0.8 seconds take 0.8
    // together and not 1.3.
    for (const Ref<AWindowAnimationSegment>& segment : AnimationSegments_)
        if (segment) running.push_back((*segment.*animate)());
    for (const Task<bool>& task : running)
        co_await task;
}

} // namespace Qorv
