/*
 * Turns three buttons into one yes or no: accept reports true, reject and continue both report
 * false. OnCreate adds the listeners and shows accept and reject. The mode setters change only
 * which buttons are visible, so they have to run after OnCreate, which would otherwise undo their
 * choice.
 */
#include "framework/startup/consent/ConsentController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(ConsentController);

namespace {

Button& ShowRequired(const Ref<Button>& button, std::string_view name) {
    if (!button) throw NullReferenceException(Format("{0} reference missing", name));
    button->GetObject().SetActive(true);
    return *button;
}

void HideIfPresent(const Ref<Button>& button) {
    if (button) button->GetObject().SetActive(false);
}

} // namespace

void ConsentController::Describe(TypeBuilder<ConsentController>& type) {
    type.Base<Component>();
    type.Field("AcceptButton", &ConsentController::AcceptButton_);
    type.Field("RejectButton", &ConsentController::RejectButton_);
    type.Field("ContinueButton", &ConsentController::ContinueButton_);
}

void ConsentController::OnCreate() {
    ShowRequired(AcceptButton_, "AcceptButton").OnClick().Add(Bind<&ConsentController::Accept>(this));
    ShowRequired(RejectButton_, "RejectButton").OnClick().Add(Bind<&ConsentController::Reject>(this));
    // ShowRequired throws on a missing button, so this one must be set even for a popup that stays
    // with accept and reject.
    ShowRequired(ContinueButton_, "ContinueButton").OnClick().Add(Bind<&ConsentController::Reject>(this));
    HideIfPresent(ContinueButton_);
}

void ConsentController::SetAcceptOnlyMode() {
    ShowRequired(AcceptButton_, "AcceptButton");
    HideIfPresent(RejectButton_);
    HideIfPresent(ContinueButton_);
}

void ConsentController::SetContinueOnlyMode() {
    HideIfPresent(AcceptButton_);
    HideIfPresent(RejectButton_);
    ShowRequired(ContinueButton_, "ContinueButton");
}

void ConsentController::Answer(bool isAccepted) {
    // The event goes first, since it belongs to this component, which goes with its object.
    onConsentResult_.Invoke(isAccepted);
    Destroy(&GetObject());
}

} // namespace Qorv
