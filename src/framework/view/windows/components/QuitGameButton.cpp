/*
 * Ends the game on a click, either at once or after a confirmation window has returned true. The
 * steps behind the click depend on no button instance: they get the window and its setup as
 * arguments.
 */
#include "framework/view/windows/components/QuitGameButton.h"

#include "engine/app/Application.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/dialogs/ConfirmationWindowSetup.h"

namespace Qorv {

REGISTER_TYPE(QuitGameButton);

void QuitGameButton::Describe(TypeBuilder<QuitGameButton>& type) {
    type.Base<AWindowButton>();
    type.Field("ShowConfirmationWindow", &QuitGameButton::ShowConfirmationWindow_);
    type.Field("ConfirmationWindowDefinition", &QuitGameButton::ConfirmationWindowDefinition_);
    type.Field("ConfirmationWindowSetup", &QuitGameButton::ConfirmationWindowSetup_);
}

void QuitGameButton::OnClicked() {
    if (ShowConfirmationWindow_)
        QuitGameWithConfirmation(ConfirmationWindowDefinition_, ConfirmationWindowSetup_);
    else
        QuitGame();
}

void QuitGameButton::QuitGameWithConfirmation(const Ref<WindowDefinition>& window,
                                              const Ref<ConfirmationWindowSetup>& setup) {
    // The setup travels as the window's context. The callback is a plain function, so the answer
    // still arrives if the button is gone by then.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(window, setup, &OnExitConfirmation);
}

void QuitGameButton::OnExitConfirmation(const Ref<WindowReturnData>& answer) {
    // Only a bool that is true quits; an empty result or one of another type counts as a no.
    if (answer->Result().TryGet<bool>() == true) QuitGame();
}

void QuitGameButton::QuitGame() {
    // On Android the app is sent to the background and keeps running.
    if (Application::Platform() == PlatformKind::Android)
        Application::MoveToBackground();
    else
        Application::Quit();
}

} // namespace Qorv
