/*
 * Forwards the revenue of paid adverts to the attribution service. OnStart asks for the adverts
 * service, and OnAdsReady subscribes when it is handed over, so this component may start first.
 * The two rewarded signals also bring a location, which OnRewardedRevenue drops, so all four
 * signals end in OnRevenue. There the amount is checked, copied into one record with the advert's
 * details, and sent.
 */
#include "framework/tracking/attribution/SingularAdTracking.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/tracking/attribution/IAttributionService.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_SUBTYPE(SingularAdTracking, Component);

void SingularAdTracking::OnStart() {
    AGame::OnServiceWeak<IAds>(Bind<&SingularAdTracking::OnAdsReady>(this));
}

void SingularAdTracking::OnAdsReady(Ref<IAds> ads) {
    const auto onRewarded = Bind<&SingularAdTracking::OnRewardedRevenue>(this);
    const auto onOther = Bind<&SingularAdTracking::OnRevenue>(this);
    ads->OnRewardedVideoRevenuePaidSignal().AddListener(onRewarded);
    ads->OnRewardedInterstitialRevenuePaidSignal().AddListener(onRewarded);
    ads->OnInterstitialRevenuePaidSignal().AddListener(onOther);
    ads->OnBannerRevenuePaidSignal().AddListener(onOther);
}

void SingularAdTracking::OnRevenue(const Ref<IAdInfo>& ad) {
    // Put as a negation so that NaN, which fails every comparison, is turned away together with
    // zero and negative amounts.
    if (!(ad->Revenue() > 0))
        return Debug::LogError("Failed to parse valid revenue value from ad info or revenue is not greater than 0");
    IAttributionService::AdRevenue revenue{.adPlatform = "Applovin",
                                           .currency = "USD",
                                           .revenue = ad->Revenue(),
                                           .precision = ad->RevenuePrecision(),
                                           .adType = ad->AdFormat(),
                                           .placementId = ad->CreativeIdentifier(),
                                           .placementName = ad->Placement(),
                                           .adUnitId = ad->AdUnitIdentifier(),
                                           .adUnitName = ad->NetworkPlacement(),
                                           .networkName = ad->NetworkName(),
                                           .attributes = {}};
    // A negative duration leaves the attribute out altogether, while zero is still sent.
    if (ad->AdDuration() >= 0) revenue.attributes[AD_DURATION_PARAM] = ad->GetCurrentAdDuration();
    // Without an attribution service the revenue is dropped and not kept for later.
    if (const auto service = AGame::Service<IAttributionService>()) service->SendAdRevenue(revenue);
}

} // namespace Qorv
