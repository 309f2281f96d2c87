/*
 * Registers the Metica types so that data can name them. Starting the adapter logs that the layer
 * isn't enabled and then takes the base's path.
 */
#include "framework/ads/mediation/ApplovinMaxWithMeticaAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxWithMeticaAdverts);
REGISTER_TYPE(ApplovinMaxWithMeticaInterstitialAds);
REGISTER_TYPE(ApplovinMaxWithMeticaRewardedInterstitial);
REGISTER_TYPE(ApplovinMaxWithMeticaRewardedVideoAds);

void ApplovinMaxWithMeticaAdverts::Initialize() {
    DebugLite::LogWarning("[ApplovinMaxWithMeticaAdverts] MeticaAds are not enabled, continuing with base "
                          "ApplovinMaxAdverts initialization");
    ApplovinMaxAdverts::Initialize();
}

} // namespace Qorv
