#pragma once
// The base of a button that follows an update's download inside the game, and can be tapped once that is complete.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AMultiStateBehaviour;
class ClientUpdateManager;

class AUpdateButtonController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AUpdateButtonController>& type);

protected:
    void OnCreate() override;
    virtual void UpdateDownloadProgress(float progress) = 0;

private:
    void OnManagerReady(Ref<ClientUpdateManager> manager);
    void OnUpdateStarted();
    Task<> FollowDownload();
    void OnUpdateDownloaded();
    void OnClicked();

    Ref<AMultiStateBehaviour> DownloadInProgressToggle_; // Its states are named as those of UpdateState.
    Ref<Button> Button_;

    Ref<ClientUpdateManager> manager_;
};

} // namespace Qorv
