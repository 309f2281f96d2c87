#pragma once
// An ads service that answers a request for a rewarded video with the loaded rewarded advert that pays most, which may
// be a rewarded interstitial. Players who have paid can be given those outright. How an advert was chosen is stamped
// into its info, for analytics.
//
// Once a format has run out, nothing is served for a while, so that both can load before they are compared again.

#include "framework/ads/managers/MultiSourceAdsManager.h"
#include "framework/ads/optimized/OptimizedAdManagerConfig.h"

namespace Qorv {

class MultiSourceECPMOptimizedAdsManager : public MultiSourceAdsManager {
public:
    using InterstitialsAsRewardedVideoMode = Qorv::InterstitialsAsRewardedVideoMode;

    static void Describe(TypeBuilder<MultiSourceECPMOptimizedAdsManager>& type);

    // These four are the config's. Without one they have its defaults, and setting them logs an error.
    bool UseRewardedInterstitialAsRewardedVideo() const;
    void UseRewardedInterstitialAsRewardedVideo(bool use);
    float WaitForRewardedVideoTimeout() const;
    void WaitForRewardedVideoTimeout(float seconds);
    float WaitForRewardedInterstitialTimeout() const;
    void WaitForRewardedInterstitialTimeout(float seconds);
    InterstitialsAsRewardedVideoMode ForceShowInterstitials() const;
    void ForceShowInterstitials(InterstitialsAsRewardedVideoMode mode);

    // Whether the player counts as one who has paid.
    bool PreferInterstitialAdsEnabled() const { return PreferInterstitialAdsEnabled_; }
    void PreferInterstitialAdsEnabled(bool enabled);

protected:
    void OnLoaded() override;

    bool IsLiveRewardedVideoReady() const override;
    bool IsLiveRewardedVideoVisible() const override;
    bool ShowLiveRewardedVideoIfReady(const std::string& placementID) override;
    bool ShowLiveRewardedInterstitialIfReady(const std::string& placementID) override;

    void HandleRewardedVideoAvailabilityChange(bool available) override;
    void HandleRewardedInterstitialAvailabilityChange(bool available) override;

private:
    // The best advert of those that it has been shown so far. Of two that pay the same, it keeps the earlier.
    struct Option {
        // True if the format has an advert, however much that pays.
        bool Consider(const Ref<IRewardedAds>& candidate);

        double revenue = std::numeric_limits<double>::lowest();
        Ref<IRewardedAds> format;
        Ref<IAdInfo> adInfo;
        RewardedAdOptimizationType stamp = RewardedAdOptimizationType::Undefined;
    };

    bool CheckHasConfig() const;
    InterstitialsAsRewardedVideoMode ActivePreference() const;
    bool IsWaiting() const { return videoWait_.IsRunning() || interstitialWait_.IsRunning(); }

    bool ShowPreferred(const std::string& placementID);
    bool ShowBestInterstitial(const std::string& placementID, RewardedAdOptimizationType stamp);
    bool ShowBestVideo(const std::string& placementID, RewardedAdOptimizationType stamp);
    bool TryGetOptimalRewardedAdOption(Option& best) const;
    bool Show(const Option& option, const std::string& placementID);

    void UpdateWait(RoutineHandle& wait, bool available, float timeout);
    Routine EndWaitAfter(float seconds, RoutineHandle* wait);

    Ref<OptimizedAdManagerConfig> OptimizedAdManagerConfig_;
    bool PreferInterstitialAdsEnabled_ = false;

    RoutineHandle videoWait_;
    RoutineHandle interstitialWait_;
};

} // namespace Qorv
