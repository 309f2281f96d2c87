/*
 * Opens and closes a window by setting a bool parameter of an animator, then waits until state_ is
 * no longer under way. TryStart moves state_ to Opening or Closing, and the finish callbacks or
 * JumpTo move it on to Opened or Closed, which ends the wait in UntilFinished. If the animator
 * can't play, the finish callback is called directly, so state_ changes at once.
 */
#include "framework/view/windows/animation/WindowAnimationBridge.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(WindowAnimationBridge);

void WindowAnimationBridge::Describe(TypeBuilder<WindowAnimationBridge>& type) {
    type.Base<AWindowAnimationSegment>();
    type.Field("Animator", &WindowAnimationBridge::Animator_);
    type.Field("SkipAnimation", &WindowAnimationBridge::SkipAnimation_);
    type.Field("AnimatorOpenParam", &WindowAnimationBridge::AnimatorOpenParam_);
    type.Field("AnimatorSkipParameter", &WindowAnimationBridge::AnimatorSkipParameter_);
}

Task<bool> WindowAnimationBridge::AnimateOpen() {
    if (!MayAnimateTo(WindowAnimationState::Opened, "In BeginOpenAnimation()", "open")) co_return false;
    if (!TryStart(WindowAnimationState::Opening)) OnOpenAnimationFinished();
    co_await UntilFinished();
    co_return true;
}

Task<bool> WindowAnimationBridge::AnimateClose() {
    if (!MayAnimateTo(WindowAnimationState::Closed, "In BeginCloseAnimation()", "closed")) co_return false;
    if (!TryStart(WindowAnimationState::Closing)) OnCloseAnimationFinished();
    co_await UntilFinished();
    co_return true;
}

void WindowAnimationBridge::FinishAnimation() {
    if (state_ == WindowAnimationState::Closing) SetToClosedState();
    if (state_ == WindowAnimationState::Opening) SetToOpenedState();
}

// The parameter is set along with the state, or a transition on its old value could lead the
// animator out of the idle state again.
void WindowAnimationBridge::JumpTo(WindowAnimationState state, std::string_view animatorState) {
    if (!Animator_) return;
    Animator_->SetBool(AnimatorOpenParam_, state == WindowAnimationState::Opened);
    Animator_->Play(animatorState);
    state_ = state;
}

bool WindowAnimationBridge::TryStart(WindowAnimationState state) {
    if (!Animator_ || !Animator_->HasParameter(AnimatorOpenParam_) || !Animator_->IsActiveAndEnabled()) return false;
    state_ = state;
    if (Animator_->HasParameter(AnimatorSkipParameter_)) Animator_->SetBool(AnimatorSkipParameter_, SkipAnimation_);
    Animator_->SetBool(AnimatorOpenParam_, state == WindowAnimationState::Opening);
    return true;
}

Wait WindowAnimationBridge::UntilFinished() {
    // The Ref is tested first, so the wait also ends once the component is gone.
    return Wait::While([self = Ref(this)] { return self && self->IsAnimating(); });
}

} // namespace Qorv
