/*
 * Turns a debug command into a tapped push message and answers requests for a token. The command
 * puts its message into a list, and the service's OnFrame hands the list to the listeners.
 */
#include "standins/push/PushMessagingStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/files/UriUtils.h"

namespace StandIns {
namespace {

// Lives outside the service, so that a command can run before there is one.
std::vector<PushMessage> waitingMessages;
CLEAR_WITH_MODES(waitingMessages);

DEBUG_COMMAND("push:QUERY", "tap a push message with this data, such as act=shop", [](const std::string& query) {
    waitingMessages.push_back({.isOpened = true, .data = UriUtils::DecodeAndUnescape(query)});
});

} // namespace

REGISTER_TYPE(PushMessagingStandIn);

void PushMessagingStandIn::Describe(TypeBuilder<PushMessagingStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IPushMessaging>();
}

void PushMessagingStandIn::OnFrame() {
    // Messages wait until somebody listens, so one from before that isn't lost.
    if (!messageReceived_) return;
    // The list is emptied first. A message that a listener causes to be added comes in the next
    // frame and doesn't disturb this loop.
    for (const PushMessage& message : std::exchange(waitingMessages, {}))
        messageReceived_.Invoke(message);
}

Task<> PushMessagingStandIn::RequestPermission() {
    co_await UntilDue(Service::Push); // The player agrees. Only the token can fail.
}

Task<std::string> PushMessagingStandIn::GetToken() {
    if (co_await WhenDue(*this, Service::Push) == Outcome::Failure)
        throw InvalidOperationException("The push service gives no token.");
    co_return "demo-token";
}

} // namespace StandIns
