#pragma once
// Keeps the messages that the game's servers have pushed to this device since the start, and the token by which they
// reach it.

#include "framework/core/services/AService.h"
#include "framework/notifications/push/IPushMessaging.h"

namespace Qorv {

class PushNotificationsManager : public ALoadableServiceManager<PushNotificationsManager> {
public:
    static void Describe(TypeBuilder<PushNotificationsManager>& type);

    // Empty until one has come. The same token may be announced twice.
    const std::string& PushToken() const { return pushToken_; }
    Signal<const std::string&>& PushTokenReceived() { return pushTokenReceived_; }

    // The oldest first.
    const std::vector<PushMessage>& ReceivedMessages() const { return receivedMessages_; }
    Signal<const PushMessage&>& MessageReceived() { return messageReceived_; }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    // It ends well whatever the push service does, and after some seconds without an answer.
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    Task<> Connect();
    Task<> GetTokenAsync();
    void OnTokenReceived(const std::string& token);
    void OnMessageReceived(const std::optional<PushMessage>& message);

    std::string pushToken_;
    std::vector<PushMessage> receivedMessages_;
    Signal<const std::string&> pushTokenReceived_;
    Signal<const PushMessage&> messageReceived_;
};

} // namespace Qorv
