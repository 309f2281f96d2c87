/*
 * Sends the saved purchase log as a text file when the button is clicked. OnClick checks whether a
 * send is allowed, Send starts the upload as a routine, and OnFrame watches the result object that
 * it shares with this routine, to open the thank-you window on success.
 */
#include "framework/purchasing/logs/IAPLogsSendButton.h"

#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {
namespace {

DateTime lastSendTime;
// The time belongs to no button, so without this it would carry over into a game that is booted
// again in the same process.
CLEAR_ON_REBOOT(0, lastSendTime);

} // namespace

REGISTER_TYPE(IAPLogsSendButton);

void IAPLogsSendButton::Describe(TypeBuilder<IAPLogsSendButton>& type) {
    using Self = IAPLogsSendButton;
    type.Base<Component>();
    type.Requires<Button>();
    type.Field("WebhookChannel", &Self::WebhookChannel_);
    type.Field("IAPLogsVariable", &Self::IAPLogsVariable_);
    type.Field("UserIdVariable", &Self::UserIdVariable_);
    type.Field("ThankYouWindow", &Self::ThankYouWindow_);
    type.Field("SendCooldown", &Self::SendCooldown_);
}

void IAPLogsSendButton::OnCreate() {
    GetComponent<Button>()->OnClick().Add(Bind<&IAPLogsSendButton::OnClick>(this));
}

void IAPLogsSendButton::OnClick() {
    if (Clock::UtcNow() - lastSendTime < SendCooldown_.Value()) return;
    // A click that is dropped here doesn't start the cool-down, as the time is set further down.
    if (hasStartedSend_ || !WebhookChannel_ || !IAPLogsVariable_) return;
    // Stays set when the send fails too, so this button doesn't try again.
    hasStartedSend_ = true;
    lastSendTime = Clock::UtcNow();
    Send();
}

// Relies on OnClick having checked the channel and the log variable. The user ID is optional and
// may be left empty.
void IAPLogsSendButton::Send() {
    ChatMessage::Message message{.UserName_ = Application::ProductName(),
                                 .Content_ = UserIdVariable_ ? UserIdVariable_->GetValue() : ""};
    message.SetSilent();
    const ChatMessage::TextFile log{.Filename_ = "IAPLogs.txt", .Data_ = IAPLogsVariable_->GetValue()};
    result_ = New<DiscordWebhookChannel::WebRequestResult>();
    StartRoutine(WebhookChannel_->Send(message, {log}, result_));
}

void IAPLogsSendButton::OnFrame() {
    if (!result_ || result_->Result != WebResult::Success) return;
    // Let go first, or the window would be opened again on the next frame.
    result_ = nullptr;
    TryOpenWindow(ThankYouWindow_);
}

} // namespace Qorv
