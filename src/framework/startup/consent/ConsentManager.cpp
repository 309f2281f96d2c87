/*
 * Runs the consent step as a chain of callbacks that ends by setting confirmationsFinished_, which
 * Load polls once a frame. The terms come first, unless they are already accepted. After them the
 * platform's status decides between our own popup, taking over the platform's answer, and an error
 * panel. The panel leaves the flag unset, so start-up waits behind it. Answers go to Preferences,
 * where the static properties read them.
 */
#include "framework/startup/consent/ConsentManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/device/Preferences.h"
#include "engine/localization/Localization.h"
#include "engine/localization/LocalizedString.h"
#include "engine/reflection/Describe.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/startup/connectivity/NetworkConnectivityManager.h"
#include "framework/startup/consent/ConsentController.h"
#include "framework/startup/consent/ErrorMessageDisplay.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ConsentManager);

namespace {

bool ReadAnswer(const char* key) {
    return Preferences::GetInt(key) == 1;
}

void StoreAnswer(const char* key, bool isYes) {
    Preferences::SetInt(key, isYes ? 1 : 0);
    Preferences::Save();
}

bool PlatformReports(ConsentStatus status) {
    const auto platform = AGame::Service<IConsentPlatform>();
    return platform && platform->GetConsentStatus() == status;
}

// A late answer is dropped: by then the error panel is open, or the game's own popup.
IConsentPlatform::Call WithTimeout(Ref<IConsentPlatform> platform, IConsentPlatform::Call call) {
    // An open form counts as an answer, so the time limit covers only a silent platform. Once a
    // form is shown, the co_await below waits for the player without a limit.
    const auto isAnswering = [&] { return !platform || call.IsDone() || platform->IsFormShown(); };
    if (!co_await HappensWithin(ServiceTimeoutSeconds, isAnswering))
        co_return ConsentFormError{ConsentFormError::Timeout, "The consent platform doesn't answer."};
    co_return co_await call;
}

// Text that is no term, or a term without an entry, comes back unchanged, so a missing translation
// still leaves something to show.
std::string Translated(const std::string& textOrTerm) {
    const LocalizedReference term(textOrTerm);
    return term.IsEmpty() ? textOrTerm : Localization::FindText(term.Table(), term.Entry()).value_or(textOrTerm);
}

} // namespace

void ConsentManager::Describe(TypeBuilder<ConsentManager>& type) {
    type.Base<Component>();
    type.Implements<ILoadable, IDependencyOwner>();
    type.Field("ShowInWindowManager", &ConsentManager::ShowInWindowManager_);
    type.Field("RootTransform", &ConsentManager::RootTransform_);
    type.Field("PrivacyPolicyAndToSTembrel", &ConsentManager::PrivacyPolicyAndToSTembrel_);
    type.Field("SkipPersonalizedAds", &ConsentManager::SkipPersonalizedAds_);
    type.Field("PersonalizedAdsPopup", &ConsentManager::PersonalizedAdsPopup_);
    type.Field("ErrorMessageTembrel", &ConsentManager::ErrorMessageTembrel_);
    type.Field("TCFConsentRequired", &ConsentManager::TCFConsentRequired_);
    type.Field("AndroidNoInternet", &ConsentManager::AndroidNoInternet_);
    type.Field("AndroidTimeout", &ConsentManager::AndroidTimeout_);
    type.Field("ConsentNotObtained", &ConsentManager::ConsentNotObtained_);
}

bool ConsentManager::PPToSConsentReceived() {
    return ReadAnswer(PRIVACY_POLICY_AND_TOS_CONSENT_NAME);
}

void ConsentManager::PPToSConsentReceived(bool isReceived) {
    StoreAnswer(PRIVACY_POLICY_AND_TOS_CONSENT_NAME, isReceived);
}

bool ConsentManager::PersonalizedAdsConsentDisplayed() {
    return ReadAnswer(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME);
}

