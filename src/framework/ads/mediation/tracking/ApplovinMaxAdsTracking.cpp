/*
 * Chooses which callbacks of mediated adverts are logged as conversion events. Revenue is tracked
 * in every case, clicks and views according to two reflected flags.
 */
#include "framework/ads/mediation/tracking/ApplovinMaxAdsTracking.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxAdsTracking);

void ApplovinMaxAdsTracking::Describe(TypeBuilder<ApplovinMaxAdsTracking>& type) {
    type.Base<AMediationTracking>();
    type.Field("TrackAdViews", &ApplovinMaxAdsTracking::TrackAdViews_);
    type.Field("TrackAdClicks", &ApplovinMaxAdsTracking::TrackAdClicks_);
}

void ApplovinMaxAdsTracking::RegisterImpressionListener() {
    ListenToRevenue();
    // The flags are read only here, so a change after loading has no effect until the listeners
    // are registered again.
    if (TrackAdClicks_) ListenToClicks();
    if (TrackAdViews_) ListenToViews();
}

void ApplovinMaxAdsTracking::ListenToViews() {
    // Views cover the two full-screen formats, and banners are left out.
    for (IMediatedFullScreen* format : {&MediationNetwork().Interstitial(), &MediationNetwork().Rewarded()})
        listeners_.Add(format->OnDisplayed, Bind<&ApplovinMaxAdsTracking::OnAdvertisementDisplayed>(this));
}

void ApplovinMaxAdsTracking::Track(const char* eventName, const Ref<MediatedAd>& ad) {
    const auto analytics = AGame::Service<IAnalytics>();
    if (ad && analytics) AddParameters(analytics->LogConversionEvent(eventName), *ad);
}

} // namespace Qorv
