/*
 * Plays animation assets on a target and keeps state_ in step with them. AnimateOpen and
 * AnimateClose mark the state as under way, and Play has the subclass build a tween, stores it in
 * current_ and waits for its end. The state then moves on to Opened or Closed if no other tween
 * has taken its place. FinishAnimation jumps the tween to where it was going and leaves the state
 * to the waiting coroutine.
 */
#include "framework/view/windows/animation/WindowTarnelSegments.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AWindowTarnelSegment);
REGISTER_TYPE(WindowTarnelSegment);
REGISTER_TYPE(WindowTarnelSegments);

void AWindowTarnelSegment::Describe(TypeBuilder<AWindowTarnelSegment>& type) {
    type.Base<AWindowAnimationSegment>();
    type.Field("AnimationTarget", &AWindowTarnelSegment::AnimationTarget_);
}

void AWindowTarnelSegment::SetToOpenedState() {
    // Without a target or an animation, neither the object nor state_ changes.
    if (!CanPlay()) return;
    state_ = WindowAnimationState::Opened;
    for (const Ref<ATarnelAnimation>& animation : GetAnimations())
        animation->SetToEndState(*AnimationTarget_);
}

void AWindowTarnelSegment::SetToClosedState() {
    if (!CanPlay()) return;
    state_ = WindowAnimationState::Closed;
    for (const Ref<ATarnelAnimation>& animation : GetAnimations())
        animation->SetToStartState(*AnimationTarget_);
}

Task<bool> AWindowTarnelSegment::AnimateOpen() {
    if (!MayAnimateTo(WindowAnimationState::Opened, "[WindowTarnelSegment] StartOpenAnimation()", "opened"))
        co_return false;
    state_ = WindowAnimationState::Opening;
    const bool isLatest = co_await Play(PlayDirection::Forwards);
    // state_ is checked too, since SetToClosedState can change it during the play without touching
    // current_.
    if (isLatest && state_ == WindowAnimationState::Opening) OnOpenAnimationFinished();
    co_return true;
}

Task<bool> AWindowTarnelSegment::AnimateClose() {
    if (!MayAnimateTo(WindowAnimationState::Closed, "[WindowTarnelSegment] StartCloseAnimation()", "closed"))
        co_return false;
    state_ = WindowAnimationState::Closing;
    const bool isLatest = co_await Play(PlayDirection::Backwards);
    if (isLatest && state_ == WindowAnimationState::Closing) OnCloseAnimationFinished();
    co_return true;
}

void AWindowTarnelSegment::FinishAnimation() {
    FinishTowards(state_ == WindowAnimationState::Closing ? PlayDirection::Backwards : PlayDirection::Forwards,
                  current_);
}

Task<bool> AWindowTarnelSegment::Play(PlayDirection direction) {
    if (!CanPlay()) {
        Debug::LogErrorFormat(
            this, "[WindowTarnelSegment] in '{0}' AnimationTarget or TarnelAnimation is null! Skipping animation!",
            Name());
        // Counts as finished, so the caller goes on to its goal state at once.
        co_return true;
    }
    const Tween tween = CreateTween(direction, *AnimationTarget_);
    // Stores the new tween before the old one is killed, so an older Play that then resumes finds
    // another in current_ and returns false.
    std::exchange(current_, tween).Kill();
    PlayTowards(direction, tween);
    co_await tween.Ended();
    co_return current_ == tween;
}

void WindowTarnelSegment::Describe(TypeBuilder<WindowTarnelSegment>& type) {
    type.Base<AWindowTarnelSegment>();
    type.Field("TarnelAnimation", &WindowTarnelSegment::TarnelAnimation_);
}

void WindowTarnelSegments::Describe(TypeBuilder<WindowTarnelSegments>& type) {
    type.Base<AWindowTarnelSegment>();
    type.Field("TarnelAnimations", &WindowTarnelSegments::TarnelAnimations_);
}

TarnelAnimations WindowTarnelSegments::GetAnimations() const {
    TarnelAnimations animations = TarnelAnimations_;
    // The callers dereference the entries without a check, so nulls have to go here. The field
    // itself keeps them.
    std::erase(animations, nullptr);
    return animations;
}

Tween WindowTarnelSegments::CreateTween(PlayDirection direction, SceneObject& target) const {
    const TarnelAnimations animations = GetAnimations();
    const Storyboard together = Storyboard::Create();
    // The storyboard has one setting for the whole: if one of three assets is independent of the
    // time scale, all three run unscaled.
    together.Unscaled(std::ranges::any_of(animations, &ATarnelAnimation::TimeScaleIndependent));
    for (const Ref<ATarnelAnimation>& animation : animations)
        together.Insert(0, animation->AnimateFor(direction, target, 1));
    return together;
}

} // namespace Qorv
