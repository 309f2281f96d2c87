#pragma once
// Plays the service for push messages. Nobody sends any but `--do F:push:act=shop`, which the player taps at once.

#include "framework/core/services/AService.h"
#include "framework/notifications/push/IPushMessaging.h"
#include "standins/StandIns.h"

namespace StandIns {

class PushMessagingStandIn : public AService<IPushMessaging>, public virtual IPushMessaging {
public:
    static void Describe(TypeBuilder<PushMessagingStandIn>& type);

    Event<const std::optional<PushMessage>&>& MessageReceived() override { return messageReceived_; }
    Event<const std::string&>& TokenReceived() override { return tokenReceived_; }
    Task<> RequestPermission() override;
    Task<std::string> GetToken() override;

protected:
    void OnFrame() override;

private:
    Event<const std::optional<PushMessage>&> messageReceived_;
    Event<const std::string&> tokenReceived_;
};

} // namespace StandIns
