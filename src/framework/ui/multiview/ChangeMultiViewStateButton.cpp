/*
 * Hooks a click on the Button of the same object to a state change of a master controller, with
 * the target and the immediacy read from described fields.
 */
#include "framework/ui/multiview/ChangeMultiViewStateButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(ChangeMultiViewStateButton);

void ChangeMultiViewStateButton::Describe(TypeBuilder<ChangeMultiViewStateButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
    type.Field("MasterController", &ChangeMultiViewStateButton::MasterController_);
    type.Field("TargetState", &ChangeMultiViewStateButton::TargetState_);
    type.Field("ChangeImmediately", &ChangeMultiViewStateButton::ChangeImmediately_);
}

void ChangeMultiViewStateButton::OnCreate() {
    // Describe names Button as required, so the result of the lookup is used without a null check.
    GetComponent<Button>()->OnClick().Add(Bind<&ChangeMultiViewStateButton::OnClicked>(this));
}

} // namespace Qorv
