/*
 * Logs advert revenue, views, clicks and completed videos as events built from the names below.
 * Rewarded videos, rewarded interstitials and plain interstitials have separate handlers, because
 * their signals bring different arguments: an interstitial's has no location. Revenue and view
 * events are off unless the settings ask for them, while completed videos are logged even without
 * those flags. Repeated failures of one location are held back by a cooldown that lives as long as
 * the module.
 */
#pragma once
// Stands beside every ads service, and turns its signals into analytics events and user properties. It only reads its
// two counters: the game's ads service counts, before it tells of the advert.

#include "framework/ads/AdInfo.h"
#include "framework/ads/analytics/VideoAdNotAvailableTrackingCooldownHelper.h"
#include "framework/analytics/AAnalyticsModule.h"

namespace Qorv {

class IAds;
class PersistentIntVariable;

class AdsAnalyticsModule : public AAnalyticsModule {
public:
    using AdInfoRef = const Ref<IAdInfo>&;

    // These texts reach the analytics as they stand, and the tests compare them literally.
    static constexpr const char* EVENT_AD_IMPRESSION = "ad_impression";
    static constexpr const char* EVENT_AD_VIEW = "ad_view";
    static constexpr const char* EVENT_AD_CLICK = "ad_click";
    static constexpr const char* EVENT_REW_VIDEO_AD_WATCH = "video_ad_watched";
    static constexpr const char* EVENT_VIDEO_AD_NOT_AVAILABLE = "video_ad_not_available";

    static constexpr const char* USER_PROP_REW_ADS_WATCHED = "ad_rew_watched";
    static constexpr const char* USER_PROP_INTER_ADS_WATCHED = "ad_inter_watched";

    static constexpr const char* PARAMETER_AD_PLATFORM = "ad_platform";
    static constexpr const char* PARAMETER_AD_SOURCE = "ad_source";
    static constexpr const char* PARAMETER_AD_UNIT_NAME = "ad_unit_name";
    static constexpr const char* PARAMETER_AD_FORMAT = "ad_format";
    static constexpr const char* PARAMETER_CURRENCY = "currency";
    static constexpr const char* PARAMETER_VALUE = "value";
    static constexpr const char* PARAMETER_AD_DURATION = "ad_duration";
    static constexpr const char* PARAMETER_AD_NETWORK = "ad_network";
    static constexpr const char* PARAMETER_AD_UNIT_ID = "ad_unit_id";
    static constexpr const char* PARAMETER_AD_CREATIVE_ID = "ad_creative_id";
    static constexpr const char* PARAMETER_REWARDED_AD_OPTIMIZATION = "ad_optimization";

    static void Describe(TypeBuilder<AdsAnalyticsModule>& type);

    // Puts the count into the event's name: 5 gives user_ads_watched_5.
    static std::string EventAdsWatched(int count);
    // The result is the value of ad_optimization, such as no_opt for a plain video or int_rev for
    // an advert served by a rewarded interstitial.
    static std::string EncodeRewardedAdOptimizationType(RewardedAdOptimizationType type);

    // Each logs a conversion, or nothing without an ad info. An interstitial has no location.
    void OnAdRevenuePaid(AdInfoRef adInfo, const std::string& locationID);
    void OnAdvertisementDisplayed(AdInfoRef adInfo, const std::string& locationID);
    void OnAdvertisementClicked(AdInfoRef adInfo, const std::string& locationID);

protected:
    void RegisterListeners() override;

private:
    // Views are logged without ad_duration. Impressions and clicks carry it.
    enum class Duration { Told, LeftOut };

    void ListenTo(Ref<IAds> ads);
    void ListenToRevenue(IAds& ads);
    void ListenToViews(IAds& ads);

    void OnRewardedVideoResult(const std::string& locationID, AdInfoRef adInfo);
    // An interstitial changes visibility twice, on opening and on closing, but its count must be
    // sent once.
    void OnInterstitialVisibilityChange(bool visible, AdInfoRef adInfo);
    void OnInterstitialClosed();
    void OnRewardedVideoFailed(const std::string& locationID, AdInfoRef adInfo);

    // These take the location first, as the signals send it, whereas the public methods take the
    // ad info first.
    void OnRewardedVideoRevenuePaid(const std::string& locationID, AdInfoRef adInfo);
    void OnRewardedInterstitialRevenuePaid(const std::string& locationID, AdInfoRef adInfo);
    void OnInterstitialRevenuePaid(AdInfoRef adInfo);
    void OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible);
    void OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo);

    void LogRevenueEvent(const char* eventName, AdInfoRef adInfo, const std::string& locationID, Duration duration);
    // Joins screen and location with an underscore: Menu and food give Menu_food. An interstitial
    // on that screen gives Menu, and food without a screen gives _food.
    std::string GetContextParamValue(const std::string& locationID) const;
    static void AddOptimization(AnalyticsEvent& event, const IAdInfo& adInfo);

    // The numbers of watched videos that are worth a conversion of their own.
    std::vector<int> AdsWatchedEligibleValues_ = {3, 5, 10, 20, 30};
    // With both off, a revenue signal or an opened video logs nothing.
    bool TrackAdImpressions_ = false;
    bool TrackAdViews_ = false;
    // If this one isn't assigned, a completed video logs an error and sends no event at all.
    Ref<PersistentIntVariable> RewardedAdsWatched_;
    Ref<PersistentIntVariable> InterstitialAdsWatched_;

    VideoAdNotAvailableTrackingCooldownHelper videoAdNotAvailableTrackingCooldownHelper_;
};

} // namespace Qorv
