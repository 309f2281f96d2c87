#pragma once
// The step of start-up that holds the running version against the update rule. Below the recommended version it shows
// the update window once; below the required one, start-up ends at that window.
//
// It also holds the state of an update that is downloaded inside the game. That is for a platform's subclass to drive.

#include "framework/core/services/AService.h"
#include "framework/startup/updates/ClientUpdateContext.h"

namespace Qorv {

class AExternalLink;
class ClientUpdateRule;
class GameVersion;
class WindowDefinition;

enum class UpdateState { None, Downloading, AwaitingInstall };

class ClientUpdateManager : public ALoadableServiceManager<ClientUpdateManager> {
public:
    static constexpr const char* DISABLE_VERSION_CHECK_PREFS_KEY = "ClientUpdate.DisableVersionCheck";

    static void Describe(TypeBuilder<ClientUpdateManager>& type);

    // A stored switch, on at first. The check at start-up doesn't heed it.
    static bool DisableVersionCheck();
    static void DisableVersionCheck(bool isDisabled);

    Qorv::UpdateState UpdateState() const { return updateState_; }
    // From 0 to 1.
    float UpdateProgress() const { return updateProgress_; }
    bool IsUpdateInProgress() const { return updateState_ != Qorv::UpdateState::None; }
    Signal<>& UpdateStartedSignal() { return updateStartedSignal_; }
    Signal<>& UpdateDownloadedSignal() { return updateDownloadedSignal_; }

protected:
    Task<> LoadRoutine(Action<float> progress) override;

    void UpdateState(Qorv::UpdateState state) { updateState_ = state; }
    void UpdateProgress(float progress) { updateProgress_ = progress; }

private:
    bool IsUpdateRequired() const;
    Task<> RequireUpdate();
    Task<> RecommendUpdate();
    ClientUpdateContext MakeContext();

    Ref<GameVersion> GameVersion_;
    Ref<ClientUpdateRule> ClientUpdateRules_;
    Ref<WindowDefinition> PopupWindow_;
    Ref<AExternalLink> StoreLink_;
    VersionFormat LogVersionFormat_;

    Qorv::UpdateState updateState_ = Qorv::UpdateState::None;
    float updateProgress_ = 0;
    Signal<> updateStartedSignal_;
    Signal<> updateDownloadedSignal_;
};

} // namespace Qorv
