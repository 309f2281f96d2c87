/*
 * Shows the interstitial its base class has loaded and turns the network's events into the game's
 * signals. A show goes through ShowIfReady and is answered by OnOpened or OnShowFailed; OnClosed
 * ends it and asks for the next advert. Payments and errors are attached to the advert's record on
 * the way.
 */
#include "framework/ads/second/GoogleMobileInterstitialAds.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GoogleMobileInterstitialAds);

void GoogleMobileInterstitialAds::Describe(TypeBuilder<GoogleMobileInterstitialAds>& type) {
    type.Base<ASecondNetworkFormat>();
    type.Implements<IInterstitialAds>();
}

// Google's public test units, for Android and iOS.
GoogleMobileInterstitialAds::GoogleMobileInterstitialAds()
    : ASecondNetworkFormat(SecondAdFormat::Interstitial, "ca-app-pub-3940256099942544/1033173712",
                           "ca-app-pub-3940256099942544/4411468910") {}

bool GoogleMobileInterstitialAds::ShowIfReady(const AdUnit&) {
    if (IsLoaded()) {
        ShowHeldAd();
        // True means only that the show was requested. It can still fail, which is reported later
        // through OnShowFailed.
        return true;
    }
    // Reloading here needs both settings, TryLoadOnFailedShowRequest and AutoLoad. The new advert
    // serves a later request, not this one.
    if (TriesLoadOnFailedShowRequest()) ReloadIfAutomatic();
    return false;
}

void GoogleMobileInterstitialAds::LoadAndShow(const AdUnit&) {
    throw NotImplementedException("An interstitial has to be loaded before it is shown.");
}

bool GoogleMobileInterstitialAds::TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const {
    // Cleared first, so a caller never keeps an old record when the answer is false.
    adInfo = nullptr;
    if (IsLoaded()) adInfo = loadedAdInfo_;
    return bool(adInfo);
}

void GoogleMobileInterstitialAds::OnOpened() {
    EndOpening();
    SetVisible(true, loadedAdInfo_);
}

void GoogleMobileInterstitialAds::OnClosed() {
    EndOpening();
    SetVisible(false, loadedAdInfo_);
    OnLoadedChangeSignal().Dispatch(IsLoaded());
    // Comes last because a load is refused while the advert counts as opening or visible, and both
    // marks are cleared above.
    ReloadIfAutomatic();
}

void GoogleMobileInterstitialAds::SetVisible(bool isVisible, Ref<IAdInfo> adInfo) {
    isVisible_ = isVisible;
    OnVisibleChangeSignal().Dispatch(isVisible, adInfo);
}

void GoogleMobileInterstitialAds::OnShowFailed(const SecondAdError& error) {
    // Without this the reload below would be refused, as the show would still count as under way.
    EndOpening();
    const auto info = CachedAdInfo();
    info->Attach(error);
    OnFailedToDisplaySignal().Dispatch(info);
    Debug::LogWarningFormat("[GoogleMobileInterstitialAds] Interstitial Ad Show Failed {0}: {1} AdInfo:\n{2}",
                            error.Code, error.Message, info->PrintInfo("\n"));
    ReloadIfAutomatic();
}

void GoogleMobileInterstitialAds::OnPaid(const SecondAdValue& value) {
    const auto info = CachedAdInfo();
    // If this is the record made at loading, its revenue then also shows in the later signal on
    // closing.
    info->Attach(value);
    OnRevenuePaidSignal().Dispatch(info);
}

Ref<GoogleMobileAdInfo> GoogleMobileInterstitialAds::CachedAdInfo() const {
    // Reuses the stored record only if it describes the advert now held; otherwise a new one is
    // made, so that a payment or error never lands on another advert's record. An advert must be
    // held if a record is stored or has to be made.
    return loadedAdInfo_ && loadedAdInfo_->Response() == HeldResponse() ? loadedAdInfo_ : NewAdInfo();
}

} // namespace Qorv
