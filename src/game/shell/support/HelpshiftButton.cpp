/*
 * Ties a button's clicks to the support manager while the component is enabled. Enabling adds the
 * handler and disabling removes the same one, so turning the object off and on doesn't stack
 * handlers.
 */
#include "game/shell/support/HelpshiftButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "game/shell/support/HelpshiftManager.h"

namespace Entities {

REGISTER_TYPE(HelpshiftButton);

void HelpshiftButton::Describe(TypeBuilder<HelpshiftButton>& type) {
    type.Base<Component>();
    type.Field("Button", &HelpshiftButton::Button_).Required();
}

void HelpshiftButton::OnEnable() {
    Button_->OnClick().Add(Bind<&HelpshiftButton::ShowConversation>(this));
}

void HelpshiftButton::OnDisable() {
    // A button that is already gone is passed over.
    if (Button_) Button_->OnClick().Remove(Bind<&HelpshiftButton::ShowConversation>(this));
}

void HelpshiftButton::ShowConversation() {
    AGame::Service<HelpshiftManager>()->ShowConversation();
}

} // namespace Entities
