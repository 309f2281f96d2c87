/*
 * Looks the network up among the game's services on each call, and registers the error codes'
 * names, such as NoFill.
 */
#include "framework/ads/mediation/IMediationNetwork.h"

#include "engine/reflection/Enum.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_ENUM(MediationErrorCode, Unspecified, NoFill, AdNotReady, AdDisplayFailed);

IMediationNetwork& MediationNetwork() {
    if (const Ref<IMediationNetwork> network = AGame::Service<IMediationNetwork>()) return *network;
    throw InvalidOperationException("No mediation network is registered.");
}

} // namespace Qorv
