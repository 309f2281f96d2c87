#pragma once
// The base of an overlay service that comes and goes with authored animations. It starts hidden; a new request stops
// the running animation where it stands.

#include "framework/core/services/AService.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Qorv {

class ILoadingOverlay {
public:
    virtual ~ILoadingOverlay() = default;
    // What was last asked for.
    virtual bool CurrentState() const = 0;
    // Also while it is still fading out.
    virtual bool IsVisible() const = 0;
    virtual bool IsFading() const = 0;
    virtual Task<> WaitForEndOfFade() = 0;
    // `force` plays the animation even if the state stays the same.
    virtual Task<> SetStateAsync(bool newState, bool immediate = false, bool force = false) = 0;
    virtual void SetState(bool newState, bool immediate = false, bool force = false) = 0;
};

class ABaseTweenLoadingOverlay : public ABaseServiceManager, public virtual ILoadingOverlay {
public:
    static void Describe(TypeBuilder<ABaseTweenLoadingOverlay>& type);

    bool CurrentState() const override { return currentState_; }
    void CurrentState(bool state) { SetState(state); }
    bool CurrentStateImmediate() const { return currentState_; }
    void CurrentStateImmediate(bool state) { SetState(state, true); }
    bool IsVisible() const override { return currentState_ || IsFading(); }
    bool IsFading() const override { return ShowAnimation_.IsPlaying() || HideAnimation_.IsPlaying(); }

    Task<> WaitForEndOfFade() override;
    Task<> SetStateAsync(bool newState, bool immediate = false, bool force = false) override;
    void SetState(bool newState, bool immediate = false, bool force = false) override;

protected:
    void OnCreate() override;

private:
    TweenAnimationField& CurrentAnimation() { return currentState_ ? ShowAnimation_ : HideAnimation_; }

    TweenAnimationField ShowAnimation_;
    TweenAnimationField HideAnimation_;
    bool currentState_ = false;
};

// TSelf is the key under which it registers.
template <class TSelf> class ATweenLoadingOverlay : public WithServiceKey<TSelf, ABaseTweenLoadingOverlay> {};

} // namespace Qorv
