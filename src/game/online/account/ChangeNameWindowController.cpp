/*
 * Runs the exchange between the input field, the local checks and the AuthenticationManager.
 * Typing updates just the state and the confirm button. A confirmed text passes the length check,
 * the word filter and a comparison with the present name before RequestChange sends it. The
 * outcome ends in Complete or Fail, which show a state and then dispatch their signal. A random
 * name enters through the same field and is sent only when confirmed.
 */
#include "game/online/account/ChangeNameWindowController.h"

#include "engine/base/Unicode.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Tweens.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/backend/BackendExceptions.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/words/WordGenerator.h"
#include "game/online/account/BadWordFilter.h"

namespace Entities {

namespace {

constexpr int ShortestName = 3;
constexpr int MostNameDraws = 100;
constexpr float NameTypingSeconds = 0.3f;

// Counts UTF-16 units, not letters: "ab" gives 2 and fails, "abc" gives 3 and passes, and a
// character beyond U+FFFF counts as two.
bool IsLongEnough(std::string_view name) {
    return Unicode::Utf16Length(name) >= ShortestName;
}

} // namespace

REGISTER_ENUM(ChangeNameWindowController::ChangeNameErrorState, None, Success, InvalidName, ProfaneName,
              NameNotAvailable, ServerError);
REGISTER_TYPE(ChangeNameWindowController);

void ChangeNameWindowController::Describe(TypeBuilder<ChangeNameWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("InputField", &ChangeNameWindowController::InputField_).Required();
    type.Field("ConfirmButton", &ChangeNameWindowController::ConfirmButton_);
    type.Field("GenerateRandomButton", &ChangeNameWindowController::GenerateRandomButton_);
    type.Field("NameGenerator", &ChangeNameWindowController::NameGenerator_).Required();
    type.Field("BadWordFilter", &ChangeNameWindowController::BadWordFilter_).Required();
    type.Field("SendingRequestToggle", &ChangeNameWindowController::SendingRequestToggle_);
    type.Field("OpenedInLeaderboardsToggle", &ChangeNameWindowController::OpenedInLeaderboardsToggle_);
    type.Field("ResultState", &ChangeNameWindowController::ResultState_).Required();
    type.Field("ServerErrorText", &ChangeNameWindowController::ServerErrorText_).Required();
}

void ChangeNameWindowController::OnShow() {
    using Self = ChangeNameWindowController;
    WindowController::OnShow();
    authManager_ = AGame::Service<AuthenticationManager>();
    if (!authManager_) return;

    ConfirmButton_->OnClick().AddUnique(Bind<&Self::OnConfirmClicked>(this));
    if (GenerateRandomButton_) GenerateRandomButton_->OnClick().AddUnique(Bind<&Self::OnRandomClicked>(this));
    InputField_->OnValueChanged().AddUnique(Bind<&Self::OnTextChanged>(this));

    InputField_->Content(authManager_->PlayerName());
    InputField_->ForceLabelUpdate();
    // Comes after the field is filled: if that raises OnValueChanged, OnTextChanged has shown a
    // state of its own, which this one replaces.
    ShowState(ChangeNameErrorState::None);
    OpenedInLeaderboardsToggle_->State(CurrentContext().OpenedInLeaderboards);
}

// Takes back the subscriptions of OnShow. The typing ends first, or it would go on writing into
// the field of a hidden window.
void ChangeNameWindowController::OnHide() {
    using Self = ChangeNameWindowController;
    typing_.Kill();
    if (ConfirmButton_) ConfirmButton_->OnClick().Remove(Bind<&Self::OnConfirmClicked>(this));
    if (GenerateRandomButton_) GenerateRandomButton_->OnClick().Remove(Bind<&Self::OnRandomClicked>(this));
    if (InputField_) InputField_->OnValueChanged().Remove(Bind<&Self::OnTextChanged>(this));
    WindowController::OnHide();
}

void ChangeNameWindowController::OnTextChanged(const std::string& text) {
    ShowState(IsLongEnough(text) ? ChangeNameErrorState::None : ChangeNameErrorState::InvalidName);
    ConfirmButton_->Interactable(IsLongEnough(text));
}

void ChangeNameWindowController::OnConfirmClicked() {
    const std::string text = InputField_->Content();
    if (!IsLongEnough(text)) return ShowState(ChangeNameErrorState::InvalidName);

    // The masked text goes into the field and nothing is sent, so the player sees which part was
    // refused and has to confirm again.
    if (const std::string cleaned = BadWordFilter_->ReplaceAll(text); cleaned != text) {
        InputField_->Content(cleaned);
        return ShowState(ChangeNameErrorState::ProfaneName);
    }
    if (!authManager_) return;
    if (text == authManager_->PlayerName())
        Complete();
    else
        RequestChange(text).Forget();
}

// Takes the name by value, since the coroutine can run on after OnConfirmClicked has returned and
// its local text is gone.
Task<> ChangeNameWindowController::RequestChange(std::string name) {
    SendingRequestToggle_->State(true);
    const auto response = co_await authManager_->ChangePlayerName(std::move(name));
    // The window may have been destroyed during the wait, and the lines below use its members.
    if (IsDestroyed()) co_return;

    SendingRequestToggle_->State(false);
    if (!response.Sucessfull()) co_return Fail(response);
    InputField_->Content(AuthenticationManager::SplitNameAndSuffix(response.Value()).name);
    Complete();
}

void ChangeNameWindowController::Complete() {
    ShowState(ChangeNameErrorState::Success);
    changeCompletedSignal_.Dispatch();
    if (CurrentContext().OpenedInLeaderboards) CloseWindow();
}

void ChangeNameWindowController::Fail(const ZelResponse<>& response) {
    // The code is compared only once the exception is known to be an AuthenticationException.
    // Other failures show the reason that came with the response.
    if (ErrorAs<AuthenticationException>(response.Exception()) &&
        response.ErrorCode() == AuthenticationException::InvalidParameters) {
        ShowState(ChangeNameErrorState::InvalidName);
    } else {
        ShowState(ChangeNameErrorState::ServerError);
        ServerErrorText_->Content(response.FailureReason().value_or(""));
    }
    changeFailedSignal_.Dispatch();
}

void ChangeNameWindowController::OnRandomClicked() {
    const auto name = DrawCleanName();
    if (!name) return;

    // A second click within the 0.3 seconds would otherwise leave two tweens writing into the same
    // field.
    typing_.Kill();
    const auto content = PropertyOf(*InputField_, &InputField::Content, &InputField::Content);
    // Unscaled, so the typing keeps its speed while game time is slowed or paused.
    typing_ = Tweens::Type(content, *name, NameTypingSeconds).Unscaled();
    ShowState(ChangeNameErrorState::None);
}

// Each draw hands the generator a new random number, and is dropped if it yields no name or one
// with a bad word. The limit keeps the loop from running forever when nothing passes. Even if half
// of the names were refused, 100 misses in a row would be practically impossible, so the error
// points to the generator's or the filter's data.
std::optional<std::string> ChangeNameWindowController::DrawCleanName() const {
    for (int draw = 0; draw < MostNameDraws; ++draw) {
        const auto name = NameGenerator_->GenerateRandomWord(Random::Range(0, std::numeric_limits<int>::max()));
        if (name && !BadWordFilter_->Contains(*name)) return name;
    }
    Debug::LogError("The name generator gives no usable name.");
    return std::nullopt;
}

void ChangeNameWindowController::ShowState(ChangeNameErrorState state) {
    ResultState_->ApplyState(state);
}

} // namespace Entities
