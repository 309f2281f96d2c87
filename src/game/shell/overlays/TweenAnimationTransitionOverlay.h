#pragma once
// The service with the gates that close over the game and open again. Its object is active only in between.
// It hands out storyboards, to which the caller may add before it plays them.

#include "engine/tween/Storyboard.h"
#include "framework/core/services/AService.h"

namespace Qorv {
class TweenAnimationController;
}

namespace Entities {

class TweenAnimationTransitionOverlay : public AServiceManager<TweenAnimationTransitionOverlay> {
public:
    static void Describe(TypeBuilder<TweenAnimationTransitionOverlay>& type);

    Storyboard AnimateIn();
    Storyboard AnimateOut();

protected:
    void OnCreate() override;

private:
    void Activate() { GetObject().SetActive(true); }
    void Deactivate() { GetObject().SetActive(false); }

    Ref<TweenAnimationController> AnimateInTween_;
    Ref<TweenAnimationController> AnimateOutTween_;
};

} // namespace Entities
