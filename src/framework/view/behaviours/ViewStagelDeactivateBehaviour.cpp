/*
 * Passes the parent's call on through the container first and then switches its own object, so on
 * hiding the views inside are told while the object is still active.
 */
#include "framework/view/behaviours/ViewStagelDeactivateBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ViewStagelDeactivateBehaviour);

void ViewStagelDeactivateBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) {
    ParentViewBehaviour::OnShowView(parentView);
    GetObject().SetActive(true);
}

void ViewStagelDeactivateBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) {
    ParentViewBehaviour::OnHideView(parentView);
    GetObject().SetActive(false);
}

} // namespace Qorv
