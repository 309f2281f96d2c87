/*
 * Fills a panel with a message and an optional detail, and ties its button to Application::Quit.
 * The message text must be set, while the detail text and the button are passed over if they are
 * missing.
 */
#include "framework/startup/consent/ErrorMessageDisplay.h"

#include "engine/app/Application.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(ErrorMessageDisplay);

void ErrorMessageDisplay::Describe(TypeBuilder<ErrorMessageDisplay>& type) {
    type.Base<Component>();
    type.Field("MessageText", &ErrorMessageDisplay::MessageText_).Required();
    type.Field("ErrorDetailText", &ErrorMessageDisplay::ErrorDetailText_);
    type.Field("QuitButton", &ErrorMessageDisplay::QuitButton_);
}

void ErrorMessageDisplay::OnCreate() {
    if (QuitButton_) QuitButton_->OnClick().Add(&Application::Quit);
}

void ErrorMessageDisplay::DisplayMessage(const std::string& message, bool showQuit, const std::string& errorDetails) {
    MessageText_->Content(message);
    // Empty details are written too, so none are left from an earlier message.
    if (ErrorDetailText_) ErrorDetailText_->Content(errorDetails);
    if (QuitButton_) QuitButton_->GetObject().SetActive(showQuit);
}

} // namespace Qorv
