/*
 * Chooses which loaded rewarded advert answers a request for a rewarded video. A request takes one
 * of three routes: the preference for interstitials if one is active, else a comparison of all
 * adapters by revenue, else the base class's own video. Two waits, driven by the availability
 * handlers, hold back the comparison route but not the other two. Whatever alters readiness here,
 * a setter or the end of a wait, has to call UpdateRewardedVideoAvailability afterwards.
 */
#include "framework/ads/optimized/MultiSourceECPMOptimizedAdsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MultiSourceECPMOptimizedAdsManager);

// The field names are the keys that component data uses, as in "OptimizedAdManagerConfig":
// "test/optimized", so renaming one breaks existing data.
void MultiSourceECPMOptimizedAdsManager::Describe(TypeBuilder<MultiSourceECPMOptimizedAdsManager>& type) {
    using Self = MultiSourceECPMOptimizedAdsManager;
    type.Base<MultiSourceAdsManager>();
    type.Field("OptimizedAdManagerConfig", &Self::OptimizedAdManagerConfig_);
    type.Field("PreferInterstitialAdsEnabled", &Self::PreferInterstitialAdsEnabled_);
}

// A missing config counts as switched on, which matches the initial value of the config's own
// field.
bool MultiSourceECPMOptimizedAdsManager::UseRewardedInterstitialAsRewardedVideo() const {
    return !OptimizedAdManagerConfig_ || OptimizedAdManagerConfig_->UseRewardedInterstitialAsRewardedVideo();
}

void MultiSourceECPMOptimizedAdsManager::UseRewardedInterstitialAsRewardedVideo(bool use) {
    if (!CheckHasConfig()) return;
    OptimizedAdManagerConfig_->UseRewardedInterstitialAsRewardedVideo(use);
    // The switch decides whether a loaded interstitial counts as a ready video, so readiness is
    // worked out again.
    UpdateRewardedVideoAvailability();
}

float MultiSourceECPMOptimizedAdsManager::WaitForRewardedVideoTimeout() const {
    if (!OptimizedAdManagerConfig_) return OptimizedAdManagerConfig::DefaultVideoTimeout;
    return OptimizedAdManagerConfig_->WaitForRewardedVideoTimeout();
}

// A new value applies from the next wait on; one that is running keeps the seconds it was started
// with.
void MultiSourceECPMOptimizedAdsManager::WaitForRewardedVideoTimeout(float seconds) {
    if (CheckHasConfig()) OptimizedAdManagerConfig_->WaitForRewardedVideoTimeout(seconds);
}

float MultiSourceECPMOptimizedAdsManager::WaitForRewardedInterstitialTimeout() const {
    if (!OptimizedAdManagerConfig_) return OptimizedAdManagerConfig::DefaultInterstitialTimeout;
    return OptimizedAdManagerConfig_->WaitForRewardedInterstitialTimeout();
}

void MultiSourceECPMOptimizedAdsManager::WaitForRewardedInterstitialTimeout(float seconds) {
    if (CheckHasConfig()) OptimizedAdManagerConfig_->WaitForRewardedInterstitialTimeout(seconds);
}

InterstitialsAsRewardedVideoMode MultiSourceECPMOptimizedAdsManager::ForceShowInterstitials() const {
    if (!OptimizedAdManagerConfig_) return InterstitialsAsRewardedVideoMode::NotActive;
    return OptimizedAdManagerConfig_->ForceShowInterstitials();
}

void MultiSourceECPMOptimizedAdsManager::ForceShowInterstitials(InterstitialsAsRewardedVideoMode mode) {
    if (!CheckHasConfig()) return;
    OptimizedAdManagerConfig_->ForceShowInterstitials(mode);
    UpdateRewardedVideoAvailability();
}

// Only the setters come through here. The getters test the pointer themselves, so reading without
// a config logs nothing.
bool MultiSourceECPMOptimizedAdsManager::CheckHasConfig() const {
    if (!OptimizedAdManagerConfig_) Debug::LogError(Type::Of(*this).Name() + " OptimizedAdManagerConfig is null");
    return bool(OptimizedAdManagerConfig_);
}

void MultiSourceECPMOptimizedAdsManager::PreferInterstitialAdsEnabled(bool enabled) {
    PreferInterstitialAdsEnabled_ = enabled;
    UpdateRewardedVideoAvailability();
}

