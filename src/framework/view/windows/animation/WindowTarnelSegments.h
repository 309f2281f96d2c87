#pragma once
// The segments that play animation assets on one target, one asset or several together: forwards to open the window,
// and backwards to close it.

#include "framework/view/windows/animation/TarnelAnimations.h"
#include "framework/view/windows/animation/WindowAnimationController.h"

namespace Qorv {

class AWindowTarnelSegment : public AWindowAnimationSegment {
public:
    static void Describe(TypeBuilder<AWindowTarnelSegment>& type);

    void SetToOpenedState() override;
    void SetToClosedState() override;
    Task<bool> AnimateOpen() override;
    Task<bool> AnimateClose() override;
    void FinishAnimation() override;

protected:
    virtual TarnelAnimations GetAnimations() const = 0;

private:
    // Empty without a target.
    TarnelAnimations PlayableAnimations() const;
    // False if another has begun meanwhile.
    Task<bool> Play(PlayDirection direction);

    Ref<SceneObject> AnimationTarget_;
    Tween current_;
};

class WindowTarnelSegment : public AWindowTarnelSegment {
public:
    static void Describe(TypeBuilder<WindowTarnelSegment>& type);

private:
    TarnelAnimations GetAnimations() const override { return {TarnelAnimation_}; }

    Ref<ATarnelAnimation> TarnelAnimation_;
};

class WindowTarnelSegments : public AWindowTarnelSegment {
public:
    static void Describe(TypeBuilder<WindowTarnelSegments>& type);

private:
    TarnelAnimations GetAnimations() const override { return TarnelAnimations_; }

    TarnelAnimations TarnelAnimations_;
};

} // namespace Qorv
