/*
 * Fills the labels of the error window from whatever context it is opened with: the three texts of
 * a BaseErrorWindowContext, a plain string as the message, or a fixed message for anything else.
 * PrepareToOpenWindow picks the case and the local Show writes each label.
 */
#include "framework/view/windows/dialogs/BaseErrorWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"

namespace Qorv {
namespace {

// A missing label or empty words change nothing, not even whether the label is active. A label
// that the template hides thus comes up only when there are words for it.
void Show(const Ref<Text>& label, const std::string& words) {
    if (!label || words.empty()) return;
    // Otherwise the template's own words would come back with the next change of language.
    if (const auto binder = label->GetComponent<TextBinder>()) binder->Enabled(false);
    label->Content(words);
    label->GetObject().SetActive(true);
}

} // namespace

REGISTER_TYPE(BaseErrorWindowController);

void BaseErrorWindowController::Describe(TypeBuilder<BaseErrorWindowController>& type) {
    type.Base<BaseWindowController>();
    type.Field("WindowTitleText", &BaseErrorWindowController::WindowTitleText_);
    type.Field("ErrorMessageText", &BaseErrorWindowController::ErrorMessageText_);
    type.Field("ErrorDetailsText", &BaseErrorWindowController::ErrorDetailsText_);
}

void BaseErrorWindowController::PrepareToOpenWindow(const Any& context) {
    const auto error = context.As<BaseErrorWindowContext>();
    // A context of 5 is neither kind, so the message becomes "Unknown error". Title and details
    // aren't touched here.
    if (!error) return Show(ErrorMessageText_, context.TryGet<std::string>().value_or("Unknown error"));
    Show(WindowTitleText_, error->WindowTitle);
    Show(ErrorMessageText_, error->ErrorMessage);
    Show(ErrorDetailsText_, error->ErrorDetails);
}

} // namespace Qorv
