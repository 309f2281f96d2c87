#pragma once
// Changes to the account of the platform's user. It loads nothing itself: it leaves that account's token behind, and
// the next start downloads the progress.

#include "framework/online/auth/view/MigrationWindowController.h"

namespace Entities {

class KvoMigrationWindowController : public MigrationWindowController {
public:
    static void Describe(TypeBuilder<KvoMigrationWindowController>& type);

protected:
    void OnLoadSavedDataButtonClicked() override { ChangeToPlatformAccount().Forget(); }

private:
    static Task<> ChangeToPlatformAccount();
};

} // namespace Entities
