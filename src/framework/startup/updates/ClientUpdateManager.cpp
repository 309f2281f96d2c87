/*
 * Compares the running version with two limits of the rule asset while the game loads, the
 * required limit first. Both steps open the same window with the same context and differ in what
 * they wait for. RequireUpdate watches the version frame by frame and throws if the window ends
 * first, while RecommendUpdate goes on as soon as the window is done.
 */
#include "framework/startup/updates/ClientUpdateManager.h"

#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/links/external/AExternalLink.h"
#include "framework/startup/updates/ClientUpdateRule.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {

REGISTER_TYPE(ClientUpdateManager);
REGISTER_ENUM(UpdateState, None, Downloading, AwaitingInstall);

void ClientUpdateManager::Describe(TypeBuilder<ClientUpdateManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("GameVersion", &ClientUpdateManager::GameVersion_).Required();
    type.Field("ClientUpdateRules", &ClientUpdateManager::ClientUpdateRules_).Required();
    type.Field("PopupWindow", &ClientUpdateManager::PopupWindow_);
    type.Field("StoreLink", &ClientUpdateManager::StoreLink_);
    type.Field("LogVersionFormat", &ClientUpdateManager::LogVersionFormat_);
}

bool ClientUpdateManager::DisableVersionCheck() {
    // With nothing stored, the check counts as disabled; any stored value but 0 does too.
    return Preferences::GetInt(DISABLE_VERSION_CHECK_PREFS_KEY, 1) != 0;
}

void ClientUpdateManager::DisableVersionCheck(bool isDisabled) {
    Preferences::SetInt(DISABLE_VERSION_CHECK_PREFS_KEY, isDisabled ? 1 : 0);
}

Task<> ClientUpdateManager::LoadRoutine(Action<float> progress) {
    if (IsUpdateRequired()) co_await RequireUpdate();
    // The manager may have been destroyed during the wait above, so this is asked before the
    // fields are read. With limits 9.3 and 9.4, version 9.3 passes the first test, as equal is
    // enough, but still gets the recommendation.
    if (!IsDestroyed() && GameVersion_->Version() < ClientUpdateRules_->RecommendedVersion())
        co_await RecommendUpdate();
}

bool ClientUpdateManager::IsUpdateRequired() const {
    return GameVersion_->Version() < ClientUpdateRules_->RequiredVersion();
}

Task<> ClientUpdateManager::RequireUpdate() {
    const std::string required = ClientUpdateRules_->RequiredVersion().GetString(LogVersionFormat_);
    Debug::LogWarning("[Client Version Update] Required: " + required);

    // Not awaited here, so that the loop can watch the window and the version side by side.
    const Task<bool> window = OpenWindowAndWait(PopupWindow_, MakeContext());
    while (!IsDestroyed() && IsUpdateRequired()) {
        // The game must not start without its window either; failing lets the loading screen say why.
        if (window.IsDone())
            throw InvalidOperationException(Format("Please update the game to version {0}.", required));
        co_await Wait::NextFrame();
    }
}

Task<> ClientUpdateManager::RecommendUpdate() {
    const std::string recommended = ClientUpdateRules_->RecommendedVersion().GetString(LogVersionFormat_);
    Debug::LogWarning("[Client Version Update] Recommended: " + recommended);
    co_await OpenWindowAndWait(PopupWindow_, MakeContext());
}

ClientUpdateContext ClientUpdateManager::MakeContext() {
    // The callback holds the link itself and not the manager, so it doesn't depend on the
    // manager's lifetime.
    return {GameVersion_->Version(), ClientUpdateRules_->RequiredVersion(), ClientUpdateRules_->RecommendedVersion(),
            [link = StoreLink_] { link->Open(); }};
}

} // namespace Qorv
