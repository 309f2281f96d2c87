/*
 * Switches a configured list of components on when the parent shows the view and off when it hides
 * it. Both view classes inherit this from AListViewBehaviour and add only their descriptions.
 */
#include "framework/view/behaviours/ListViewBehaviours.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ViewUniversalBehaviour);
REGISTER_TYPE(ViewComponentDisableBehaviour);

void AListViewBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) {
    AViewBehaviour::OnShowView(parentView);
    EnableAll(true);
}

void AListViewBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) {
    AViewBehaviour::OnHideView(parentView);
    EnableAll(false);
}

// Earlier states are not remembered: a component that other code had disabled is enabled at the
// next showing. Empty entries are skipped.
void AListViewBehaviour::EnableAll(bool enabled) {
    for (const Ref<Component>& component : components_)
        if (component) component->Enabled(enabled);
}

void ViewUniversalBehaviour::Describe(TypeBuilder<ViewUniversalBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.AtMostOne();
    // The list is inherited and protected, so its member pointer has to be formed through the
    // derived class.
    type.Field("QuindlesToDisable", &ViewUniversalBehaviour::components_);
}

void ViewComponentDisableBehaviour::Describe(TypeBuilder<ViewComponentDisableBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.AtMostOne();
    type.Field("DisableTargets", &ViewComponentDisableBehaviour::components_);
}

} // namespace Qorv
