/*
 * Runs a show and a hide animation as the two sides of one boolean state. All requests end up in
 * SetStateAsync, and currentState_ decides which animation CurrentAnimation() means.
 */
#include "framework/view/overlays/ATweenLoadingOverlay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ABaseTweenLoadingOverlay);

void ABaseTweenLoadingOverlay::Describe(TypeBuilder<ABaseTweenLoadingOverlay>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<ILoadingOverlay>();
    type.Field("ShowAnimation", &ABaseTweenLoadingOverlay::ShowAnimation_);
    type.Field("HideAnimation", &ABaseTweenLoadingOverlay::HideAnimation_);
}

void ABaseTweenLoadingOverlay::OnCreate() {
    ApplyDestroyProtectionType();
    OnLoaded();
    // The state is already false, so force is needed for the hide animation to play and be
    // completed at once.
    SetState(false, true, true);
}

void ABaseTweenLoadingOverlay::SetState(bool newState, bool immediate, bool force) {
    SetStateAsync(newState, immediate, force).Forget();
}

Task<> ABaseTweenLoadingOverlay::SetStateAsync(bool newState, bool immediate, bool force) {
    const bool changes = newState != currentState_ || force;
    if (changes) {
        // Must precede the assignment: here CurrentAnimation() is still the old side.
        CurrentAnimation().Kill();
        currentState_ = newState;
        CurrentAnimation().Play();
    }
    // Also without a change, so a fade already under way can be cut short.
    if (immediate) CurrentAnimation().Kill(TweenEnding::Complete);
    return changes ? WaitForEndOfFade() : Task<>();
}

Task<> ABaseTweenLoadingOverlay::WaitForEndOfFade() {
    return IsFading() ? AsTask(CurrentAnimation().GetTween().Ended()) : Task<>();
}

} // namespace Qorv
