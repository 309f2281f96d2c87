#pragma once
// The segment that leaves the motion to an animator. That has the states "OpenIdle" and "ClosedIdle", and the clips
// between them end with an event that calls OnOpenAnimationFinished or OnCloseAnimationFinished.

#include "framework/view/windows/animation/WindowAnimationController.h"

namespace Engine {
class Animator;
}

namespace Qorv {

class WindowAnimationBridge : public AWindowAnimationSegment {
public:
    static void Describe(TypeBuilder<WindowAnimationBridge>& type);

    void SetToOpenedState() override { JumpTo(WindowAnimationState::Opened, "OpenIdle"); }
    void SetToClosedState() override { JumpTo(WindowAnimationState::Closed, "ClosedIdle"); }
    Task<bool> AnimateOpen() override;
    Task<bool> AnimateClose() override;
    void FinishAnimation() override;

private:
    void JumpTo(WindowAnimationState state, std::string_view animatorState);
    bool TryStart(WindowAnimationState state);
    Wait UntilFinished();

    Ref<Animator> Animator_;
    bool SkipAnimation_ = false;
    std::string AnimatorOpenParam_ = "isOpen";
    std::string AnimatorSkipParameter_ = "skipAnim";
};

} // namespace Qorv
