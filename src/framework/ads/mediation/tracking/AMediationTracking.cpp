/*
 * Hooks analytics handlers onto the interstitial, rewarded and banner formats of the mediation
 * network. Load lets the subclass choose its listeners, whose callbacks end in the subclass's
 * Track, and Track can fill its event with AddParameters.
 */
#include "framework/ads/mediation/tracking/AMediationTracking.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/AnalyticsEvent.h"

#include <array>

namespace Qorv {
namespace {

std::array<IMediatedFormat*, 3> TrackedFormats() {
    IMediationNetwork& network = MediationNetwork();
    return {&network.Interstitial(), &network.Rewarded(), &network.Banner()};
}

} // namespace

void AMediationTracking::Describe(TypeBuilder<AMediationTracking>& type) {
    type.Base<Component>();
    type.Implements<ILoadable>();
    type.Implements<IDependencyOwner>();
}

Task<> AMediationTracking::Load(Action<float>) {
    // Registering comes before the wait, so callbacks during that first frame are heard.
    RegisterImpressionListener();
    co_await Wait::NextFrame();
}

void AMediationTracking::ListenToRevenue() {
    for (IMediatedFormat* format : TrackedFormats())
        listeners_.Add(format->OnRevenuePaid, Bind<&AMediationTracking::OnAdRevenuePaid>(this));
}

void AMediationTracking::ListenToClicks() {
    for (IMediatedFormat* format : TrackedFormats())
        listeners_.Add(format->OnClicked, Bind<&AMediationTracking::OnAdvertisementClicked>(this));
}

// The advert's revenue is sent as the event's value in US dollars, for clicks as well as
// impressions.
void AMediationTracking::AddParameters(AnalyticsEvent& event, const MediatedAd& ad) {
    event.Param("ad_platform", "applovinMax")
        .Param("ad_source", ad.NetworkName)
        .Param("ad_unit_name", ad.AdUnitIdentifier)
        .Param("ad_format", ad.AdFormat)
        .Param("currency", "USD")
        .Param("value", ad.Revenue);
}

} // namespace Qorv
