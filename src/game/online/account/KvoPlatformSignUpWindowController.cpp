/*
 * Listens to the link button's result once the window is shown: a success closes the window, while
 * a failure leaves it open and passes the reason to ShowError.
 */
#include "game/online/account/KvoPlatformSignUpWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/online/auth/view/PlatformLinkButton.h"

namespace Entities {

REGISTER_TYPE(KvoPlatformSignUpWindowController);

void KvoPlatformSignUpWindowController::Describe(TypeBuilder<KvoPlatformSignUpWindowController>& type) {
    type.Base<PlatformSignUpWindowController>();
    type.Field("PlatformLinkButton", &KvoPlatformSignUpWindowController::PlatformLinkButton_).Required();
    type.Field("ErrorLog", &KvoPlatformSignUpWindowController::ErrorLog_);
}

void KvoPlatformSignUpWindowController::OnShow() {
    PlatformSignUpWindowController::OnShow();
    PlatformLinkButton_->OnLinkResult().AddListener(Bind<&KvoPlatformSignUpWindowController::OnLinkResult>(this));
}

void KvoPlatformSignUpWindowController::OnLinkResult(const ZelResponse<>& response) {
    if (response.Sucessfull())
        CloseWindow();
    else
        ShowError(response.FailureReason().value_or(""));
}

// The text field is optional, unlike the link button. Without it the window still stays open after
// a failure, but shows no reason.
void KvoPlatformSignUpWindowController::ShowError(const std::string& error) {
    if (ErrorLog_) ErrorLog_->Content(error);
}

} // namespace Entities
