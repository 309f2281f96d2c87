/*
 * Plays the consent platform from three pieces of state: the mode chosen by the debug command,
 * whether an update has succeeded, and the form's answer, which is kept in a file. The status is
 * derived from these on every call, and whether ads may be requested follows from it. Calls that
 * need the platform go through Connect first, so the service's mode can delay or fail them.
 */
#include "standins/consent/ConsentStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/base/Logger.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/startup/consent/ConsentController.h"
#include "framework/startup/consent/ConsentManager.h"

namespace StandIns {

REGISTER_TYPE(ConsentStandIn);

namespace {

// The last two both keep a start without a desktop from answering for itself. Only PlatformForm
// also makes the form required.
enum class Questions { OnlyOnADesktop, OwnPopups, PlatformForm };

Questions questions = Questions::OnlyOnADesktop;
CLEAR_WITH_MODES(questions);

void ChooseQuestions(const std::string& choice) {
    if (choice != "ask" && choice != "required") throw FormatException("Consent is either 'ask' or 'required'.");
    questions = choice == "ask" ? Questions::OwnPopups : Questions::PlatformForm;
}

DEBUG_COMMAND("consent:ask|required", "in frame 1: ask the first start's questions also headless; with the legal form",
              ChooseQuestions);

std::filesystem::path AnswerFile() {
    return Folder() / "consent.json";
}

// A file that is missing, isn't JSON or holds no boolean counts as no answer, so the form can be
// asked again.
std::optional<bool> ReadFormAnswer() {
    if (!std::filesystem::exists(AnswerFile())) return std::nullopt;
    const JsonValue stored = JsonValue::TryParse(Files::ReadText(AnswerFile())).value_or(nullptr);
    return stored["consents"].IsBool() ? std::optional(stored["consents"].AsBool()) : std::nullopt;
}

} // namespace

void ConsentStandIn::Describe(TypeBuilder<ConsentStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IConsentPlatform>();
    type.Field("Form", &ConsentStandIn::Form_);
}

void ConsentStandIn::OnCreate() {
    AService::OnCreate();
    // An answer from an earlier run counts at once, even before the first update.
    answer_ = ReadFormAnswer();
}

void ConsentStandIn::OnStart() {
    if (Device::HasDesktop() || questions != Questions::OnlyOnADesktop) return;
    if (!ConsentManager::PPToSConsentReceived()) ConsentManager::PPToSConsentReceived(true);
    if (ConsentManager::PersonalizedAdsConsentDisplayed()) return;
    // Marks the question on personalized ads as asked and declined. An answer that is already
    // there stays untouched.
    ConsentManager::PersonalizedAdsConsentDisplayed(true);
    ConsentManager::PersonalizedAdsConsentReceived(false);
}

IConsentPlatform::Call ConsentStandIn::UpdateConsentInformation() {
    const std::optional<ConsentFormError> error = co_await Connect();
    if (!error) isUpdated_ = true;
    co_return error;
}

// The form's answer decides if there is one: after a no this is false although the status is
// Obtained. Without an answer, ads need an update that found no form required.
bool ConsentStandIn::CanRequestAds() const {
    return answer_.value_or(GetConsentStatus() == ConsentStatus::NotRequired);
}

IConsentPlatform::Call ConsentStandIn::LoadAndShowConsentFormIfRequired() {
    const std::optional<ConsentFormError> error = co_await Connect();
    // Before a successful update the status is Unknown, so no form appears. That is no error
    // either.
    if (!error && GetConsentStatus() == ConsentStatus::Required) co_await ShowForm();
    co_return error;
}

ConsentStatus ConsentStandIn::GetConsentStatus() const {
    if (answer_.has_value()) return ConsentStatus::Obtained;
    if (!isUpdated_) return ConsentStatus::Unknown;
    return questions == Questions::PlatformForm ? ConsentStatus::Required : ConsentStatus::NotRequired;
}

PrivacyOptionsRequirementStatus ConsentStandIn::GetPrivacyOptionsRequirementStatus() const {
    switch (GetConsentStatus()) {
    case ConsentStatus::Unknown: return PrivacyOptionsRequirementStatus::Unknown;
    case ConsentStatus::NotRequired: return PrivacyOptionsRequirementStatus::NotRequired;
    // Obtained counts as Required here, so a player who has answered can still change the choice.
    default: return PrivacyOptionsRequirementStatus::Required;
    }
}

IConsentPlatform::Call ConsentStandIn::ShowPrivacyOptionsForm() {
    const std::optional<ConsentFormError> error = co_await Connect();
    // Shown whatever the status is, unlike above.
    if (!error) co_await ShowForm();
    co_return error;
}

IConsentPlatform::Call ConsentStandIn::Connect() {
    if (co_await WhenDue(*this, Service::Consent) == Outcome::Success) co_return std::nullopt;
    co_return ConsentFormError{ConsentFormError::NoInternet, "The consent platform can't be reached."};
}

Task<> ConsentStandIn::ShowForm() {
    const TaskSource<bool> dismissed;
    shownForm_ = Instantiate(Form_, &GetTransform());
    // The callback holds its own copy of the task source, and only the first result counts.
    shownForm_->OnConsentResult().Add([dismissed](bool isYes) { dismissed.TrySetResult(isYes); });
    answer_ = co_await dismissed.GetTask();
    // The answer is already set in memory, so this run keeps it even if the file can't be written.
    Logger::Guard([&] { Files::Write(AnswerFile(), JsonValue::Object({{"consents", *answer_}}).ToString()); });
}

} // namespace StandIns
