#pragma once
// The root of every ads service. It relays what the adapters report to the service's own signals, times each advert,
// and notes for crash reports which one is on screen.

#include "framework/ads/IAds.h"
#include "framework/core/services/AService.h"

namespace Qorv {

// The kind of advert that fills the screen.
enum class AdsContext { None, RewardedVideo, RewardedInterstitial, Interstitial, OfferWall };

class AAdsManager : public ALoadableServiceManager<IAds>, public virtual IAds {
public:
    static constexpr const char* ADS_CONTEXT_CRASHLYTICS_KEY = "AdContext";
    static constexpr const char* ADS_INFO_CRASHLYTICS_KEY = "AdInfo";

    static void Describe(TypeBuilder<AAdsManager>& type);

    bool IsRewardedVideoTurnedOff() const override { return false; }
    virtual bool IsRewardedInterstitialTurnedOff() const { return false; }
    bool IsOfferWallTurnedOff() const override { return false; }

    virtual bool PreloadBanner(BannerPosition position, BannerSize size) = 0;
    virtual void DestroyBanner() = 0;

    void UpdateRewardedVideoAvailability() override;
    void UpdateRewardedInterstitialAvailability();
    void ForceAdsAvailabilityUpdate() override;

    Signal<AdsContext>& AdsContextChangedSignal() { return adsContextChanged_; }
    Signal<bool>& OnBannerVisibilityChangeSignal() { return bannerVisibility_; }

protected:
    using AdInfoRef = const Ref<IAdInfo>&;

    void SetAdsContext(AdsContext context);
    void SetCurrentAdInfo(AdInfoRef adInfo);

    // The relays. Those of readiness drop the adapter's value, since another adapter may be ready, or a rule forbid it.
    void OnRewardedVideoAvailabilityChange(bool);
    virtual void HandleRewardedVideoAvailabilityChange(bool available) {}
    virtual void OnRewardedVideoCompleted(const std::string& locationID, AdInfoRef adInfo);
    virtual void OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible);

    void OnRewardedInterstitialAvailabilityChange(bool);
    virtual void HandleRewardedInterstitialAvailabilityChange(bool available) {}
    virtual void OnRewardedInterstitialCompleted(const std::string& locationID, AdInfoRef adInfo);
    virtual void OnRewardedInterstitialVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible);

    void OnInterstitialLoaded(bool) { OnInterstitialLoadedSignal().Dispatch(IsInterstitialReady()); }
    virtual void OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo);

    void OnOfferWallLoadedChange(bool) { OnOfferWallLoadedChangeSignal().Dispatch(IsOfferWallReady()); }
    virtual void OnOfferWallVisibleChange(bool visible);

    void OnAppOpenLoaded(bool) { OnAppOpenLoadedSignal().Dispatch(IsAppOpenReady()); }
    virtual void OnAppOpenVisibleChange(bool visible) { OnAppOpenVisibleChangeSignal().Dispatch(visible); }

    void OnPopupLoaded(bool) { OnPopupLoadedSignal().Dispatch(IsPopupReady()); }

private:
    void RecordVisibility(IAdInfo& adInfo, bool visible);
    void ForgetShownAd();

    Signal<AdsContext> adsContextChanged_;
    Signal<bool> bannerVisibility_;
};

} // namespace Qorv
