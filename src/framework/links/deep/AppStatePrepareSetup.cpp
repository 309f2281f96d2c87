/*
 * Runs the preparers one after another, each starting when the one before has answered, so their
 * order in the data matters. The first false ends the run, and the rest are not asked. An empty
 * list counts as prepared.
 */
#include "framework/links/deep/AppStatePrepareSetup.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(AAppStatePreparer);
REGISTER_TYPE(AppStatePrepareSetup);

void AppStatePrepareSetup::Describe(TypeBuilder<AppStatePrepareSetup>& type) {
    type.Base<DataAsset>();
    type.Field("Preparers", &AppStatePrepareSetup::Preparers_);
}

Task<bool> AppStatePrepareSetup::TryPrepareState() {
    for (const Ref<AAppStatePreparer>& preparer : Preparers_) {
        if (!preparer) continue;
        const bool isPrepared = co_await preparer->TryPrepareState();
        if (!isPrepared) co_return false;
    }
    co_return true;
}

Task<> AppStatePrepareSetup::RunTest(Ref<WindowDefinition> window) {
    const bool isPrepared = co_await TryPrepareState();
    if (!isPrepared) co_return Debug::LogError("App state preparer test: Canceled");
    // Without a window the test ends here and logs nothing, though the preparing has worked.
    if (!window) co_return;
    AGame::Service<WindowManager>()->OpenWindowOnRoot(window);
    Debug::LogError("App state preparer test: Prepare");
}

} // namespace Qorv
