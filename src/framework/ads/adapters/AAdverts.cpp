/*
 * Finds the formats that stand beside an adapter on its object, and keeps them for the getters.
 */
#include "framework/ads/adapters/AAdverts.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AAdverts);

void AAdverts::Describe(TypeBuilder<AAdverts>& type) {
    type.Base<Component>();
    type.Field("SetDontDestroyOnLoad", &AAdverts::SetDontDestroyOnLoad_);
}

// The search runs only once: a format added later is not noticed, and one that is absent stays
// null.
void AAdverts::OnCreate() {
    banner_ = GetComponent<IBannerAds>();
    interstitial_ = GetComponent<IInterstitialAds>();
    popup_ = GetComponent<IPopupAds>();
    rewardedVideo_ = GetComponent<IRewardedVideoAds>();
    rewardedInterstitial_ = GetComponent<IRewardedInterstitialAds>();
    offerWall_ = GetComponent<IOfferWallAds>();
    appOpen_ = GetComponent<IAppOpenAds>();
    if (SetDontDestroyOnLoad_) Scene::KeepAcrossLoads(GetObject());
}

} // namespace Qorv
