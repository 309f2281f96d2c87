/*
 * Turns the service lookup into a reference, so that callers needn't check for a missing network
 * themselves.
 */
#include "framework/ads/second/ISecondAdNetwork.h"

#include "framework/core/game/AGame.h"

namespace Qorv {

ISecondAdNetwork& SecondAdNetwork() {
    if (const Ref<ISecondAdNetwork> network = AGame::Service<ISecondAdNetwork>()) return *network;
    throw InvalidOperationException("No second advert network is registered.");
}

} // namespace Qorv
