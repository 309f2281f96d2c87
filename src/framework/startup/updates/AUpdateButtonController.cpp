/*
 * Shows how far an update has come, on a button that can be pressed only once the download is
 * complete. OnCreate begins with the button off and waits for ClientUpdateManager. OnManagerReady
 * then joins at the stage that the update has reached, and the manager's signals lead on from
 * there.
 */
#include "framework/startup/updates/AUpdateButtonController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/startup/updates/ClientUpdateManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_TYPE(AUpdateButtonController);

void AUpdateButtonController::Describe(TypeBuilder<AUpdateButtonController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("DownloadInProgressToggle", &AUpdateButtonController::DownloadInProgressToggle_).Required();
    type.Field("Button", &AUpdateButtonController::Button_).Required();
}

void AUpdateButtonController::OnCreate() {
    AViewBehaviour::OnCreate();
    Button_->Interactable(false);
    Button_->OnClick().Add(Bind<&AUpdateButtonController::OnClicked>(this));
    DownloadInProgressToggle_->ApplyState(UpdateState::None);
    AGame::OnServiceWeak<ClientUpdateManager>(Bind<&AUpdateButtonController::OnManagerReady>(this));
}

void AUpdateButtonController::OnManagerReady(Ref<ClientUpdateManager> manager) {
    manager_ = std::move(manager);
    // The update may have begun before this button existed, and its earlier signals are then
    // missed. The later states therefore call the handlers directly.
    switch (manager_->UpdateState()) {
    case UpdateState::None:
        manager_->UpdateStartedSignal().AddListener(Bind<&AUpdateButtonController::OnUpdateStarted>(this));
        return;
    case UpdateState::Downloading: return OnUpdateStarted();
    case UpdateState::AwaitingInstall: return OnUpdateDownloaded();
    }
    throw ArgumentOutOfRangeException(Format("Unknown update state {0}", manager_->UpdateState()));
}

void AUpdateButtonController::OnUpdateStarted() {
    DownloadInProgressToggle_->ApplyState(UpdateState::Downloading);
    manager_->UpdateDownloadedSignal().AddListener(Bind<&AUpdateButtonController::OnUpdateDownloaded>(this));
    FollowDownload().Forget();
}

Task<> AUpdateButtonController::FollowDownload() {
    // Moves only the progress, and ends by itself when the state changes. The switch to the
    // finished look is left to OnUpdateDownloaded.
    while (!IsDestroyed() && manager_ && manager_->UpdateState() == UpdateState::Downloading) {
        UpdateDownloadProgress(manager_->UpdateProgress());
        co_await Wait::NextFrame();
    }
}

void AUpdateButtonController::OnUpdateDownloaded() {
    // The signal alone doesn't prove success. In another state the toggle goes back to None and
    // the button stays off.
    if (manager_->UpdateState() != UpdateState::AwaitingInstall) {
        DownloadInProgressToggle_->ApplyState(UpdateState::None);
        return;
    }
    Button_->Interactable(true);
    DownloadInProgressToggle_->ApplyState(UpdateState::AwaitingInstall);
    // FollowDownload stops without showing a last value, and never ran if the update was already
    // waiting, so the full bar is set here.
    UpdateDownloadProgress(1);
}

// Installing the update is the platform's business.
void AUpdateButtonController::OnClicked() {
    if (!manager_) manager_ = AGame::Service<ClientUpdateManager>();
}

} // namespace Qorv
