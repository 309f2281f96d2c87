#pragma once
// Logs the revenue and clicks of mediated adverts as ordinary events, on the main thread whichever one reports them.

#include "framework/ads/mediation/tracking/AMediationTracking.h"

namespace Qorv {

class ApplovinMaxAppsflyerAdvertisementTracking : public AMediationTracking {
public:
    void RegisterImpressionListener() override;

    using AMediationTracking::OnAdvertisementClicked;
    void OnAdvertisementClicked(const Ref<MediatedAd>& ad) { OnAdvertisementClicked({}, ad); }

protected:
    void Track(const char* eventName, const Ref<MediatedAd>& ad) override;
};

} // namespace Qorv