// Whoever has asked for a video waits for a video's signals, whichever format serves it.
void MultiSourceECPMOptimizedAdsManager::OnLoaded() {
    MultiSourceAdsManager::OnLoaded();
    Forward(OnRewardedInterstitialCompletedSignal(), OnRewardedVideoCompletedSignal());
    Forward(OnRewardedInterstitialVisibleChangeSignal(), OnRewardedVideoVisibleChangeSignal());
}

// Both the player's flag and the config's mode must be set. With the flag off, even
// OnlyInterstitial in the config comes out as NotActive.
InterstitialsAsRewardedVideoMode MultiSourceECPMOptimizedAdsManager::ActivePreference() const {
    return PreferInterstitialAdsEnabled_ ? ForceShowInterstitials() : InterstitialsAsRewardedVideoMode::NotActive;
}

// The branches follow the same order as those in ShowLiveRewardedVideoIfReady, so a change to one
// usually needs the same change in the other. An active preference skips the waits.
bool MultiSourceECPMOptimizedAdsManager::IsLiveRewardedVideoReady() const {
    using enum InterstitialsAsRewardedVideoMode;
    const bool hasVideo = MultiSourceAdsManager::IsLiveRewardedVideoReady();
    if (ActivePreference() != NotActive)
        return IsRewardedInterstitialReady() || (ActivePreference() == PreferInterstitial && hasVideo);
    if (!UseRewardedInterstitialAsRewardedVideo()) return hasVideo;
    // Either wait blocks both formats, so a loaded video is reported as not ready while only the
    // interstitial's wait runs.
    return !IsWaiting() && (hasVideo || IsLiveRewardedInterstitialReady());
}

// An interstitial may be serving a video request, so it counts as a visible video too.
bool MultiSourceECPMOptimizedAdsManager::IsLiveRewardedVideoVisible() const {
    return MultiSourceAdsManager::IsLiveRewardedVideoVisible() || IsLiveRewardedInterstitialVisible();
}

bool MultiSourceECPMOptimizedAdsManager::ShowLiveRewardedVideoIfReady(const std::string& placementID) {
    // The result is final: if nothing preferred can be shown, neither the comparison nor the base
    // class gets a turn.
    if (ActivePreference() != InterstitialsAsRewardedVideoMode::NotActive) return ShowPreferred(placementID);
    if (UseRewardedInterstitialAsRewardedVideo()) {
        // Returning here, not falling through, keeps the base class from serving a video during
        // the wait.
        if (IsWaiting()) return false;
        // If the best advert refuses to show, the request goes on to the base class, which may
        // still have a video.
        if (Option best; TryGetOptimalRewardedAdOption(best) && Show(best, placementID)) return true;
    }
    return MultiSourceAdsManager::ShowLiveRewardedVideoIfReady(placementID);
}

// A request for an interstitial by its own name ignores the switch, the preference and the waits.
// It still gets the one that pays most.
bool MultiSourceECPMOptimizedAdsManager::ShowLiveRewardedInterstitialIfReady(const std::string& placementID) {
    return ShowBestInterstitial(placementID, RewardedAdOptimizationType::Undefined);
}

// Revenue counts only within a format here: an interstitial at 0.01 goes before a video at 0.09.
// The video is also tried if the interstitial was loaded but refused to show.
bool MultiSourceECPMOptimizedAdsManager::ShowPreferred(const std::string& placementID) {
    if (ShowBestInterstitial(placementID, RewardedAdOptimizationType::InterstitialPreference)) return true;
    return ActivePreference() == InterstitialsAsRewardedVideoMode::PreferInterstitial &&
           ShowBestVideo(placementID, RewardedAdOptimizationType::VideoFallback);
}

bool MultiSourceECPMOptimizedAdsManager::ShowBestInterstitial(const std::string& placementID,
                                                              RewardedAdOptimizationType stamp) {
    // Revenue starts at the lowest double, so an interstitial that pays 0 still qualifies.
    Option best{.stamp = stamp};
    for (const auto& interstitial : Formats(&AAdverts::RewardedInterstitial))
        best.Consider(interstitial);
    // The format stays null if no adapter had an advert, and Show dereferences it, so this test
    // has to come first.
    return best.format && Show(best, placementID);
}

