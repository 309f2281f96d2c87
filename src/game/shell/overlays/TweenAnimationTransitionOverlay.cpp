/*
 * Builds the storyboards of the gates from two tween controllers and ties the object's active
 * state to them: it is switched on before the closing begins and off after the opening ends.
 */
#include "game/shell/overlays/TweenAnimationTransitionOverlay.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/tweens/TweenAnimationController.h"

namespace Entities {

REGISTER_TYPE(TweenAnimationTransitionOverlay);

void TweenAnimationTransitionOverlay::Describe(TypeBuilder<TweenAnimationTransitionOverlay>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("AnimateInTween", &TweenAnimationTransitionOverlay::AnimateInTween_).Required();
    type.Field("AnimateOutTween", &TweenAnimationTransitionOverlay::AnimateOutTween_).Required();
}

void TweenAnimationTransitionOverlay::OnCreate() {
    AServiceManager::OnCreate();
    // Jumps to the end of the opening, so the gates start open and their object inactive.
    AnimateOut().Complete();
}

Storyboard TweenAnimationTransitionOverlay::AnimateIn() {
    // The callback runs when the storyboard is played, so asking for one doesn't show the gates
    // yet.
    return AnimateInTween_->CreateSequence().PrependCallback(Bind<&TweenAnimationTransitionOverlay::Activate>(this));
}

Storyboard TweenAnimationTransitionOverlay::AnimateOut() {
    return AnimateOutTween_->CreateSequence().AppendCallback(Bind<&TweenAnimationTransitionOverlay::Deactivate>(this));
}

} // namespace Entities
