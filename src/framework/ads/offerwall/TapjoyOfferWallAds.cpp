/*
 * Runs the network's two placements and turns its callbacks into the signals and promises of the
 * offer wall interface. Initialize subscribes, creates the placements and loads them; showing uses
 * up content, so each dismissal loads again. A dismissal can also ask for the balance, which comes
 * back through OnBalance or OnBalanceFailed. The placement names of the network are separate from
 * the placementID of the caller, which is only remembered while a wall is being shown.
 */
#include "framework/ads/offerwall/TapjoyOfferWallAds.h"

#include "engine/base/NumberText.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/ads/offerwall/IOfferWallNetwork.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TapjoyOfferWallAds);

void TapjoyOfferWallAds::Describe(TypeBuilder<TapjoyOfferWallAds>& type) {
    type.Base<Component>();
    type.Implements<IOfferWallAds>();
    type.Field("PlacementID", &TapjoyOfferWallAds::PlacementID_);
    type.Field("MessagePlacementID", &TapjoyOfferWallAds::MessagePlacementID_);
    type.Field("CustomWalletID", &TapjoyOfferWallAds::CustomWalletID_);
    type.Field("CheckRewardsOnClose", &TapjoyOfferWallAds::CheckRewardsOnClose_);
}

// Listeners are added before any request, so no answer is missed. The flag must be set before
// Load, which returns early without it.
void TapjoyOfferWallAds::Initialize() {
    using Self = TapjoyOfferWallAds;
    IOfferWallNetwork& network = OfferWallNetwork();
    network.OnContentReady.AddListener(Bind<&Self::OnContentReady>(this));
    network.OnContentShown.AddListener(Bind<&Self::OnContentShown>(this));
    network.OnContentDismissed.AddListener(Bind<&Self::OnContentDismissed>(this));
    network.OnRequestFailed.AddListener(Bind<&Self::OnRequestFailed>(this));
    network.OnBalance.AddListener(Bind<&Self::OnBalance>(this));
    network.OnBalanceFailed.AddListener(Bind<&Self::OnBalanceFailed>(this));
    network.CreatePlacement(PlacementID_);
    network.CreatePlacement(MessagePlacementID_);
    isInitialized_ = true;
    Load();
}

void TapjoyOfferWallAds::Load() {
    if (!isInitialized_) return;
    OfferWallNetwork().RequestContent(PlacementID_);
    OfferWallNetwork().RequestContent(MessagePlacementID_);
}

// The flag is checked first because the placement doesn't exist until Initialize has created it.
bool TapjoyOfferWallAds::IsLoaded() const {
    return isInitialized_ && OfferWallNetwork().IsContentReady(PlacementID_);
}

bool TapjoyOfferWallAds::IsMessageVariantReady() const {
    return OfferWallNetwork().IsContentReady(MessagePlacementID_);
}

// The message is tried first, and the wall only if the message wasn't shown. While either is
// visible, Show refuses both.
bool TapjoyOfferWallAds::ShowIfReady(const std::string& placementID) {
    return ShowMessageVariantIfReady(placementID) || (IsLoaded() && Show(PlacementID_, placementID));
}

bool TapjoyOfferWallAds::ShowMessageVariantIfReady(const std::string& placementID) {
    return IsMessageVariantLoaded() && Show(MessagePlacementID_, placementID);
}

// True means that the network was asked to show the content. isVisible_ follows later, in
// OnContentShown, since callbacks never come inside a call.
bool TapjoyOfferWallAds::Show(const std::string& placement, const std::string& placementID) {
    if (isVisible_) return false;
    currentPlacementID_ = placementID;
    OfferWallNetwork().ShowContent(placement);
    return true;
}

// Only the main placement is signalled; a message becoming ready raises no loaded change.
void TapjoyOfferWallAds::OnContentReady(const std::string& placement) {
    if (placement == PlacementID_) OnLoadedChangeSignal().Dispatch(IsLoaded());
}

void TapjoyOfferWallAds::OnContentShown(const std::string&) {
    isVisible_ = true;
    OnVisibleChangeSignal().Dispatch(true);
}

// The state is cleared before the signal, so a listener already sees the wall as closed.
void TapjoyOfferWallAds::OnContentDismissed(const std::string& placement) {
    currentPlacementID_.clear();
    isVisible_ = false;
    OnVisibleChangeSignal().Dispatch(false);
    // The content has been used up, so for the main placement this reports the current loaded
    // state before Load asks for more.
    OnContentReady(placement);
    Load();
    // The answer reaches the manager through the currency signal.
    if (const auto ads = AGame::Service<IAds>(); ads && CheckRewardsOnClose_) ads->GetOfferWallCurrencyUpdate();
}

void TapjoyOfferWallAds::OnRequestFailed(const std::string& error) {
    Debug::LogWarning("[TapjoyOfferWallAds] Offer wall '" + currentPlacementID_ +
                      "' Placement request failed! Error: " + error);
}

Ref<OfferWallCurrencyPromise> TapjoyOfferWallAds::GetCurrencyUpdate() {
    if (!currencyUpdatePromise_) currencyUpdatePromise_ = New<Promise<const OfferWallCurrencyUpdates&>>();
    // A copy is kept because OnBalanceFailed clears the field during this call. The caller then
    // gets a promise that has already failed, instead of null.
    const auto promise = currencyUpdatePromise_;
    if (isInitialized_)
        OfferWallNetwork().RequestCurrencyBalance();
    else // Nobody would hear the answer.
        OnBalanceFailed("The offer wall is not connected.");
    return promise;
}

// A balance of 120 is reported as Change 120 and Total 120. The signal is dispatched even if
// nobody holds a promise, and before the promise is resolved.
void TapjoyOfferWallAds::OnBalance(const std::string& currencyName, int balance) {
    const OfferWallCurrencyUpdates report = {{.CurrencyID = currencyName, .Change = balance, .Total = balance}};
    OnOfferWallCurrencyChangeSignal().Dispatch(report, CustomWalletID_);
    // The field is emptied before dispatching, so a listener that asks again gets a new promise
    // and not the finished one.
    if (const auto promise = std::exchange(currencyUpdatePromise_, nullptr)) promise->Dispatch(report);
}

// Only the holder of the promise learns of the failure; no currency signal is sent.
void TapjoyOfferWallAds::OnBalanceFailed(const std::string& error) {
    if (const auto promise = std::exchange(currencyUpdatePromise_, nullptr))
        promise->ReportFail(std::make_exception_ptr(Exception(error)));
}

// A missing key counts as 0: with only "credits" set to "5", the result is Change 5 and Total 0.
OfferWallCurrencyUpdates TapjoyOfferWallAds::ProcessCurrencies(const std::map<std::string, std::string>& values) {
    const auto read = [&](const char* key) { return values.contains(key) ? Parse<std::int64_t>(values.at(key)) : 0; };
    return {{.CurrencyID = "credits", .Change = read("credits"), .Total = read("totalCredits")}};
}

// One entry of 5 new and 20 in all prints as "[credits-Change:5 Total:20]". Further entries follow
// after a comma, and an empty list gives "[]".
std::string TapjoyOfferWallAds::PrintCurrencyUpdates(const OfferWallCurrencyUpdates& updates) {
    std::string entries;
    for (const auto& [currencyID, change, total] : updates)
        entries += Format("{0}{1}-Change:{2} Total:{3}", entries.empty() ? "" : ",", currencyID, change, total);
    return "[" + entries + "]";
}

} // namespace Qorv
