/*
 * Signs the anonymous player out and signs in to an existing platform account, then either signs
 * out again for the next start or, after a failure, tries to return to the anonymous account.
 */
#include "game/online/account/KvoMigrationWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/utils/logging/Debug.h"
#include "game/common/views/ViewExtensions.h"

namespace Entities {

REGISTER_TYPE(KvoMigrationWindowController);

void KvoMigrationWindowController::Describe(TypeBuilder<KvoMigrationWindowController>& type) {
    type.Base<MigrationWindowController>();
}

// Static, so nothing here depends on the window, which may close during the sign-in.
Task<> KvoMigrationWindowController::ChangeToPlatformAccount() {
    const auto account = AGame::Service<AuthenticationManager>();
    if (!account || !AGame::Service<ICloudSaveData>()) co_return;

    const auto views = AGame::Service<ViewExtensions>();
    if (views) views->ShowLoadingOverlay();
    account->AnonymousSignOut();
    const auto response = co_await account->SignInPlatform(account->CurrentPlatformAdapter(), {.createAccount = false});
    // A player who stayed signed out could upload nothing for the rest of the run.
    if (!response.Sucessfull() && account) co_await account->AnonymousSignIn({.createAccount = false});
    // Stands before the check of account, so the overlay also goes away when the manager is gone.
    if (views) views->HideLoadingOverlay();
    if (!account) co_return;

    // Being signed out also keeps CloudSaveSyncManager from uploading this device's progress: it
    // uploads only while the owner of the local saves is signed in.
    if (!response.Sucessfull())
        Debug::LogError("SignIn to platform failed");
    else if (account->IsLinkedToPlatform())
        account->AnonymousSignOut();
    else
        Debug::LogError("Couldn't load old data");
}

} // namespace Entities
