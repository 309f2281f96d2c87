/*
 * Turns the control expression into an action that asks the ads service for its offer wall, and
 * puts the service's state into words for the player when the wall does not open.
 */
#include "framework/ads/OpenOfferWallControlExpression.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Empty if nothing stands in the way. Readiness is asked first, so a wall that is both not ready
// and turned off is told as "Currently unavailable".
std::optional<std::string> ObstacleOf(const IAds& ads) {
    if (!ads.IsOfferWallReady()) return "Currently unavailable";
    if (ads.IsOfferWallTurnedOff()) return "Disabled";
    return {};
}

} // namespace

REGISTER_TYPE(OpenOfferWallControlExpressionsHandler);

bool OpenOfferWallControlExpressionAction::InvokeAction() {
    const auto ads = AGame::Service<IAds>();
    if (!ads) return false;
    if (const auto obstacle = ObstacleOf(*ads)) Device::ShowToast(*obstacle, ToastLength::Short);
    if (ads->ShowOfferWallIfReady("ControlExpression")) return false;
    Debug::LogError("[Offer wall button] Failed to show on Click");
    Device::ShowToast(ObstacleOf(*ads).value_or("Unavailable"), ToastLength::Short);
    return false;
}

Ref<AControlExpressionAction> OpenOfferWallControlExpressionsHandler::GetAction(std::string_view expression) const {
    return CanHandleExpressions(expression) ? New<OpenOfferWallControlExpressionAction>() : nullptr;
}

} // namespace Qorv