void ConsentManager::PersonalizedAdsConsentDisplayed(bool isDisplayed) {
    StoreAnswer(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME, isDisplayed);
}

bool ConsentManager::PersonalizedAdsConsentReceived() {
    return ReadAnswer(PERSONALIZED_ADS_CONSENT_NAME);
}

void ConsentManager::PersonalizedAdsConsentReceived(bool isReceived) {
    StoreAnswer(PERSONALIZED_ADS_CONSENT_NAME, isReceived);
}

bool ConsentManager::IsSubjectToGDPR() {
    const auto platform = AGame::Service<IConsentPlatform>();
    return platform && platform->GetPrivacyOptionsRequirementStatus() == PrivacyOptionsRequirementStatus::Required;
}

bool ConsentManager::CMPConsentObtained() {
    return PlatformReports(ConsentStatus::Obtained);
}

bool ConsentManager::CMPConsentNotRequired() {
    return PlatformReports(ConsentStatus::NotRequired);
}

TypeSet ConsentManager::GetDependencies() const {
    // Load reads IsConnected, which only holds the result of the last check, so that service has
    // to come first.
    return TypeSet::Of<NetworkConnectivityManager>();
}

Task<> ConsentManager::Load(Action<float> progress) {
    const auto network = AGame::Service<NetworkConnectivityManager>();
    // A missing connection is logged but doesn't end the step. Whether it stops the player is
    // decided later, by the error that the platform's call returns.
    if (!network || !network->IsConnected()) Debug::LogError(Log::I(this) + "No internet connection.");
    co_await Wait::NextFrame();
    if (IsDestroyed()) co_return;

    // False means that no popup was opened, so nothing would call OnTermsAnswered and the chain
    // has to be moved on from here.
    if (!TryGetPPToSConsent()) GoOnToPersonalizedAds();
    while (!confirmationsFinished_) {
        co_await Wait::NextFrame();
        // The object may have been destroyed during the wait, so this is checked after each one,
        // before a member is read again.
        if (IsDestroyed()) co_return;
    }
    Destroy(&GetObject());
    co_await Wait::NextFrame();
}

bool ConsentManager::TryGetPPToSConsent() {
    if (PPToSConsentReceived() || !PrivacyPolicyAndToSTembrel_) return false;
    const Ref<ConsentController> popup = Instantiate(PrivacyPolicyAndToSTembrel_, PopupParent());
    popup->SetAcceptOnlyMode();
    popup->OnConsentResult().Add(Bind<&ConsentManager::OnTermsAnswered>(this));
    return true;
}

void ConsentManager::OnTermsAnswered(bool isAccepted) {
    // Only a yes is stored. As long as there is none, the next start asks again.
    if (isAccepted) PPToSConsentReceived(true);
    GoOnToPersonalizedAds();
}

void ConsentManager::GoOnToPersonalizedAds() {
    // Skipping leaves out the platform as well as our own popup, and stores no answer about
    // adverts.
    if (SkipPersonalizedAds_)
        confirmationsFinished_ = true;
    else
        TryGetAndroidPAConsent();
}

void ConsentManager::TryGetAndroidPAConsent() {
    // Nobody awaits this task. Load learns of its end through confirmationsFinished_ alone.
    GetPersonalizedAdsConsent().Forget();
}

Task<> ConsentManager::GetPersonalizedAdsConsent() {
    const std::optional<ConsentStatus> status = co_await ShowConsentFormIfRequired();
    // After such a failure start-up stays behind the error panel.
    if (IsDestroyed() || (!status && TCFConsentRequired_)) co_return;
    // A failure gets here only if TCFConsentRequired_ is off. It then counts as Unknown, so the
    // player gets our own popup in place of the platform's form.
    ActOn(status.value_or(ConsentStatus::Unknown));
}

