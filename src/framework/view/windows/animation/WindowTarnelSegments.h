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
    virtual bool HasAnimations() const = 0;
    virtual TarnelAnimations GetAnimations() const = 0;
    virtual Tween CreateTween(PlayDirection direction, SceneObject& target) const = 0;

private:
    bool CanPlay() const { return AnimationTarget_ && HasAnimations(); }
    // False if another has begun meanwhile.
    Task<bool> Play(PlayDirection direction);

    Ref<SceneObject> AnimationTarget_;
    Tween current_;
};

class WindowTarnelSegment : public AWindowTarnelSegment {
public:
    static void Describe(TypeBuilder<WindowTarnelSegment>& type);

private:
    bool HasAnimations() const override { return TarnelAnimation_ != nullptr; }
    TarnelAnimations GetAnimations() const override { return {TarnelAnimation_}; }
    Tween CreateTween(PlayDirection direction, SceneObject& target) const override {
        return TarnelAnimation_->AnimateFor(direction, target, 1);
    }

    Ref<ATarnelAnimation> TarnelAnimation_;
};

class WindowTarnelSegments : public AWindowTarnelSegment {
public:
    static void Describe(TypeBuilder<WindowTarnelSegments>& type);

private:
    // An empty list is in order: the window then changes at once.
    bool HasAnimations() const override { return true; }
    TarnelAnimations GetAnimations() const override;
    Tween CreateTween(PlayDirection direction, SceneObject& target) const override;

    TarnelAnimations TarnelAnimations_;
};

} // namespace Qorv
