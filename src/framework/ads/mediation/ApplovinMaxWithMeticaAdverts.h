#pragma once
// The adapter and its formats for a build with a layer that optimises revenue. This build has none, so they behave as
// their bases do.

#include "framework/ads/mediation/ApplovinMaxAdverts.h"
#include "framework/ads/mediation/formats/ApplovinMaxInterstitialAds.h"
#include "framework/ads/mediation/formats/ApplovinMaxRewardedInterstitial.h"
#include "framework/ads/mediation/formats/ApplovinMaxRewardedVideoAds.h"

namespace Qorv {

class ApplovinMaxWithMeticaAdverts : public ApplovinMaxAdverts {
public:
    void Initialize() override;
};

class ApplovinMaxWithMeticaInterstitialAds : public ApplovinMaxInterstitialAds {};
class ApplovinMaxWithMeticaRewardedInterstitial : public ApplovinMaxRewardedInterstitial {};
class ApplovinMaxWithMeticaRewardedVideoAds : public ApplovinMaxRewardedVideoAds {};

} // namespace Qorv
