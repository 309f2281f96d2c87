/*
 * Connects the offer wall's network and feeds it the player's ID, consent and purchases. OnCreate
 * subscribes to the network, Initialize starts the connection, and OnConnected does the rest: it
 * sets the consent, hooks up purchase tracking, initializes the wall and finishes the adapter's
 * own initialization. Consent is written to the network's shared privacy policy, which may also be
 * set before connecting.
 */
#include "framework/ads/offerwall/TapjoyAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/offerwall/IOfferWallNetwork.h"
#include "framework/ads/offerwall/TapjoyOfferWallAds.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/startup/consent/ConsentManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Gives a definite answer in both cases; Undetermined remains only where no consent has been set.
IOfferWallNetwork::Status PrivacyStatusOf(bool flag) {
    return flag ? IOfferWallNetwork::Status::True : IOfferWallNetwork::Status::False;
}

} // namespace

REGISTER_TYPE(TapjoyAdverts);

void TapjoyAdverts::Describe(TypeBuilder<TapjoyAdverts>& type) {
    type.Base<ANetworkAdverts>();
    type.Field("AndroidAppKey", &TapjoyAdverts::AndroidAppKey_);
    type.Field("IOSAppKey", &TapjoyAdverts::IOSAppKey_);
    type.Field("TrackIAPs", &TapjoyAdverts::TrackIAPs_);
    type.Field("InitializeOnStart", &TapjoyAdverts::InitializeOnStart_);
}

void TapjoyAdverts::OnCreate() {
    AAdverts::OnCreate();
    IOfferWallNetwork& network = OfferWallNetwork();
    network.OnConnected.AddListener(Bind<&TapjoyAdverts::OnConnected>(this));
    network.OnConnectFailed.AddListener(Bind<&TapjoyAdverts::OnConnectFailed>(this));
    network.OnConnectWarning.AddListener(Bind<&TapjoyAdverts::OnConnectWarning>(this));
    network.OnSetUserIDFailed.AddListener(Bind<&TapjoyAdverts::OnSetUserIDFailed>(this));
}

void TapjoyAdverts::OnStart() {
    if (InitializeOnStart_) Initialize();
    // Covers a network that was connected before this adapter subscribed, whose signal it would
    // have missed.
    if (OfferWallNetwork().IsConnected()) OnConnected();
}

// Sets the flag so that OnConnected knows the user ID has already gone out with the connect
// options. An empty ID is left out of them.
void TapjoyAdverts::Initialize() {
    initializeCalled_ = true;
    IOfferWallNetwork::Options options;
    if (const std::string userID = CustomUserID().value_or(""); !userID.empty())
        options.emplace_back("TJC_OPTION_USER_ID", userID);
    OfferWallNetwork().Connect(AndroidAppKey_, options);
}

void TapjoyAdverts::OnConnected() {
    // Without a call to Initialize the connection was made elsewhere, so the ID has to be sent
    // separately.
    if (!initializeCalled_) SetUserID(CustomUserID().value_or(""));
    const bool hasConsent = ConsentManager::PersonalizedAdsConsentReceived();
    // Consent comes before the wall's Initialize, which requests content at once.
    SetConsent(hasConsent, ConsentManager::IsSubjectToGDPR());
    // Purchases aren't listened to at all if consent is missing at this moment.
    if (TrackIAPs_ && hasConsent)
        AGame::OnServiceWeak<IPurchasingManager>(Bind<&TapjoyAdverts::ListenToPurchases>(this));
    if (const auto wall = OfferWall().As<TapjoyOfferWallAds>()) wall->Initialize();
    FinishInitializing();
}

void TapjoyAdverts::SetUserID(const std::string& userID) {
    if (!userID.empty()) OfferWallNetwork().SetUserID(userID);
}

// Changes only the consent and the advertising ID: false gives an opt-out of true and UserConsent
// False. SubjectToGDPR and BelowConsentAge keep their values.
void TapjoyAdverts::SetConsent(bool hasConsent) {
    OfferWallNetwork().OptOutOfAdvertisingID(!hasConsent);
    OfferWallNetwork().Privacy().UserConsent = PrivacyStatusOf(hasConsent);
}

// Replaces the whole policy, including an earlier BelowConsentAge. Being static, it can be called
// before the adapter is initialized.
void TapjoyAdverts::SetConsent(bool hasConsent, bool isSubjectToGDPR) {
    OfferWallNetwork().Privacy() = {.UserConsent = PrivacyStatusOf(hasConsent),
                                    .SubjectToGDPR = PrivacyStatusOf(isSubjectToGDPR),
                                    .BelowConsentAge = IOfferWallNetwork::Status::False};
}

void TapjoyAdverts::ListenToPurchases(Ref<IPurchasingManager> purchasing) {
    // AddUnique keeps a repeated call from reporting each purchase twice.
    purchasing->OnPurchaseClaimedEvent().AddUnique(Bind<&TapjoyAdverts::OnPurchaseClaimed>(this));
}

// The player may have withdrawn the consent since the connection.
void TapjoyAdverts::OnPurchaseClaimed(Ref<StoreProduct> product) {
    if (!ConsentManager::PersonalizedAdsConsentReceived()) return;
    // Code and price come from the same metadata, so the amount is in the currency it is reported
    // with.
    TrackPurchase(product->Metadata.CurrencyCode, product->Metadata.LocalizedPrice());
}

void TapjoyAdverts::TrackPurchase(const std::string& isoCurrencyCode, double price) {
    OfferWallNetwork().TrackPurchase(isoCurrencyCode, price);
}

// Only logs. The wall isn't initialized from here, so its IsLoaded stays false until a connection
// succeeds.
void TapjoyAdverts::OnConnectFailed(int code, const std::string& message) {
    Debug::LogError(Format("[TapjoyAdverts] Initialize failed ({0}): {1}", code, message));
}

void TapjoyAdverts::OnConnectWarning(int code, const std::string& message) {
    Debug::LogWarning(Format("[TapjoyAdverts] Initialize warning ({0}): {1}", code, message));
}

void TapjoyAdverts::OnSetUserIDFailed(int code, const std::string& message) {
    Debug::LogWarning(Format("[TapjoyAdverts] Unable to set UserID ({0}): {1}", code, message));
}

} // namespace Qorv
