/*
 * Connects the confirm and decline buttons of a rating window to two virtual handlers for as long
 * as the window is shown. Showing subscribes them and hiding removes them again, so a subclass
 * that overrides either step has to call the base. A decline first drops the decline
 * subscriptions, so that it is answered once per showing.
 */
#include "framework/rating/view/ARateAppController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/rating/IRateAppManager.h"

namespace Qorv {

REGISTER_TYPE(ARateAppController);

void ARateAppController::Describe(TypeBuilder<ARateAppController>& type) {
    type.Base<AWindowBehaviour>();
    type.Field("ConfirmButton", &ARateAppController::ConfirmButton_).Required();
    type.Field("DeclineButtons", &ARateAppController::DeclineButtons_);
}

void ARateAppController::Initialize() {
    AGame::Service<IRateAppManager>()->PrepareRateFlow();
}

void ARateAppController::OnShow() {
    AWindowBehaviour::OnShow();
    // Needs no null check, unlike the decline buttons below, because the field is described as
    // Required.
    ConfirmButton_->OnClick().Add(Bind<&ARateAppController::OnRateClicked>(this));
    for (const Ref<Button>& button : DeclineButtons_)
        if (button) button->OnClick().Add(Bind<&ARateAppController::OnDeclineClicked>(this));
}

void ARateAppController::OnHide() {
    ConfirmButton_->OnClick().Remove(Bind<&ARateAppController::OnRateClicked>(this));
    StopDeclining();
    AWindowBehaviour::OnHide();
}

void ARateAppController::OnDeclineClicked() {
    StopDeclining();
}

void ARateAppController::StopDeclining() {
    for (const Ref<Button>& button : DeclineButtons_)
        if (button) button->OnClick().Remove(Bind<&ARateAppController::OnDeclineClicked>(this));
}

} // namespace Qorv
