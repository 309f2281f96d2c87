/*
 * Carries a deletion from the click to the end of the game. The click opens the confirmation
 * window, OnAnswered lets only a true result through, and a coroutine then deletes the account
 * under a loading overlay and reports the outcome in the same kind of window. The coroutine can
 * outlive the button, so it takes what it needs from the members before its first wait.
 */
#include "game/online/account/AccountDeletionButton.h"

#include "engine/app/Application.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/dialogs/ConfirmationWindowSetup.h"
#include "game/common/views/ViewExtensions.h"
#include "game/online/identity/KvoAuthenticationManager.h"

namespace Entities {

REGISTER_TYPE(AccountDeletionButton);

void AccountDeletionButton::Describe(TypeBuilder<AccountDeletionButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("DeleteConfirmationWindow", &AccountDeletionButton::DeleteConfirmationWindow_);
    type.Field("ConfirmationWindowSetup", &AccountDeletionButton::ConfirmationWindowSetup_);
    type.Field("SuccessfullyDeletedConfirmationWindowSetup",
               &AccountDeletionButton::SuccessfullyDeletedConfirmationWindowSetup_);
    type.Field("ErrorConfirmationWindowSetup", &AccountDeletionButton::ErrorConfirmationWindowSetup_);
    type.Field("DeleteButton", &AccountDeletionButton::DeleteButton_).Required();
}

void AccountDeletionButton::OnCreate() {
    AViewBehaviour::OnCreate();
    DeleteButton_->OnClick().Add(Bind<&AccountDeletionButton::OnClicked>(this));
}

void AccountDeletionButton::OnClicked() {
    AGame::Service<WindowManager>()->OpenWindowOnRoot(DeleteConfirmationWindow_, ConfirmationWindowSetup_,
                                                      Bind<&AccountDeletionButton::OnAnswered>(this));
}

void AccountDeletionButton::OnAnswered(const Ref<WindowReturnData>& answer) {
    // A window that closes without an answer, or with one that isn't a bool, counts as a no.
    // Forget lets the task run on with nobody waiting for it.
    if (answer && answer->Result().TryGet<bool>().value_or(false)) DeleteAndReport().Forget();
}

Task<> AccountDeletionButton::DeleteAndReport() {
    // The deletion belongs to this kind of manager. With another one the cast is empty, and
    // nothing is deleted or shown.
    const auto account = AGame::Service<AuthenticationManager>().As<KvoAuthenticationManager>();
    if (!account) co_return;

    // These are copies, since the game must quit even if this button's window closes meanwhile.
    const auto window = DeleteConfirmationWindow_;
    const auto success = SuccessfullyDeletedConfirmationWindowSetup_;
    const auto failure = ErrorConfirmationWindowSetup_;

    const auto views = AGame::Service<ViewExtensions>();
    if (views) views->ShowLoadingOverlay();
    // No member may be used from here on, since the button may be gone when the coroutine resumes.
    // The overlay is hidden before the outcome is looked at, so it goes away after a failure too.
    const bool isDeleted = co_await account->DeleteAccountWithData();
    if (views) views->HideLoadingOverlay();

    const Any outcome = isDeleted ? success : failure;
    // Waiting here keeps the game from quitting before the player has answered the report. After a
    // failure the game simply goes on.
    co_await OpenWindowAndWait(window, outcome);
    if (isDeleted) Application::Quit();
}

} // namespace Entities
