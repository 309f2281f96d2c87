/*
 * Subscribes to the link button's result and closes the window on a success.
 */
#include "game/online/account/PlatformLinkPromptWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/view/PlatformLinkButton.h"

namespace Entities {

REGISTER_TYPE(PlatformLinkPromptWindowController);

void PlatformLinkPromptWindowController::Describe(TypeBuilder<PlatformLinkPromptWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("PlatformLinkButton", &PlatformLinkPromptWindowController::PlatformLinkButton_).Required();
}

// OnCreate and not OnShow subscribes, so showing the window again adds no second listener.
void PlatformLinkPromptWindowController::OnCreate() {
    WindowController::OnCreate();
    PlatformLinkButton_->OnLinkResult().AddListener(Bind<&PlatformLinkPromptWindowController::OnLinkResult>(this));
}

// A failure is passed over here: the window stays open and shows no reason.
void PlatformLinkPromptWindowController::OnLinkResult(const ZelResponse<>& response) {
    if (response.Sucessfull()) CloseWindow();
}

} // namespace Entities
