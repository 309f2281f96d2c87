/*
 * Ties the network's app-open adverts to the self-loading cycle and passes their display, revenue
 * and failure on as signals. ShowIfReady starts a show, and the network's callbacks then announce
 * it and end it. Both ends, hidden and failed, lead to the next automatic load.
 */
#include "framework/ads/mediation/formats/ApplovinMaxAppOpenAds.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxAppOpenAds);

void ApplovinMaxAppOpenAds::Describe(TypeBuilder<ApplovinMaxAppOpenAds>& type) {
    type.Base<ASelfLoadingFormat>();
    type.Implements<IAppOpenAds>();
    type.Field("ReloadProtection", &ApplovinMaxAppOpenAds::ReloadProtection_);
}

void ApplovinMaxAppOpenAds::RegisterEvents() {
    using Self = ApplovinMaxAppOpenAds;
    IMediatedFullScreen& format = NetworkFormat();
    loadListeners_.Add(format.OnLoaded, Bind<&Self::OnLoaded>(this));
    loadListeners_.Add(format.OnLoadFailed, Bind<&Self::OnNotLoaded>(this));
    showListeners_.Add(format.OnDisplayed, Bind<&Self::OnDisplayed>(this));
    showListeners_.Add(format.OnRevenuePaid, Bind<&Self::OnRevenuePaid>(this));
    showListeners_.Add(format.OnHidden, Bind<&Self::OnHidden>(this));
    showListeners_.Add(format.OnDisplayFailed, Bind<&Self::OnDisplayFailed>(this));
}

void ApplovinMaxAppOpenAds::Load(const AdUnit&) {
    if (IsLoading()) return;
    if (IsLoaded()) return Debug::LogWarningFormat("[{0}].Load() AppOpenAd already loaded", ClassName());
    if (IsVisible()) return Debug::LogWarningFormat("[{0}].Load() AppOpenAd is now being shown", ClassName());
    RequestLoad();
}

void ApplovinMaxAppOpenAds::OnNotLoaded(Unit, const MediationError& error) {
    OnLoadFailed("[{0}] AppOpenAd load failed, will retry in {1} seconds.  Error: {2}: {3}", error);
}

bool ApplovinMaxAppOpenAds::ShowIfReady(const AdUnit&) {
    if (!IsLoaded()) {
        // This load serves a later request; the present one is still answered with false.
        LoadIfAutomatic();
        return false;
    }
    NetworkFormat().Show(ADUnitId());
    // No signal goes out yet, but from here on Load turns requests down.
    TryChangeVisibility(true);
    return true;
}

void ApplovinMaxAppOpenAds::LoadAndShow(const AdUnit&) {
    throw NotImplementedException("An app-open advert has to be loaded before it is shown.");
}

void ApplovinMaxAppOpenAds::OnHidden(Unit, Ad) {
    // The flag has to fall before LoadIfAutomatic, because Load refuses while the format counts as
    // visible and the next advert would not be requested.
    Announce(/*isVisible=*/false);
    DispatchLoadedChange();
    LoadIfAutomatic();
}

void ApplovinMaxAppOpenAds::OnDisplayFailed(Unit, const MediationError& error, Ad ad) {
    const auto adInfo = New<ApplovinMaxAdInfo>(ad);
    Debug::LogWarningFormat("[{0}] AppOpenAd Ad Show Failed {1}: {2} AdInfo:\n{3}", ClassName(), error.Code,
                            error.Message, adInfo->PrintInfo("\n"));
    // Only the flag is reset here; receivers learn of the failure from the signal below, not from
    // a change of visibility.
    TryChangeVisibility(false);
    OnFailedToDisplaySignal().Dispatch(adInfo);
    LoadIfAutomatic();
}

void ApplovinMaxAppOpenAds::Announce(bool isVisible) {
    // The result is not used: ShowIfReady has already set the flag, so a dispatch that depended on
    // a change would leave the display unannounced.
    TryChangeVisibility(isVisible);
    OnVisibleChangeSignal().Dispatch(isVisible);
}

} // namespace Qorv
