/*
 * Connects the login button once, on creation, to a virtual handler, and resets the window each
 * time it is shown.
 */
#include "framework/online/auth/view/PlatformSignUpWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/online/auth/AuthenticationManager.h"

namespace Qorv {

REGISTER_TYPE(PlatformSignUpWindowController);

void PlatformSignUpWindowController::Describe(TypeBuilder<PlatformSignUpWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Field("LoginButton", &PlatformSignUpWindowController::LoginButton_);
}

void PlatformSignUpWindowController::OnCreate() {
    BaseWindowController::OnCreate();
    if (LoginButton_) LoginButton_->OnClick().Add(Bind<&PlatformSignUpWindowController::OnLoginButtonClicked>(this));
}

void PlatformSignUpWindowController::OnShow() {
    BaseWindowController::OnShow();
    ShowError("");
    // The button can be clicked only if the authentication service exists. This is asked at every
    // show, so a service that appears later enables it the next time.
    if (LoginButton_) LoginButton_->Interactable(static_cast<bool>(AGame::Service<AuthenticationManager>()));
}

} // namespace Qorv
