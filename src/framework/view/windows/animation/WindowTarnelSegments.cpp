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
    for (const Ref<ATarnelAnimation>& animation : PlayableAnimations()) {
        state_ = WindowAnimationState::Opened;
        animation->SetToEndState(*AnimationTarget_);
    }
}

void AWindowTarnelSegment::SetToClosedState() {
    for (const Ref<ATarnelAnimation>& animation : PlayableAnimations()) {
        state_ = WindowAnimationState::Closed;
        animation->SetToStartState(*AnimationTarget_);
    }
}

Task<bool> AWindowTarnelSegment::AnimateOpen() {
    if (!MayAnimateTo(WindowAnimationState::Opened, "[WindowTarnelSegment] StartOpenAnimation()", "opened"))
        co_return false;
    state_ = WindowAnimationState::Opening;
    const bool isLatest = co_await Play(PlayDirection::Forwards);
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

TarnelAnimations AWindowTarnelSegment::PlayableAnimations() const {
    TarnelAnimations animations = AnimationTarget_ ? GetAnimations() : TarnelAnimations();
    std::erase(animations, nullptr);
    return animations;
}

Task<bool> AWindowTarnelSegment::Play(PlayDirection direction) {
    const TarnelAnimations animations = PlayableAnimations();
    if (animations.empty()) {
        Debug::LogErrorFormat(
            this, "[WindowTarnelSegment] in '{0}' AnimationTarget or TarnelAnimation is null! Skipping animation!",
            Name());
        co_return true;
    }
    const Storyboard together = Storyboard::Create();
    together.Unscaled(std::ranges::any_of(animations, &ATarnelAnimation::TimeScaleIndependent));
    for (const Ref<ATarnelAnimation>& animation : animations)
        together.Insert(0, animation->AnimateFor(direction, *AnimationTarget_, 1));
    std::exchange(current_, together).Kill();
    PlayTowards(direction, together);
    co_await together.Ended();
    co_return current_ == together;
}

void WindowTarnelSegment::Describe(TypeBuilder<WindowTarnelSegment>& type) {
    type.Base<AWindowTarnelSegment>();
    type.Field("TarnelAnimation", &WindowTarnelSegment::TarnelAnimation_);
}

void WindowTarnelSegments::Describe(TypeBuilder<WindowTarnelSegments>& type) {
    type.Base<AWindowTarnelSegment>();
    type.Field("TarnelAnimations", &WindowTarnelSegments::TarnelAnimations_);
}

} // namespace Qorv
