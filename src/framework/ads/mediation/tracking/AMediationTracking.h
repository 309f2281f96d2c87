#pragma once
// The base of the components that turn the mediation network's callbacks into analytics events. They listen to the
// network itself, beside the adapter, from their load on. App-open adverts are not tracked.

#include "framework/ads/mediation/IMediationNetwork.h"
#include "framework/ads/mediation/MediationListeners.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

class AnalyticsEvent;

class AMediationTracking : public Component, public virtual ILoadable, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<AMediationTracking>& type);

    TypeSet GetDependencies() const override { return {}; }
    Task<> Load(Action<float> progress) override;

    virtual void RegisterImpressionListener() = 0;
    void UnregisterImpressionListener() { listeners_.RemoveAll(); }

    void OnAdRevenuePaid(const std::string&, const Ref<MediatedAd>& ad) { Track("ad_impression", ad); }
    void OnAdvertisementClicked(const std::string&, const Ref<MediatedAd>& ad) { Track("ad_click", ad); }

protected:
    // An event without an advert or without the analytics service is dropped.
    virtual void Track(const char* eventName, const Ref<MediatedAd>& ad) = 0;
    static void AddParameters(AnalyticsEvent& event, const MediatedAd& ad);

    void ListenToRevenue();
    void ListenToClicks();

    MediationListeners listeners_;
};

} // namespace Qorv
