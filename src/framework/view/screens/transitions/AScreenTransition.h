#pragma once
// What is seen during a change of screen. A transition is an asset, of which each change gets a fresh copy.

#include "engine/Engine.h"
#include "engine/tween/Ease.h"

namespace Qorv {

class AScreenChangeController;
class IScreenDetail;
class ScreenManager;

// In the order of their calls.
class IScreenTransition {
public:
    virtual ~IScreenTransition() = default;
    virtual Task<> OnOldScreenClosing(Ref<IScreenDetail> oldScreen) = 0;
    virtual void EnableTransitionOverlay() = 0;
    virtual Task<> OnNewScreenLoaded(Ref<IScreenDetail> newScreen) = 0;
    // False for an animation that shows both screens.
    virtual bool DisposeOldScreenBeforeAnimation() const = 0;
    virtual Task<> Animate(bool deactivateOnComplete) = 0;
    // At the end of every change, also of one that failed half way.
    virtual void Cleanup() = 0;
};

class AScreenTransition : public DataAsset, public virtual IScreenTransition {
public:
    static void Describe(TypeBuilder<AScreenTransition>& type);

    virtual Ref<AScreenChangeController> GetCustomController(ScreenManager& screenManager) { return nullptr; }
    void EnableTransitionOverlay() override {}
    void Cleanup() override {}

protected:
    float DeltaTime() const { return UseUnscaledDeltaTime_ ? Time::UnscaledDeltaTime() : Time::DeltaTime(); }
    // Calls `show` once a frame with the eased progress, which ends on exactly 1.
    Task<> Play(float duration, Ease ease, Action<float> show);

private:
    bool UseUnscaledDeltaTime_ = false;
};

} // namespace Qorv
