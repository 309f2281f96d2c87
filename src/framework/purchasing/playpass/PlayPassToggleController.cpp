/*
 * Keeps a toggle in step with the pass while its view is shown. Showing subscribes to the
 * manager's state changes and hiding unsubscribes; a change only triggers Refresh, which reads the
 * state anew.
 */
#include "framework/purchasing/playpass/PlayPassToggleController.h"

#include "engine/reflection/Describe.h"
#include "framework/purchasing/playpass/GooglePlayPassManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(PlayPassToggleController);

void PlayPassToggleController::Describe(TypeBuilder<PlayPassToggleController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("PlayPassToggle", &PlayPassToggleController::PlayPassToggle_);
}

void PlayPassToggleController::OnShow() {
    AViewBehaviour::OnShow();
    if (const auto playPass = AGame::Service<GooglePlayPassManager>())
        playPass->OnPlayPassStateChanged().AddListener(Bind<&PlayPassToggleController::OnStateChanged>(this));
    // The state may have changed while the view was hidden, and no event is repeated for that.
    Refresh();
}

void PlayPassToggleController::OnHide() {
    AViewBehaviour::OnHide();
    if (const auto playPass = AGame::Service<GooglePlayPassManager>())
        playPass->OnPlayPassStateChanged().RemoveListener(Bind<&PlayPassToggleController::OnStateChanged>(this));
}

void PlayPassToggleController::Refresh() {
    // The toggle is optional.
    if (!PlayPassToggle_) return;
    const auto playPass = AGame::Service<GooglePlayPassManager>();
    // Without a manager the toggle goes off, as it does without a pass.
    PlayPassToggle_->State(playPass && playPass->IsPlayPassActive() && ShouldToggle());
}

} // namespace Qorv