// A video that pays nothing doesn't qualify.
bool MultiSourceECPMOptimizedAdsManager::ShowBestVideo(const std::string& placementID,
                                                       RewardedAdOptimizationType stamp) {
    // Consider takes only a strictly higher revenue, so starting from 0 shuts out a video that
    // pays exactly 0.
    Option best{.revenue = 0, .stamp = stamp};
    for (const auto& video : Formats(&AAdverts::RewardedVideo))
        best.Consider(video);
    return best.format && Show(best, placementID);
}

// Fills in the best advert over all adapters and the reason for it. The stamp means something only
// if this returns true.
bool MultiSourceECPMOptimizedAdsManager::TryGetOptimalRewardedAdOption(Option& best) const {
    using enum RewardedAdOptimizationType;
    bool hasVideo = false;
    for (const Ref<AAdverts>& adapter : GetAdverts()) {
        if (!adapter) continue;
        // The operator |= calls Consider for each adapter, where a short-circuiting || would stop
        // comparing videos after the first one found. The video goes before the interstitial, so
        // at 0.03 each the video of that adapter wins.
        hasVideo |= best.Consider(adapter->RewardedVideo());
        best.Consider(adapter->RewardedInterstitial());
    }
    if (best.format.Is<IRewardedVideoAds>())
        best.stamp = NoOptimization;
    else
        best.stamp = hasVideo ? InterstitialBetterRevenue : InterstitialFallback;
    return bool(best.format);
}

bool MultiSourceECPMOptimizedAdsManager::Option::Consider(const Ref<IRewardedAds>& candidate) {
    Ref<IAdInfo> candidateInfo;
    if (!candidate || !candidate->TryGetCurrentAdInfo({}, candidateInfo)) return false;
    // Revenue, format and info change together, so the info is always that of the chosen format.
    // The stamp is left to the caller.
    if (candidateInfo->Revenue() > revenue) {
        revenue = candidateInfo->Revenue();
        format = candidate;
        adInfo = candidateInfo;
    }
    return true;
}

// Needs an option with a format and an info. The stamp and the current info are set before the
// advert is shown, so that whatever reads them during the show finds them in place.
bool MultiSourceECPMOptimizedAdsManager::Show(const Option& option, const std::string& placementID) {
    option.adInfo->AddOrReplaceCustomData(option.stamp);
    SetCurrentAdInfo(option.adInfo);
    if (option.format->ShowIfReady(placementID, {})) return true;
    // The advert refused, so its info must not stay behind as the current one.
    SetCurrentAdInfo(nullptr);
    return false;
}

void MultiSourceECPMOptimizedAdsManager::HandleRewardedVideoAvailabilityChange(bool available) {
    if (UseRewardedInterstitialAsRewardedVideo()) UpdateWait(videoWait_, available, WaitForRewardedVideoTimeout());
}

void MultiSourceECPMOptimizedAdsManager::HandleRewardedInterstitialAvailabilityChange(bool available) {
    if (!UseRewardedInterstitialAsRewardedVideo()) return;
    UpdateWait(interstitialWait_, available, WaitForRewardedInterstitialTimeout());
    // An interstitial that comes or goes can change whether a video request can be met, so that is
    // worked out again, after the wait has been updated.
    UpdateRewardedVideoAvailability();
}

// The wait is one of the two member handles. A timeout of 0 or less means no wait, and a wait that
// is already running is not restarted, so repeated reports of a missing advert don't prolong it.
void MultiSourceECPMOptimizedAdsManager::UpdateWait(RoutineHandle& wait, bool available, float timeout) {
    if (available) return wait.Stop();
    if (timeout > 0 && !wait.IsRunning()) wait = StartRoutine(EndWaitAfter(timeout, &wait));
}

// The pointer leads to the manager's own handle. IsWaiting asks that handle, and this routine is
// still running when it reads the readiness, hence the reset before the update. Without the
// update, listeners wouldn't learn that adverts are served again.
Routine MultiSourceECPMOptimizedAdsManager::EndWaitAfter(float seconds, RoutineHandle* wait) {
    co_await Wait::Seconds(seconds);
    // The wait must be over before the readiness is read.
    *wait = {};
    UpdateRewardedVideoAvailability();
}

} // namespace Qorv
