/*
 * Shows another interstitial format's adverts as rewarded ones. Loading is passed on to that
 * format, and both listen to the same network callbacks. ShowIfReady takes the show events over
 * for one advert, and OnHidden or the failure handler gives them back, so the two formats don't
 * both report one display. watchingVideo_ is set from the show until its end and bars a second
 * show meanwhile.
 */
#include "framework/ads/mediation/formats/ApplovinMaxRewardedInterstitial.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/mediation/formats/ApplovinMaxInterstitialAds.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxRewardedInterstitial);

void ApplovinMaxRewardedInterstitial::Describe(TypeBuilder<ApplovinMaxRewardedInterstitial>& type) {
    type.Base<AMediationFormat>();
    type.Implements<IRewardedInterstitialAds>();
    type.Field("ApplovinMaxInterstitialAds", &ApplovinMaxRewardedInterstitial::ApplovinMaxInterstitialAds_);
}

void ApplovinMaxRewardedInterstitial::Initialize() {
    // Returning before StartListening keeps the format uninitialized, so IsLoaded answers false
    // without reaching IsLoaded_Internal, which uses the pointer unchecked.
    if (!ApplovinMaxInterstitialAds_)
        return Debug::LogError(Log::I(this) + "It names no interstitial format, so it has no adverts.", this);
    TryTakeGlobalUnit(&ApplovinMaxPlatformUnitIDs::InterstitialAds);
    StartListening();
}

void ApplovinMaxRewardedInterstitial::RegisterEvents() {
    using Self = ApplovinMaxRewardedInterstitial;
    IMediatedFullScreen& format = MediationNetwork().Interstitial();
    loadListeners_.Add(format.OnLoaded, Bind<&Self::OnInterstitialLoadedEvent>(this));
    loadListeners_.Add(format.OnLoadFailed, Bind<&Self::OnInterstitialLoadFailedEvent>(this));
    // It starts paused, since the show events belong to the interstitial format until ShowIfReady
    // takes them.
    PauseNonLoadEvents();
}

void ApplovinMaxRewardedInterstitial::PauseNonLoadEvents() {
    dispatchVisibleChangeSignal_ = false;
    showListeners_.RemoveAll();
}

void ApplovinMaxRewardedInterstitial::UnPauseNonLoadEvents() {
    using Self = ApplovinMaxRewardedInterstitial;
    PauseNonLoadEvents();
    // PauseNonLoadEvents has just switched the signal off, so this has to come after it.
    dispatchVisibleChangeSignal_ = true;
    IMediatedFullScreen& format = MediationNetwork().Interstitial();
    showListeners_.Add(format.OnDisplayed, Bind<&Self::OnInterstitialDisplayedEvent>(this));
    showListeners_.Add(format.OnRevenuePaid, Bind<&Self::OnInterstitialAdRevenuePaidEvent>(this));
    showListeners_.Add(format.OnHidden, Bind<&Self::OnHidden>(this));
    showListeners_.Add(format.OnDisplayFailed, Bind<&Self::OnInterstitialAdFailedToDisplayEvent>(this));
}

bool ApplovinMaxRewardedInterstitial::IsLoaded_Internal() const {
    return ApplovinMaxInterstitialAds_->IsLoaded();
}

void ApplovinMaxRewardedInterstitial::Load_Internal() {
    // The other format's guards apply: if it has an advert loaded or on screen, no request goes
    // out.
    if (ApplovinMaxInterstitialAds_) ApplovinMaxInterstitialAds_->Load();
}

void ApplovinMaxRewardedInterstitial::OnInterstitialLoadedEvent(Unit, Ad ad) {
    KeepLoadedAd(ad);
    DispatchLoadedChange();
}

void ApplovinMaxRewardedInterstitial::OnInterstitialLoadFailedEvent(Unit, const MediationError& error) {
    DebugLite::LogWarningFormat("[ApplovinMaxRewardedInterstitial] RewardedInterstitial load failed. Error: {0}: {1}",
                                error.Code, error.Message);
}

bool ApplovinMaxRewardedInterstitial::ShowIfReady(const std::string& uniqueLocationID, const AdUnit&) {
    // A show that is still under way is refused too, which keeps its location from being
    // overwritten.
    if (!IsLoaded() || watchingVideo_) {
        Load();
        return false;
    }
    // The interstitial format is silenced before the show; otherwise it would announce this advert
    // as its own and start its own load when the advert is hidden.
    ApplovinMaxInterstitialAds_->PauseNonLoadEvents();
    UnPauseNonLoadEvents();
    watchingVideo_ = uniqueLocationID;
    SetVisible(true);
    ShowInterstitial_Internal();
    return true;
}

void ApplovinMaxRewardedInterstitial::OnInterstitialAdRevenuePaidEvent(Unit, Ad ad) {
    OnRevenuePaidSignal().Dispatch(Location(), CachedAdInfo(ad));
}

void ApplovinMaxRewardedInterstitial::OnHidden(Unit, Ad ad) {
    // Has to precede HandEventsBack, which switches the visibility signal off: the other way
    // round, the flag would fall but nobody would be told.
    SetVisible(false);
    DispatchLoadedChange();
    HandEventsBack();
    // Being hidden counts as a completed watch, as none of the registered callbacks reports a
    // reward. A receiver that calls ShowIfReady from this signal gets false, because
    // watchingVideo_ is still set.
    OnWatchCompletedSignal().Dispatch(Location(), CachedAdInfo(ad));
    watchingVideo_.reset();
    // The interstitial format was paused during the show, so the next load is requested from here.
    Load();
}

void ApplovinMaxRewardedInterstitial::OnInterstitialAdFailedToDisplayEvent(Unit, const MediationError& error, Ad ad) {
    DebugLite::LogWarningFormat("[ApplovinMaxRewardedInterstitial] RewardedInterstitial '{0}' On Error {1}: {2} {3}",
                                Location(), error.Code, error.Message, DescribeLoadedAd());
    OnFailedToDisplaySignal().Dispatch(Location(), CachedAdInfo(ad));
    // Receivers of the failure signal still saw the format as visible. As in OnHidden, this comes
    // before HandEventsBack so that the change is announced.
    SetVisible(false);
    watchingVideo_.reset();
    HandEventsBack();
    Load();
}

// Undoes the takeover in ShowIfReady; it needs the interstitial format to be set, which a show has
// already required.
void ApplovinMaxRewardedInterstitial::HandEventsBack() {
    ApplovinMaxInterstitialAds_->UnPauseNonLoadEvents();
    PauseNonLoadEvents();
}

void ApplovinMaxRewardedInterstitial::SetVisible(bool isVisible) {
    // The flag is changed first, so it stays right even while the signal is switched off.
    if (TryChangeVisibility(isVisible) && dispatchVisibleChangeSignal_)
        OnVisibleChangeSignal().Dispatch(Location(), ShownAdInfo(), isVisible);
}

} // namespace Qorv
