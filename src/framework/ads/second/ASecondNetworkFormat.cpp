/*
 * Runs the life of one held advert: load, answer, show, disposal, and a retry after failure.
 * Initialize opens the way, and every load then passes through LoadUnit, which turns down requests
 * that come at the wrong moment. The network's answer arrives in OnLoadAnswered, which either
 * keeps the advert and subscribes to it or counts a failure. Derived formats call ShowHeldAd, and
 * must call EndOpening once the network has answered, since loading is refused until then.
 */
#include "framework/ads/second/ASecondNetworkFormat.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/ads/second/GoogleMobileAdverts.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

namespace {

// Builds a request that carries the player's ID under the adapter's key. If the service, the
// adapter, the ID or the key is missing, the request goes out without it and the load still
// happens.
SecondAdRequest RequestWithUserID() {
    const auto ads = AGame::Service<IAds>();
    Ref<GoogleMobileAdverts> adverts;
    if (!ads || !ads->TryGetAdvertImplementation(adverts)) return {};

    SecondAdRequest request;
    const std::string userID = adverts->CustomUserID().value_or("");
    if (!userID.empty() && !adverts->UserIdExtraKeyName().empty())
        request.Extras.emplace_back(adverts->UserIdExtraKeyName(), userID);
    return request;
}

} // namespace

REGISTER_TYPE(ASecondNetworkFormat);

void ASecondNetworkFormat::Describe(TypeBuilder<ASecondNetworkFormat>& type) {
    type.Base<Component>();
    type.Field("AdUnitId", &ASecondNetworkFormat::AdUnitId_);
    type.Field("UseTestIdsWhenIsDeveloper", &ASecondNetworkFormat::UseTestIdsWhenIsDeveloper_);
    type.Field("AndroidTestAdUnitId", &ASecondNetworkFormat::AndroidTestAdUnitId_);
    type.Field("IOSTestAdUnitId", &ASecondNetworkFormat::IOSTestAdUnitId_);
    type.Field("InitDelay", &ASecondNetworkFormat::InitDelay_);
    type.Field("AutoLoad", &ASecondNetworkFormat::AutoLoad_);
    type.Field("TryLoadOnFailedShowRequest", &ASecondNetworkFormat::TryLoadOnFailedShowRequest_);
}

void ASecondNetworkFormat::Initialize() {
    // Zero or a negative delay finishes within this call; otherwise initialized_ stays false until
    // the time is up.
    if (InitDelay_ <= 0) return FinishInitializing();
    QuindleExtensions::InvokeAfterTime(this, Bind<&ASecondNetworkFormat::FinishInitializing>(this), InitDelay_);
}

void ASecondNetworkFormat::FinishInitializing() {
    // Has to come before Load, which does nothing while this is false.
    initialized_ = true;
    if (AutoLoad_) Load();
}

void ASecondNetworkFormat::Load(const AdUnit&) {
    LoadUnit(GetAdUnitId());
}

std::string ASecondNetworkFormat::GetAdUnitId() const {
    const auto ads = AGame::Service<IAds>();
    return UseTestIdsWhenIsDeveloper_ && ads && ads->IsDeveloper() ? AndroidTestAdUnitId_ : AdUnitId_;
}

void ASecondNetworkFormat::ReloadIfAutomatic() {
    if (AutoLoad_) LoadLastUnit();
}

void ASecondNetworkFormat::LoadLastUnit() {
    LoadUnit(lastUnit_);
}

void ASecondNetworkFormat::LoadUnit(std::string unit) {
    // Repeated requests are normal, from retries, shows and closes, so these cases return without
    // a warning.
    if (!initialized_ || loadingAd_ || IsLoaded()) return;
    // A load disposes of the held advert, whose close would then never be heard.
    if (isVisible_ || isOpening_)
        return Debug::LogWarningFormat("[{0}].Load() {1} is now being shown", NameInLog(), AdvertInLog());

    // A retry still waiting is dropped, as this load takes its place.
    retry_.Cancel();
    DisposeOfHeldAd();
    // Remembered for retries and automatic reloads, which ask for the same unit again.
    lastUnit_ = std::move(unit);
    ISecondAdNetwork& network = SecondAdNetwork();
    // Set before the call, so that an answer given within the call can still clear it.
    loadingAd_ = true;
    network.Load(format_, lastUnit_, RequestWithUserID(), [self = Ref(this)](const auto& ad, const auto& error) {
        // The component may be gone when the answer comes. Nobody would then own the advert, so it
        // is disposed of here.
        if (self) return self->OnLoadAnswered(ad, error);
        if (ad) ad->Dispose();
    });
}

void ASecondNetworkFormat::OnLoadAnswered(const Ref<ASecondAd>& ad, const std::optional<SecondAdError>& error) {
    loadingAd_ = false;
    // An answer with neither advert nor error also counts as a failure, with an empty error to
    // log.
    if (!ad || error) return OnLoadFailed(error.value_or(SecondAdError{}));

    ad_ = ad;
    ad_->Subscribe(*this);
    retry_.CountSuccess();
    // The derived format gets its turn before the signal, so listeners find its data ready.
    OnAdLoaded();
    OnLoadedChangeSignal().Dispatch(IsLoaded());
}

void ASecondNetworkFormat::OnLoadFailed(const SecondAdError& error) {
    // Counting the failure yields the delay in seconds; success resets the series through
    // CountSuccess.
    const int delay = retry_.CountFailure();
    Debug::LogWarningFormat("[{0}] {1} load failed, will retry in {2} seconds. Error: {3}: {4}\n{5}", NameInLog(),
                            AdvertInLog(), delay, error.Code, error.Message, error.Cause);
    if (TryLoadOnFailedShowRequest_) retry_.Schedule(*this, Bind<&ASecondNetworkFormat::LoadLastUnit>(this));
}

void ASecondNetworkFormat::ShowHeldAd() {
    // Raised before Show, so that an answer within the call clears it and no load can replace the
    // advert meanwhile.
    isOpening_ = true;
    ad_->Show();
}

void ASecondNetworkFormat::OnDestroy() {
    DisposeOfHeldAd();
    initialized_ = false;
}

void ASecondNetworkFormat::DisposeOfHeldAd() {
    // The member is emptied first, so anything that runs during Dispose already finds no advert
    // held. With none held this does nothing.
    if (const Ref<ASecondAd> ad = std::exchange(ad_, nullptr)) ad->Dispose();
}

std::string ASecondNetworkFormat::NameInLog() const {
    return format_ == SecondAdFormat::Interstitial ? "GoogleMobileInterstitialAds" : "GoogleMobileRewardedVideoAds";
}

std::string ASecondNetworkFormat::AdvertInLog() const {
    return format_ == SecondAdFormat::Interstitial ? "Interstitial" : "Video";
}

} // namespace Qorv
