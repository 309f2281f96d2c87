/*
 * Turns a panel's state changes into changes of single objects. The activate, position and alpha
 * components work from a bool that says whether they are on, while the preset component gets the
 * state itself and picks an animation by it. Position and alpha offer two ways to the same end
 * value: Jump sets it at once, and Glide returns a tween towards it. Alpha also decides when input
 * is switched, at the start or at the end of the fade.
 */
#include "framework/ui/multiview/MultiViewComponents.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(MultiViewActivateComponent);
REGISTER_TYPE(MultiViewAnchoredPositionComponent);
REGISTER_ENUM(MultiViewCanvasGroupAlphaComponent::InteractibilityStateTiming, OnFadeStart, OnFadeEnd);
REGISTER_TYPE(MultiViewCanvasGroupAlphaComponent);
REGISTER_TYPE(MultiViewPresetTweenComponent);

void MultiViewActivateComponent::Describe(TypeBuilder<MultiViewActivateComponent>& type) {
    type.Base<AMultiViewStateComponent>();
    type.Field("HideDelay", &MultiViewActivateComponent::HideDelay_);
}

void MultiViewActivateComponent::OnSetViewState(bool state, bool immediately) {
    AMultiViewStateComponent::OnSetViewState(state, immediately);
    // A waiting hide has to go first. If the state came back within HideDelay_, the old routine
    // would otherwise switch the object off after it had been shown again.
    hiding_.Stop();
    // Showing never waits; only a hide that is not immediate takes the delay.
    if (state || immediately)
        GetObject().SetActive(state);
    else
        hiding_ = MasterController()->StartRoutine(HideLater()); // The master stays active.
}

Routine MultiViewActivateComponent::HideLater() {
    co_await Wait::Seconds(HideDelay_);
    // The routine runs on the master, so it can still be waiting when this component is gone.
    if (!IsDestroyed()) GetObject().SetActive(false);
}

void MultiViewAnchoredPositionComponent::Describe(TypeBuilder<MultiViewAnchoredPositionComponent>& type) {
    type.Base<AMultiViewTweenComponent>();
    type.Field("ActivePosition", &MultiViewAnchoredPositionComponent::ActivePosition_);
    type.Field("DisabledPosition", &MultiViewAnchoredPositionComponent::DisabledPosition_);
}

void MultiViewAnchoredPositionComponent::Jump(bool state) {
    RectTransform::Of(GetTransform())->AnchoredPosition(PositionIn(state));
}

Tween MultiViewAnchoredPositionComponent::Glide(bool state, float duration) {
    return Tweens::MoveAnchored(*RectTransform::Of(GetTransform()), PositionIn(state), duration);
}

void MultiViewCanvasGroupAlphaComponent::Describe(TypeBuilder<MultiViewCanvasGroupAlphaComponent>& type) {
    using Self = MultiViewCanvasGroupAlphaComponent;
    type.Base<AMultiViewTweenComponent>();
    type.Requires<CanvasGroup>();
    type.Field("InteractableWhenActive", &Self::InteractableWhenActive_);
    type.Field("BlocksRaycastsWhenActive", &Self::BlocksRaycastsWhenActive_);
    type.Field("DisableStagelWhenHidden", &Self::DisableStagelWhenHidden_);
    type.Field("FadeInInteractibilityStateTiming", &Self::FadeInInteractibilityStateTiming_);
    type.Field("FadeOutInteractibilityStateTiming", &Self::FadeOutInteractibilityStateTiming_);
}

void MultiViewCanvasGroupAlphaComponent::Jump(bool state) {
    GetComponent<CanvasGroup>()->Alpha(state ? 1 : 0);
    // A jump has no fade to wait for, so the two timing fields play no part here.
    ApplyInteractibility(state);
}

Tween MultiViewCanvasGroupAlphaComponent::Glide(bool state, float duration) {
    const Tween fade = Tweens::Fade(*GetComponent<CanvasGroup>(), state ? 1 : 0, duration);
    // With the default fields, a fade in switches input at its start, and a fade out leaves it as
    // it was until the end.
    const auto timing = state ? FadeInInteractibilityStateTiming_ : FadeOutInteractibilityStateTiming_;
    if (timing == InteractibilityStateTiming::OnFadeStart) {
        ApplyInteractibility(state);
        return fade;
    }
    // By the end of the fade the component may be gone, so the callback holds a Ref and tests it
    // before the call.
    const auto apply = [self = Ref(this), state] {
        if (self) self->ApplyInteractibility(state);
    };
    return TweenExtensions::OnEnded(fade, apply, TweenExtensions::Retrigger::Prevent);
}

void MultiViewCanvasGroupAlphaComponent::ApplyInteractibility(bool state) {
    const auto group = GetComponent<CanvasGroup>();
    // Both properties are ANDed with the state: an inactive group takes no input whatever the
    // fields say, and an active one takes only what they allow.
    group->Interactable(state && InteractableWhenActive_);
    group->BlocksRaycasts(state && BlocksRaycastsWhenActive_);
    // Follows the same timing as the input: in a fade out with OnFadeEnd, the object stays active
    // until the fade is over and is switched off only then.
    if (DisableStagelWhenHidden_) GetObject().SetActive(state);
}

void MultiViewPresetTweenComponent::MultiViewTweenPreset::Describe(TypeBuilder<MultiViewTweenPreset>& type) {
    type.Field("ViewStates", &MultiViewTweenPreset::viewStates);
    type.Field("TweenAnimation", &MultiViewTweenPreset::tweenAnimation);
}

void MultiViewPresetTweenComponent::Describe(TypeBuilder<MultiViewPresetTweenComponent>& type) {
    type.Base<AMultiViewComponent>();
    type.Field("Presets", &MultiViewPresetTweenComponent::Presets_);
    type.Field("DisabledTweenAnimation", &MultiViewPresetTweenComponent::DisabledTweenAnimation_);
}

void MultiViewPresetTweenComponent::OnSetViewState(Ref<MultiViewStateID> state, bool immediately) {
    TweenAnimationField& animation = AnimationFor(state);
    // The address tells animations apart. Two states listed by one preset, or two that both fall
    // back to DisabledTweenAnimation_, give the same address, so the running animation goes on
    // instead of starting over. An immediate change passes this test, because it still has to
    // bring the animation to its end.
    if (&animation == currentAnimation_ && !immediately) return;
    // Killed before the next one plays, so that the two don't run side by side on the same target.
    if (currentAnimation_) currentAnimation_->Kill();
    currentAnimation_ = &animation;
    animation.Play();
    // Played and completed within one call, so the object takes the end values without a visible
    // run.
    if (immediately) animation.Kill(TweenEnding::Complete);
}

TweenAnimationField& MultiViewPresetTweenComponent::AnimationFor(const Ref<MultiViewStateID>& state) {
    // The search goes in list order and stops at the first match, so a later preset with the same
    // state is not reached. A state that no preset lists gets DisabledTweenAnimation_. The result
    // is a reference to the stored field, not a copy, because OnSetViewState compares and keeps
    // its address.
    const auto preset = std::ranges::find_if(
        Presets_, [&](const MultiViewTweenPreset& entry) { return std::ranges::count(entry.viewStates, state) > 0; });
    return preset != Presets_.end() ? preset->tweenAnimation : DisabledTweenAnimation_;
}

} // namespace Qorv
