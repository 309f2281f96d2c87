/*
 * Passes the states of a master controller on to components in three layers. The first listens to
 * the master while linked, the second turns a state into on or off by its list, and the third
 * turns that into a jump or a tween.
 */
#include "framework/ui/multiview/AMultiViewComponent.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(AMultiViewComponent);
REGISTER_TYPE(AMultiViewStateComponent);
REGISTER_TYPE(AMultiViewTweenComponent);

void AMultiViewComponent::Describe(TypeBuilder<AMultiViewComponent>& type) {
    type.Base<AViewBehaviour>();
    type.Field("MasterController", &AMultiViewComponent::MasterController_);
}

void AMultiViewComponent::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    AViewBehaviour::OnLinked(parentViewBehaviour);
    // Only the master held now is heard, so set it before linking and keep it until OnUnlinked has
    // removed the listener.
    if (MasterController_)
        MasterController_->SetViewStateSignal().AddListener(Bind<&AMultiViewComponent::HandleViewState>(this));
}

void AMultiViewComponent::OnUnlinked() {
    AViewBehaviour::OnUnlinked();
    if (MasterController_)
        MasterController_->SetViewStateSignal().RemoveListener(Bind<&AMultiViewComponent::HandleViewState>(this));
}

void AMultiViewStateComponent::Describe(TypeBuilder<AMultiViewStateComponent>& type) {
    type.Base<AMultiViewComponent>();
    type.Field("ViewStates", &AMultiViewStateComponent::ViewStates_);
}

void AMultiViewStateComponent::OnSetViewState(Ref<MultiViewStateID> state, bool immediately) {
    // An empty list means off in every state.
    OnSetViewState(std::ranges::count(ViewStates_, state) > 0, immediately);
}

void AMultiViewTweenComponent::Describe(TypeBuilder<AMultiViewTweenComponent>& type) {
    type.Base<AMultiViewStateComponent>();
    type.Field("ShowTweenData", &AMultiViewTweenComponent::ShowTweenData_);
    type.Field("HideTweenData", &AMultiViewTweenComponent::HideTweenData_);
}

void AMultiViewTweenComponent::OnSetViewState(bool state, bool immediately) {
    // Has to be asked before the base stores the new state, or nothing would ever seem to change.
    const bool changes = state != VisibleState();
    AMultiViewStateComponent::OnSetViewState(state, immediately);
    if (!changes && !immediately) return;
    // A tween still running would otherwise go on after the jump or beside the new one.
    tween_.Kill();
    if (immediately) return Jump(state);
    const TweenParams& timing = state ? ShowTweenData_ : HideTweenData_;
    tween_ = timing.ApplyTweenModifiers(Glide(state, timing.Duration()));
}

} // namespace Qorv
