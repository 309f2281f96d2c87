#pragma once
// Logs the revenue, clicks and views of mediated adverts as conversions, which reach the attribution service too.

#include "framework/ads/mediation/tracking/AMediationTracking.h"

namespace Qorv {

class ApplovinMaxAdsTracking : public AMediationTracking {
public:
    static void Describe(TypeBuilder<ApplovinMaxAdsTracking>& type);

    void RegisterImpressionListener() override;
    void OnAdvertisementDisplayed(const std::string&, const Ref<MediatedAd>& ad) { Track("ad_view", ad); }

protected:
    void Track(const char* eventName, const Ref<MediatedAd>& ad) override;

private:
    void ListenToViews();

    bool TrackAdViews_ = true;
    bool TrackAdClicks_ = true;
};

} // namespace Qorv
