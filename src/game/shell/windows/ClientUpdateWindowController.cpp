/*
 * Fills the update window from its context and turns the two buttons into its result.
 * PrepareToOpenWindow works out whether the update is required and keeps the answer, which
 * OnUpdateClicked needs later to choose between closing and staying open.
 */
#include "game/shell/windows/ClientUpdateWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/versions/GameVersionDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(ClientUpdateWindowController);

void ClientUpdateWindowController::Describe(TypeBuilder<ClientUpdateWindowController>& type) {
    using Self = ClientUpdateWindowController;
    type.Base<AWindowController>();
    type.Field("CurrentVersionDisplay", &Self::CurrentVersionDisplay_);
    type.Field("NewVersionDisplay", &Self::NewVersionDisplay_);
    type.Field("IgnoreButton", &Self::IgnoreButton_);
    type.Field("UpdateButton", &Self::UpdateButton_);
    type.Field("UpdateRequiredToggle", &Self::UpdateRequiredToggle_);
}

void ClientUpdateWindowController::OnCreate() {
    WindowController::OnCreate();
    IgnoreButton_->OnClick().Add(Bind<&ClientUpdateWindowController::OnIgnoreClicked>(this));
    UpdateButton_->OnClick().Add(Bind<&ClientUpdateWindowController::OnUpdateClicked>(this));
}

void ClientUpdateWindowController::PrepareToOpenWindow(const ClientUpdateContext& context) {
    // Only a version strictly below the required one is forced to update; one that equals it may
    // ignore the offer.
    updateRequired_ = context.CurrentVersion < context.RequiredVersion;
    if (CurrentVersionDisplay_) CurrentVersionDisplay_->SetVersion(context.CurrentVersion);
    // A forced update names the version that is required, an optional one the version that is
    // recommended.
    if (NewVersionDisplay_)
        NewVersionDisplay_->SetVersion(updateRequired_ ? context.RequiredVersion : context.RecommendedVersion);
    UpdateRequiredToggle_->State(updateRequired_);
}

void ClientUpdateWindowController::OnIgnoreClicked() {
    CloseWindow(true);
}

void ClientUpdateWindowController::OnUpdateClicked() {
    // The callback may be unset. An optional update then still closes the window.
    if (CurrentContext().UpdateCallback) CurrentContext().UpdateCallback();
    if (!updateRequired_) CloseWindow(false);
}

} // namespace Entities
