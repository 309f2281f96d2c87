/*
 * Feeds the network's interstitial callbacks into the self-loading cycle and turns them into
 * signals that carry the advert's info. The show listeners are kept apart from the load listeners,
 * because the rewarded interstitial borrows the same network format and takes over its show events
 * for a while. A show runs from ShowIfReady to OnHidden or OnDisplayFailed, and both ask for the
 * next automatic load.
 */
#include "framework/ads/mediation/formats/ApplovinMaxInterstitialAds.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxInterstitialAds);

void ApplovinMaxInterstitialAds::Describe(TypeBuilder<ApplovinMaxInterstitialAds>& type) {
    type.Base<ASelfLoadingFormat>();
    type.Implements<IInterstitialAds>();
    type.Field("ReloadProtection", &ApplovinMaxInterstitialAds::ReloadProtection_);
}

void ApplovinMaxInterstitialAds::RegisterEvents() {
    using Self = ApplovinMaxInterstitialAds;
    loadListeners_.Add(NetworkFormat().OnLoaded, Bind<&Self::OnInterstitialLoadedEvent>(this));
    loadListeners_.Add(NetworkFormat().OnLoadFailed, Bind<&Self::OnInterstitialLoadFailedEvent>(this));
    UnPauseNonLoadEvents();
}

void ApplovinMaxInterstitialAds::UnPauseNonLoadEvents() {
    using Self = ApplovinMaxInterstitialAds;
    // Clearing first means that two calls in a row don't leave a handler registered twice.
    PauseNonLoadEvents();
    IMediatedFullScreen& format = NetworkFormat();
    showListeners_.Add(format.OnDisplayed, Bind<&Self::OnDisplayed>(this));
    showListeners_.Add(format.OnHidden, Bind<&Self::OnHidden>(this));
    showListeners_.Add(format.OnDisplayFailed, Bind<&Self::OnDisplayFailed>(this));
    showListeners_.Add(format.OnRevenuePaid, Bind<&Self::OnInterstitialAdRevenuePaidEvent>(this));
}

void ApplovinMaxInterstitialAds::Load(const AdUnit&) {
    // Retries and automatic loads come through here as well, so these guards also stop one that
    // has become needless.
    if (IsLoading()) return;
    if (IsLoaded()) return Debug::LogWarningFormat("[{0}] Interstitial already loaded", ClassName());
    if (IsVisible()) return Debug::LogWarningFormat("[{0}].Load() Interstitial is now being shown", ClassName());
    RequestLoad();
}

void ApplovinMaxInterstitialAds::OnInterstitialLoadedEvent(Unit, Ad ad) {
    // The info is stored before OnLoadSucceeded dispatches, so a receiver that asks for the
    // current advert gets the new one.
    KeepLoadedAd(ad);
    OnLoadSucceeded();
}

void ApplovinMaxInterstitialAds::OnInterstitialLoadFailedEvent(Unit, const MediationError& error) {
    OnLoadFailed("[{0}] Interstitial load failed, will retry in {1} seconds.  Error: {2}: {3}", error);
}

bool ApplovinMaxInterstitialAds::ShowIfReady(const AdUnit&) {
    if (!IsLoaded()) {
        // Two settings have to agree: this one and AutoLoad_, which LoadIfAutomatic checks.
        if (TryLoadOnFailedShowRequest_) LoadIfAutomatic();
        return false;
    }
    // Visibility is announced before the network is called; the later OnDisplayed then finds no
    // change and sends no second signal.
    SetVisible(true);
    ShowInterstitial_Internal();
    return true;
}

void ApplovinMaxInterstitialAds::LoadAndShow(const AdUnit&) {
    throw NotImplementedException("An interstitial has to be loaded before it is shown.");
}

void ApplovinMaxInterstitialAds::OnHidden(Unit, Ad) {
    // Load refuses while the format is visible, so this has to precede LoadIfAutomatic.
    SetVisible(false);
    DispatchLoadedChange();
    LoadIfAutomatic();
}

void ApplovinMaxInterstitialAds::OnDisplayFailed(Unit, const MediationError& error, Ad ad) {
    DebugLite::LogWarningFormat("[{0}] Interstitial Ad Show Failed {1}: {2} {3}", ClassName(), error.Code,
                                error.Message, DescribeLoadedAd());
    // Takes back the visibility that ShowIfReady announced, before the failure is reported and the
    // next load is tried.
    SetVisible(false);
    OnFailedToDisplaySignal().Dispatch(CachedAdInfo(ad));
    LoadIfAutomatic();
}

void ApplovinMaxInterstitialAds::SetVisible(bool isVisible) {
    if (TryChangeVisibility(isVisible)) OnVisibleChangeSignal().Dispatch(isVisible, ShownAdInfo());
}

} // namespace Qorv
