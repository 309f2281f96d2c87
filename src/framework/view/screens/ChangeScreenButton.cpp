/*
 * Listens to the Button on its own object while enabled, and turns each click into a request to
 * the ScreenManager service.
 */
#include "framework/view/screens/ChangeScreenButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"

namespace Qorv {

REGISTER_TYPE(ChangeScreenButton);

void ChangeScreenButton::Describe(TypeBuilder<ChangeScreenButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
    type.Field("Definition", &ChangeScreenButton::Definition_);
}

void ChangeScreenButton::OnEnable() {
    GetComponent<Button>()->OnClick().Add(Bind<&ChangeScreenButton::OnClick>(this));
}

void ChangeScreenButton::OnDisable() {
    // Takes away the same binding that OnEnable added, so switching the object off and on leaves
    // one subscription, not two.
    if (const auto button = GetComponent<Button>()) button->OnClick().Remove(Bind<&ChangeScreenButton::OnClick>(this));
}

void ChangeScreenButton::OnClick() {
    // Without a definition a click does nothing. A refusal by the manager, as during another
    // change, is dropped.
    if (Definition_) AGame::Service<ScreenManager>()->ChangeScreen(Definition_);
}

} // namespace Qorv
