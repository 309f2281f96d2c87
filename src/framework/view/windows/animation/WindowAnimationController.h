#pragma once
// A window animation made of segments, which are components of their own and play side by side.

#include "framework/view/windows/animation/AWindowAnimationController.h"

namespace Qorv {

class IWindowAnimationSegment {
public:
    virtual ~IWindowAnimationSegment() = default;

    virtual bool IsAnimating() const = 0;
    virtual WindowAnimationState AnimationState() const = 0;
    virtual void SetToOpenedState() = 0;
    virtual void SetToClosedState() = 0;
    // False, with a warning, if it is under way or there already.
    virtual Task<bool> AnimateOpen() = 0;
    virtual Task<bool> AnimateClose() = 0;
    virtual void FinishAnimation() = 0;
};

class AWindowAnimationSegment : public Component, public virtual IWindowAnimationSegment {
public:
    static void Describe(TypeBuilder<AWindowAnimationSegment>& type);

    bool IsAnimating() const override { return IsUnderWay(state_); }
    WindowAnimationState AnimationState() const override { return state_; }

    virtual void OnOpenAnimationFinished() { state_ = WindowAnimationState::Opened; }
    virtual void OnCloseAnimationFinished() { state_ = WindowAnimationState::Closed; }

protected:
    // Warns, behind the header, if an animation towards the goal can't begin now.
    bool MayAnimateTo(WindowAnimationState goal, std::string_view header, std::string_view goalInWords) const;

    WindowAnimationState state_ = WindowAnimationState::Opened;
};

class WindowAnimationController : public AWindowAnimationController {
public:
    static void Describe(TypeBuilder<WindowAnimationController>& type);

    bool IsOpened() const { return state_ == WindowAnimationState::Opened; }
    bool IsAnimating() const override { return IsUnderWay(state_); }
    void SetToOpenedState() override;
    void SetToClosedState() override;
    Task<bool> AnimateOpen() override;
    Task<bool> AnimateClose() override;
    void FinishAnimation() override;

private:
    void TellSegments(void (IWindowAnimationSegment::*order)());
    Task<> PlaySegments(Task<bool> (IWindowAnimationSegment::*animate)());

    int OpenAnimationFramesDelay_ = 2;
    std::vector<Ref<AWindowAnimationSegment>> AnimationSegments_;
    WindowAnimationState state_ = WindowAnimationState::Opened;
};

} // namespace Qorv
