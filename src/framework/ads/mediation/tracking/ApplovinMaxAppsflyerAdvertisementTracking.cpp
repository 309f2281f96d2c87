#include "framework/ads/mediation/tracking/ApplovinMaxAppsflyerAdvertisementTracking.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxAppsflyerAdvertisementTracking);

void ApplovinMaxAppsflyerAdvertisementTracking::RegisterImpressionListener() {
    ListenToRevenue();
    ListenToClicks();
}

void ApplovinMaxAppsflyerAdvertisementTracking::Track(const char* eventName, const Ref<MediatedAd>& ad) {
    if (!ad) return;
    // The record is copied, because only the main thread may copy a reference.
    AGame::CallOnMainThread([eventName, record = *ad] {
        if (const auto analytics = AGame::Service<IAnalytics>()) AddParameters(analytics->LogEvent(eventName), record);
    });
}

} // namespace Qorv
