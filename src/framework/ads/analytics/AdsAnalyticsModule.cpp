/*
 * Turns the signals of the ads service into analytics events and user properties. ListenTo
 * connects the handlers: results, failures and closed interstitials are followed in any case,
 * revenue and views only if their flags are set. The revenue and view handlers differ in what
 * their signals carry, and meet in LogRevenueEvent, which builds one common set of parameters. The
 * counts of watched adverts come from variables that are only read here.
 */
#include "framework/ads/analytics/AdsAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AdsAnalyticsModule);

void AdsAnalyticsModule::Describe(TypeBuilder<AdsAnalyticsModule>& type) {
    using Self = AdsAnalyticsModule;
    type.Base<AAnalyticsModule>();
    type.Field("AdsWatchedEligibleValues", &Self::AdsWatchedEligibleValues_);
    type.Field("TrackAdImpressions", &Self::TrackAdImpressions_);
    type.Field("TrackAdViews", &Self::TrackAdViews_);
    type.Field("RewardedAdsWatched", &Self::RewardedAdsWatched_);
    type.Field("InterstitialAdsWatched", &Self::InterstitialAdsWatched_);
}

void AdsAnalyticsModule::RegisterListeners() {
    AGame::OnServiceWeak<IAds>(Bind<&AdsAnalyticsModule::ListenTo>(this));
}

void AdsAnalyticsModule::ListenTo(Ref<IAds> ads) {
    using Self = AdsAnalyticsModule;
    RegisterSignalListener(ads->OnRewardedVideoCompletedSignal(), Bind<&Self::OnRewardedVideoResult>(this));
    // With views tracked, this signal has two listeners: this one acts when the interstitial
    // disappears, the one in ListenToViews when it appears.
    RegisterSignalListener(ads->OnInterstitialVisibleChangeSignal(), Bind<&Self::OnInterstitialVisibilityChange>(this));
    RegisterSignalListener(ads->OnRewardedVideoFailedToDisplaySignal(), Bind<&Self::OnRewardedVideoFailed>(this));
    // The flags are read once, at this point. Changing them afterwards neither adds nor removes a
    // listener.
    if (TrackAdImpressions_) ListenToRevenue(*ads);
    if (TrackAdViews_) ListenToViews(*ads);
}

void AdsAnalyticsModule::ListenToRevenue(IAds& ads) {
    using Self = AdsAnalyticsModule;
    RegisterSignalListener(ads.OnRewardedVideoRevenuePaidSignal(), Bind<&Self::OnRewardedVideoRevenuePaid>(this));
    RegisterSignalListener(ads.OnRewardedInterstitialRevenuePaidSignal(),
                           Bind<&Self::OnRewardedInterstitialRevenuePaid>(this));
    RegisterSignalListener(ads.OnInterstitialRevenuePaidSignal(), Bind<&Self::OnInterstitialRevenuePaid>(this));
}

// Rewarded interstitials are left out: the service that serves them also reports them as videos.
void AdsAnalyticsModule::ListenToViews(IAds& ads) {
    using Self = AdsAnalyticsModule;
    RegisterSignalListener(ads.OnRewardedVideoVisibleChangeSignal(), Bind<&Self::OnRewardedVideoVisibleChange>(this));
    RegisterSignalListener(ads.OnInterstitialVisibleChangeSignal(), Bind<&Self::OnInterstitialVisibleChange>(this));
}

void AdsAnalyticsModule::OnRewardedVideoResult(const std::string& locationID, AdInfoRef adInfo) {
    // Without the variable the whole report is dropped, the watch event included, and not just the
    // user property.
    if (!RewardedAdsWatched_) return Debug::LogError("RewardedAdsWatched variable is not assigned.");
    // The count is taken as it stands, so it includes this video only if it was raised before this
    // listener runs.
    const int watched = RewardedAdsWatched_->GetValue();
    Analytics()->SetUserProperty(USER_PROP_REW_ADS_WATCHED, std::to_string(watched));

    // Held by reference, because AddOptimization may put one more parameter on the same event.
    AnalyticsEvent& event = LogEvent(EVENT_REW_VIDEO_AD_WATCH)
                                .Param("context", GetContextParamValue(locationID))
                                .Param(PARAMETER_AD_DURATION, adInfo->AdDuration())
                                .Param(PARAMETER_AD_NETWORK, adInfo->NetworkName())
                                .Param(PARAMETER_AD_UNIT_ID, adInfo->AdUnitIdentifier())
                                .Param(PARAMETER_AD_CREATIVE_ID, adInfo->CreativeIdentifier());
    AddOptimization(event, *adInfo);
    // A milestone is logged only on an exact match: with the values 5 and 10, the fifth video logs
    // "user_ads_watched_5" and the sixth nothing. A value listed twice still logs one event, and
    // an empty list none.
    if (std::ranges::count(AdsWatchedEligibleValues_, watched) > 0) LogConversionEvent(EventAdsWatched(watched));
}

std::string AdsAnalyticsModule::EventAdsWatched(int count) {
    return Format("user_ads_watched_{0}", count);
}

// The signal tells of both changes. Only the disappearance updates the property, so one showing is
// not handled twice.
void AdsAnalyticsModule::OnInterstitialVisibilityChange(bool visible, AdInfoRef) {
    if (!visible) OnInterstitialClosed();
}

