/*
 * Looks for the Tapjoy network in the ads service and asks its wall to show a message variant; if
 * the service, the network or a wall of that type is absent, the task just ends.
 */
#include "game/shop/adverts/offerwall/ShowOfferWallMessageTask.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/ads/offerwall/TapjoyAdverts.h"
#include "framework/ads/offerwall/TapjoyOfferWallAds.h"
#include "framework/core/game/AGame.h"

namespace Entities {

REGISTER_TYPE(ShowOfferWallMessageTask);

Task<> ShowOfferWallMessageTask::Execute(CancellationToken) {
    const auto ads = AGame::Service<IAds>();
    Ref<TapjoyAdverts> network;
    if (!ads || !ads->TryGetAdvertImplementation(network)) co_return;
    if (const auto wall = network->OfferWall().As<TapjoyOfferWallAds>()) wall->ShowMessageVariantIfReady({});
}

} // namespace Entities