Task<std::optional<ConsentStatus>> ConsentManager::ShowConsentFormIfRequired() {
    const auto platform = AGame::Service<IConsentPlatform>();
    // Having no platform is not a failure: Unknown leads to our own popup, while none would stop
    // start-up where TCFConsentRequired_ is set.
    if (!platform) co_return ConsentStatus::Unknown;

    std::optional<ConsentFormError> error = co_await WithTimeout(platform, platform->UpdateConsentInformation());
    // The form is tried only if the update went well and adverts can't be requested yet. An error
    // from either call is reported in the same way below.
    if (!error && !platform->CanRequestAds())
        error = co_await WithTimeout(platform, platform->LoadAndShowConsentFormIfRequired());
    if (!error) co_return platform->GetConsentStatus();
    if (!IsDestroyed()) ReportFormError(*error);
    co_return std::nullopt;
}

void ConsentManager::ReportFormError(const ConsentFormError& error) const {
    Debug::LogErrorFormat("{0}Google CMP consent error: ({1}) {2}", Log::I(this), error.code, error.message);
    // Without this requirement the log entry is enough, because GetPersonalizedAdsConsent goes on
    // to our own popup.
    if (!TCFConsentRequired_) return;
    // The two known codes get a text meant for players, with the platform's message as the detail.
    // Another code goes into the text itself: code 7 with "odd" reads "CMP error 7:odd".
    switch (error.code) {
    case ConsentFormError::NoInternet: return ShowErrorPanel(Translated(AndroidNoInternet_), error.message);
    case ConsentFormError::Timeout: return ShowErrorPanel(Translated(AndroidTimeout_), error.message);
    default: return ShowErrorPanel(Format("CMP error {0}:{1}", error.code, error.message));
    }
}

void ConsentManager::ActOn(ConsentStatus status) {
    switch (status) {
    case ConsentStatus::Unknown:
    case ConsentStatus::NotRequired: return AskWithOwnPopup();
    // Obtained says that the player has answered, not what the answer was, so CanRequestAds
    // supplies the yes or no. This status can only have come from the platform, so there is one to
    // ask.
    case ConsentStatus::Obtained: return OnPersonalizedAdsAnswered(AGame::Service<IConsentPlatform>()->CanRequestAds());
    // Still Required although no call failed: the form has ended without a recorded answer. The
    // panel opens whatever TCFConsentRequired_ says.
    case ConsentStatus::Required:
        Debug::LogError(Log::I(this) + "Unable to obtain consent through Google CMP");
        return ShowErrorPanel(Translated(ConsentNotObtained_));
    }
    throw ArgumentOutOfRangeException(Format("Unknown consent status {0}", int(status)));
}

void ConsentManager::AskWithOwnPopup() {
    // Tests whether the question was answered, not whether the answer was yes, so a player who
    // refused isn't asked again.
    if (PersonalizedAdsConsentDisplayed() || !PersonalizedAdsPopup_) {
        confirmationsFinished_ = true;
        return;
    }
    const Ref<ConsentController> popup = Instantiate(PersonalizedAdsPopup_, PopupParent());
    popup->OnConsentResult().Add(Bind<&ConsentManager::OnPersonalizedAdsAnswered>(this));
}

// Both our own popup and the platform's answer end here, so readers of the static properties
// needn't know who asked. With Obtained this runs at each start that asks the platform, which is
// how a choice changed later in the settings reaches Preferences. The flag comes last, so both
// answers are stored before Load can finish.
void ConsentManager::OnPersonalizedAdsAnswered(bool isAllowed) {
    PersonalizedAdsConsentDisplayed(true);
    PersonalizedAdsConsentReceived(isAllowed);
    confirmationsFinished_ = true;
}

void ConsentManager::ShowErrorPanel(const std::string& message, const std::string& details) const {
    Instantiate(ErrorMessageTembrel_, PopupParent())->DisplayMessage(message, /*showQuit=*/true, details);
}

Ref<RectTransform> ConsentManager::PopupParent() const {
    const auto windows = AGame::Service<WindowManager>();
    return ShowInWindowManager_ && windows ? windows->MainUI() : RootTransform_;
}

} // namespace Qorv