void AdsAnalyticsModule::OnInterstitialClosed() {
    if (!InterstitialAdsWatched_) return Debug::LogError("InterstitialAdsWatched variable is not assigned.");
    Analytics()->SetUserProperty(USER_PROP_INTER_ADS_WATCHED, std::to_string(InterstitialAdsWatched_->GetValue()));
}

// The helper is asked per location, so that it can hold back repeated failures of the same one.
// The context is the bare location here, without the screen class that the other events put before
// it.
void AdsAnalyticsModule::OnRewardedVideoFailed(const std::string& locationID, AdInfoRef) {
    if (videoAdNotAvailableTrackingCooldownHelper_.ShouldReport(locationID))
        LogEvent(EVENT_VIDEO_AD_NOT_AVAILABLE).Param("context", locationID);
}

void AdsAnalyticsModule::OnRewardedVideoRevenuePaid(const std::string& locationID, AdInfoRef adInfo) {
    OnAdRevenuePaid(adInfo, locationID);
}

void AdsAnalyticsModule::OnRewardedInterstitialRevenuePaid(const std::string& locationID, AdInfoRef adInfo) {
    OnAdRevenuePaid(adInfo, locationID);
}

// An interstitial's signal carries no location. The empty one makes the context the screen class
// alone.
void AdsAnalyticsModule::OnInterstitialRevenuePaid(AdInfoRef adInfo) {
    OnAdRevenuePaid(adInfo, {});
}

// Hiding raises the same signal, and would count each view a second time without this check.
void AdsAnalyticsModule::OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) {
    if (visible) OnAdvertisementDisplayed(adInfo, locationID);
}

void AdsAnalyticsModule::OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo) {
    if (visible) OnAdvertisementDisplayed(adInfo, {});
}

void AdsAnalyticsModule::OnAdRevenuePaid(AdInfoRef adInfo, const std::string& locationID) {
    LogRevenueEvent(EVENT_AD_IMPRESSION, adInfo, locationID, Duration::Told);
}

// The advert has only just appeared, so there is no meaningful duration to tell yet.
void AdsAnalyticsModule::OnAdvertisementDisplayed(AdInfoRef adInfo, const std::string& locationID) {
    LogRevenueEvent(EVENT_AD_VIEW, adInfo, locationID, Duration::LeftOut);
}

void AdsAnalyticsModule::OnAdvertisementClicked(AdInfoRef adInfo, const std::string& locationID) {
    LogRevenueEvent(EVENT_AD_CLICK, adInfo, locationID, Duration::Told);
}

void AdsAnalyticsModule::LogRevenueEvent(const char* eventName, AdInfoRef adInfo, const std::string& locationID,
                                         Duration duration) {
    // Has to come before the event is begun, since nearly all its parameters are read from the ad
    // info. Without one, nothing is logged.
    if (!adInfo) return;
    AnalyticsEvent& event = LogConversionEvent(eventName)
                                .Param("context", GetContextParamValue(locationID))
                                .Param(PARAMETER_AD_PLATFORM, "applovinMax")
                                .Param(PARAMETER_AD_SOURCE, adInfo->NetworkName())
                                .Param(PARAMETER_AD_UNIT_NAME, adInfo->AdUnitIdentifier())
                                .Param(PARAMETER_AD_FORMAT, adInfo->AdFormat())
                                .Param(PARAMETER_CURRENCY, "USD")
                                .Param(PARAMETER_VALUE, adInfo->Revenue());
    if (duration == Duration::Told) event.Param(PARAMETER_AD_DURATION, adInfo->GetCurrentAdDuration());
    AddOptimization(event, *adInfo);
}

// On the screen "Shop" the location "food" gives "Shop_food", and no location gives "Shop". Before
// any screen is known, "food" gives "_food", with the separator kept.
std::string AdsAnalyticsModule::GetContextParamValue(const std::string& locationID) const {
    const std::string screenClass = Analytics()->LastScreenClass().value_or("");
    return locationID.empty() ? screenClass : screenClass + "_" + locationID;
}

// An advert that carries no such data gets no parameter at all, which keeps it apart from one
// marked Undefined, sent as "undef".
void AdsAnalyticsModule::AddOptimization(AnalyticsEvent& event, const IAdInfo& adInfo) {
    if (RewardedAdOptimizationType type; adInfo.TryGetCustomData(type))
        event.Param(PARAMETER_REWARDED_AD_OPTIMIZATION, EncodeRewardedAdOptimizationType(type));
}

// These codes are what the analytics receive, so changing one separates new data from the data
// already gathered.
std::string AdsAnalyticsModule::EncodeRewardedAdOptimizationType(RewardedAdOptimizationType type) {
    using enum RewardedAdOptimizationType;
    // Without a default, a compiler can warn when a new enumerator has no case here. Until it gets
    // one, its value falls through to "unknown".
    switch (type) {
    case Undefined: return "undef";
    case NoOptimization: return "no_opt";
    case InterstitialPreference: return "int_pref";
    case InterstitialFallback: return "int_fb";
    case InterstitialBetterRevenue: return "int_rev";
    case VideoFallback: return "vid_fb";
    }
    return "unknown";
}

} // namespace Qorv
