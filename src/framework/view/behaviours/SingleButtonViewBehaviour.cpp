/*
 * Listens to the button from OnShow to OnHide and passes each click first to the OnButtonClicked
 * hook, then to the event's listeners.
 */
#include "framework/view/behaviours/SingleButtonViewBehaviour.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(SingleButtonViewBehaviour);

void SingleButtonViewBehaviour::Describe(TypeBuilder<SingleButtonViewBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Button", &SingleButtonViewBehaviour::Button_);
}

void SingleButtonViewBehaviour::OnShow() {
    AViewBehaviour::OnShow();
    if (Button_) Button_->OnClick().Add(Bind<&SingleButtonViewBehaviour::DispatchClickEvent>(this));
}

void SingleButtonViewBehaviour::OnHide() {
    AViewBehaviour::OnHide();
    // Removal relies on binding the same method and object as in OnShow, and on Button_ still
    // being the same button as then.
    if (Button_) Button_->OnClick().Remove(Bind<&SingleButtonViewBehaviour::DispatchClickEvent>(this));
}

void SingleButtonViewBehaviour::DispatchClickEvent() {
    OnButtonClicked();
    clickEvent_.Invoke();
}

} // namespace Qorv
