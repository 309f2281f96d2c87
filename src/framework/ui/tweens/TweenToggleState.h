#pragma once
// A toggle that plays one animation when it is switched on and another when it is switched off.

#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationPlayer.h"

namespace Qorv {

class TweenToggleState : public AToggleableBehaviour {
public:
    static void Describe(TypeBuilder<TweenToggleState>& type);

protected:
    void UpdateState(bool immediate) override;

private:
    TweenAnimationField& GetAnim(bool state) { return state ? EnableAnimation_ : DisableAnimation_; }

    TweenAnimationField EnableAnimation_;
    TweenAnimationField DisableAnimation_;
};

} // namespace Qorv
