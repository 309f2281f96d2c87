/*
 * Turns what adapters report into the service's own signals, and asks the subclass afresh for
 * readiness instead of passing the reported value on. An advert that appears has its ad info told
 * so; when it goes away the crash keys are cleared and its duration is updated, and only then do
 * listeners hear of it. SetAdsContext and SetCurrentAdInfo write the two crash keys, and
 * ForgetShownAd puts both back to their empty state.
 */
#include "framework/ads/managers/AAdsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/analytics/AdsAnalyticsModule.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"

namespace Qorv {

// Repeats the enumerators of AdsContext, so a new kind of advert has to be added in both places.
REGISTER_ENUM(AdsContext, None, RewardedVideo, RewardedInterstitial, Interstitial, OfferWall);
REGISTER_ENUM(BannerPosition, None, All, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center);
REGISTER_ENUM(BannerSize, Undefined, Small, Normal, Large, Smart);

void AAdsManager::Describe(TypeBuilder<AAdsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IAds>();
    type.Requires<AdsAnalyticsModule>();
}

void AAdsManager::UpdateRewardedVideoAvailability() {
    OnRewardedVideoAvailabilityChangeSignal().Dispatch(IsRewardedVideoReady());
}

void AAdsManager::UpdateRewardedInterstitialAvailability() {
    OnRewardedInterstitialAvailabilityChangeSignal().Dispatch(IsRewardedInterstitialReady());
}

// Serves changes that no adapter reports, such as a new rule about removed adverts. Six formats
// send their present readiness whether or not it has changed; the Handle… hooks do not run, and
// banners send nothing.
void AAdsManager::ForceAdsAvailabilityUpdate() {
    OnAppOpenLoadedSignal().Dispatch(IsAppOpenReady());
    OnInterstitialLoadedSignal().Dispatch(IsInterstitialReady());
    OnOfferWallLoadedChangeSignal().Dispatch(IsOfferWallReady());
    OnPopupLoadedSignal().Dispatch(IsPopupReady());
    UpdateRewardedInterstitialAvailability();
    UpdateRewardedVideoAvailability();
}

void AAdsManager::SetAdsContext(AdsContext context) {
    adsContextChanged_.Dispatch(context);
    UniversalCrashAnalytics::SetCustomKey(ADS_CONTEXT_CRASHLYTICS_KEY, Engine::ToString(context));
}

void AAdsManager::SetCurrentAdInfo(AdInfoRef adInfo) {
    // Joins unit and network with a colon, as in "unit1:NetA". A null ad info writes "None", so a
    // later crash is not tied to an advert that has gone.
    UniversalCrashAnalytics::SetCustomKey(ADS_INFO_CRASHLYTICS_KEY,
                                          adInfo ? adInfo->AdUnitIdentifier() + ":" + adInfo->NetworkName() : "None");
}

void AAdsManager::OnRewardedVideoAvailabilityChange(bool) {
    // The hook gets the same value as the signal and runs first, so a subclass can settle its own
    // state before listeners act.
    const bool available = IsRewardedVideoReady();
    HandleRewardedVideoAvailabilityChange(available);
    OnRewardedVideoAvailabilityChangeSignal().Dispatch(available);
}

void AAdsManager::OnRewardedVideoCompleted(const std::string& locationID, AdInfoRef adInfo) {
    // Updated before the dispatch, so listeners read a current duration. The ad info must not be
    // null.
    adInfo->UpdateAdDuration();
    OnRewardedVideoCompletedSignal().Dispatch(locationID, adInfo);
}

void AAdsManager::OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) {
    RecordVisibility(*adInfo, visible);
    OnRewardedVideoVisibleChangeSignal().Dispatch(locationID, adInfo, visible);
}

void AAdsManager::OnRewardedInterstitialAvailabilityChange(bool) {
    const bool available = IsRewardedInterstitialReady();
    HandleRewardedInterstitialAvailabilityChange(available);
    OnRewardedInterstitialAvailabilityChangeSignal().Dispatch(available);
}

void AAdsManager::OnRewardedInterstitialCompleted(const std::string& locationID, AdInfoRef adInfo) {
    adInfo->UpdateAdDuration();
    OnRewardedInterstitialCompletedSignal().Dispatch(locationID, adInfo);
}

void AAdsManager::OnRewardedInterstitialVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) {
    RecordVisibility(*adInfo, visible);
    OnRewardedInterstitialVisibleChangeSignal().Dispatch(locationID, adInfo, visible);
}

void AAdsManager::OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo) {
    RecordVisibility(*adInfo, visible);
    OnInterstitialVisibleChangeSignal().Dispatch(visible, adInfo);
}

void AAdsManager::OnOfferWallVisibleChange(bool visible) {
    // An offer wall comes without ad info, so nothing is timed and only the crash keys are
    // cleared.
    if (!visible) ForgetShownAd();
    OnOfferWallVisibleChangeSignal().Dispatch(visible);
}

// Callers run this before they dispatch. A listener may show the next advert as soon as it hears
// that this one has closed, and clearing afterwards would wipe the context and ad info of the new
// one.
void AAdsManager::RecordVisibility(IAdInfo& adInfo, bool visible) {
    if (visible) return adInfo.OnAdShow();
    ForgetShownAd();
    adInfo.UpdateAdDuration();
}

void AAdsManager::ForgetShownAd() {
    SetAdsContext(AdsContext::None);
    SetCurrentAdInfo(nullptr);
}

} // namespace Qorv
