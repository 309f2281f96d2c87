/*
 * Registers the stock component views with reflection and decides how three of them react when
 * visibility changes. The views with nothing to configure are registered through DescribeViewOf
 * directly, while the others call it from their own Describe and then add their fields. At run
 * time the base classes deliver the change to OnViewVisibilityChanged, where the animator and UI
 * particle views may drop it and the canvas group view turns it into alpha and input flags.
 */
#include "framework/view/behaviours/ComponentViewBehaviours.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// View is deduced from the builder, so a caller names only the component. Requires also brings
// that component along: an object built with just a ViewCameraBehaviour has a Camera.
template <class TComponent, class View> void DescribeViewOf(TypeBuilder<View>& type) {
    type.template Base<AViewBehaviour>();
    type.template Requires<TComponent>();
    type.AtMostOne();
}

} // namespace

REGISTER_VALUE(ViewAnimationBehaviour, DescribeViewOf<ClipPlayer>);
REGISTER_VALUE(ViewCameraBehaviour, DescribeViewOf<Camera>);
REGISTER_VALUE(ViewMarvaskBehaviour, DescribeViewOf<RectMask>);
REGISTER_VALUE(ViewMeshRendererBehaviour, DescribeViewOf<MeshRenderer>);
REGISTER_VALUE(ViewTrailRendererBehaviour, DescribeViewOf<TrailRenderer>);
REGISTER_VALUE(ViewVextraTextBehaviour, DescribeViewOf<Text>);
REGISTER_VALUE(ViewParticleSystemBehaviour, DescribeViewOf<ParticleSystem>);
REGISTER_TYPE(ViewAnimatorBehaviour);
REGISTER_TYPE(ViewUIParticleSystemBehaviour);
REGISTER_TYPE(ViewCanvasGroupBehaviour);

void ViewAnimatorBehaviour::Describe(TypeBuilder<ViewAnimatorBehaviour>& type) {
    DescribeViewOf<Animator>(type);
    type.Field("IgnoreViewVisibility", &ViewAnimatorBehaviour::IgnoreViewVisibility_);
}

// With IgnoreViewVisibility_ set, the change stops here and the Animator keeps whatever enabled
// state it had, on hiding as well as on showing.
void ViewAnimatorBehaviour::OnViewVisibilityChanged(bool state) {
    if (!IgnoreViewVisibility_) AComponentEnablingViewBehaviour::OnViewVisibilityChanged(state);
}

void ViewUIParticleSystemBehaviour::Describe(TypeBuilder<ViewUIParticleSystemBehaviour>& type) {
    DescribeViewOf<CanvasParticles>(type);
    type.Field("IgnoreViewVisibility", &ViewUIParticleSystemBehaviour::IgnoreViewVisibility_);
}

void ViewUIParticleSystemBehaviour::OnViewVisibilityChanged(bool state) {
    if (!IgnoreViewVisibility_) AComponentEnablingViewBehaviour::OnViewVisibilityChanged(state);
}

void ViewCanvasGroupBehaviour::Describe(TypeBuilder<ViewCanvasGroupBehaviour>& type) {
    DescribeViewOf<CanvasGroup>(type);
    type.Field("Interactable", &ViewCanvasGroupBehaviour::Interactable_);
    type.Field("BlocksRaycasts", &ViewCanvasGroupBehaviour::BlocksRaycasts_);
}

void ViewCanvasGroupBehaviour::OnViewVisibilityChanged(bool state) {
    const Ref<CanvasGroup> group = AttachedComponent();
    if (!group) return;
    group->Alpha(state ? 1 : 0);
    // The configured flags count only while shown. With Interactable_ true and BlocksRaycasts_
    // false, showing gives alpha 1, interactable, no raycast blocking; hiding gives 0 and false
    // for both.
    group->Interactable(state && Interactable_);
    group->BlocksRaycasts(state && BlocksRaycasts_);
}

} // namespace Qorv
