/*
 * Turns the player's two answers into signals. A decline dispatches at once, while a confirmation
 * dispatches only when the rate flow calls back, and that flow is given no star count.
 */
#include "framework/rating/view/RateAppSimpleController.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/rating/IRateAppManager.h"

namespace Qorv {

REGISTER_SUBTYPE(RateAppSimpleController, ARateAppController);

void RateAppSimpleController::OnDeclineClicked() {
    ARateAppController::OnDeclineClicked();
    ratingPostponed_.Dispatch();
}

void RateAppSimpleController::OnRateClicked() {
    AGame::Service<IRateAppManager>()->CompleteRateFlow(
        std::nullopt, Bind(this, [](RateAppSimpleController& self) { self.ratingCompleted_.Dispatch(); }));
}

} // namespace Qorv
