#pragma once
// Posts the saved purchase log to a chat channel, under the player's ID, and thanks the player once it has arrived.
// Each button sends once, and all of them share one cool-down.

#include "framework/data/values/UTimeSpan.h"
#include "framework/web/chat/DiscordWebhookChannel.h"

namespace Qorv {

template <class T> class AVariable;
class PersistentStringVariable;
class WindowDefinition;

class IAPLogsSendButton : public Component {
public:
    static void Describe(TypeBuilder<IAPLogsSendButton>& type);

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void OnClick();
    void Send();

    Ref<DiscordWebhookChannel> WebhookChannel_;
    Ref<PersistentStringVariable> IAPLogsVariable_;
    Ref<AVariable<std::string>> UserIdVariable_;
    Ref<WindowDefinition> ThankYouWindow_;
    UTimeSpan SendCooldown_ = TimeSpan::FromSeconds(30);

    bool hasStartedSend_ = false;
    Ref<DiscordWebhookChannel::WebRequestResult> result_;
};

} // namespace Qorv
