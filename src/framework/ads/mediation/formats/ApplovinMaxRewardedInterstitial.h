#pragma once
// Shows the interstitial format's advert for a reward; every close counts as a completed watch. That format does the
// loading, and is deaf to the advert for as long as this one shows it.

#include "framework/ads/mediation/formats/AFullScreenFormat.h"

namespace Qorv {

class ApplovinMaxInterstitialAds;

class ApplovinMaxRewardedInterstitial : public AFullScreenFormat, public virtual IRewardedInterstitialAds {
public:
    static void Describe(TypeBuilder<ApplovinMaxRewardedInterstitial>& type);

    void Initialize() override;
    void Load(const AdUnit& = {}) override { Load_Internal(); }
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return TryGetLoadedAdInfo(adInfo); }
    bool ShowIfReady(const std::string& uniqueLocationID, const AdUnit& = {}) override;

    virtual void PauseNonLoadEvents();
    virtual void UnPauseNonLoadEvents();

protected:
    bool IsLoaded_Internal() const override;
    void RegisterEvents() override;

    virtual void Load_Internal();
    virtual void ShowInterstitial_Internal() { MediationNetwork().Interstitial().Show(ADUnitId()); }
    virtual void OnInterstitialLoadedEvent(Unit, Ad ad);
    virtual void OnInterstitialLoadFailedEvent(Unit, const MediationError& error);
    virtual void OnInterstitialDisplayedEvent(Unit, Ad) { SetVisible(true); }
    virtual void OnInterstitialAdFailedToDisplayEvent(Unit, const MediationError& error, Ad ad);
    virtual void OnInterstitialAdRevenuePaidEvent(Unit, Ad ad);

private:
    void OnHidden(Unit, Ad ad);
    void HandEventsBack();
    void SetVisible(bool isVisible);
    std::string Location() const { return watchingVideo_.value_or(""); }

    Ref<ApplovinMaxInterstitialAds> ApplovinMaxInterstitialAds_;

    bool dispatchVisibleChangeSignal_ = true;
    std::optional<std::string> watchingVideo_;
};

} // namespace Qorv
