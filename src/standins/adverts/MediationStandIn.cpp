/*
 * Builds three full-screen formats as components on this service's own object and lends them out
 * by reference, while the user id and the consent go into the journal. OnCreate has to run before
 * a format is asked for, because the accessors dereference what it fills in. Initialize waits for
 * the adverts service to be due and then raises OnInitialized, whatever the mode's outcome.
 */
#include "standins/adverts/MediationStandIn.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/startup/consent/IConsentPlatform.h"
#include "standins/Journal.h"

namespace StandIns {

REGISTER_TYPE(MediationStandIn);

void MediationStandIn::Describe(TypeBuilder<MediationStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IMediationNetwork>();
    type.Field("Banner", &MediationStandIn::Banner_).Required();
}

void MediationStandIn::OnCreate() {
    // Only the rewarded format gets the rewarded kind. The other two differ in nothing but the
    // format name they are configured with.
    interstitial_ = AddFormat("Interstitial", TrailerKind::Unrewarded);
    rewarded_ = AddFormat("RewardedVideo", TrailerKind::Rewarded);
    appOpen_ = AddFormat("AppOpen", TrailerKind::Unrewarded);
    AService::OnCreate();
}

Ref<FullScreenStandIn> MediationStandIn::AddFormat(std::string format, TrailerKind kind) {
    const auto standIn = GetObject().AddComponent<FullScreenStandIn>();
    standIn->Configure(std::move(format), kind);
    return standIn;
}

void MediationStandIn::SetUserId(const std::string& userId) {
    Record("adverts", "SetUserId", JsonValue::Object({{"id", userId}}));
}

void MediationStandIn::SetHasUserConsent(bool hasConsent) {
    Record("adverts", "SetHasUserConsent", JsonValue::Object({{"consents", hasConsent}}));
}

Routine MediationStandIn::ReportReady() {
    co_await UntilDue(Service::Adverts); // The failures of the mode are left for the loads.
    OnInitialized.Invoke({});
}

Task<std::optional<MediationError>> MediationStandIn::ShowConsentFlowForExistingUser() {
    const auto platform = AGame::Service<IConsentPlatform>();
    const std::optional<ConsentFormError> error = co_await platform->ShowPrivacyOptionsForm();
    // An error returns before consent is touched, so the last recorded answer stands.
    if (error) co_return MediationError{MediationErrorCode::Unspecified, error->message};
    // Read only after the form is done, since the player may have just changed the answer there.
    SetHasUserConsent(platform->CanRequestAds());
    co_return std::nullopt;
}

void MediationStandIn::ShowMediationDebugger() {
    Device::ShowToast("The stand-in for the advert network has no debugger.");
}

} // namespace StandIns
