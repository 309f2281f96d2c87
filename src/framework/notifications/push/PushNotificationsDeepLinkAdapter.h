#pragma once
// The source of the deep links that push messages carry. Only a message that the player has tapped leads anywhere.

#include "framework/links/deep/ADeepLinkAdapter.h"
#include "framework/notifications/push/PushNotificationsManager.h"

namespace Qorv {

class PushNotificationsDeepLinkAdapter : public AServiceDeepLinkAdapter<PushNotificationsManager> {
public:
    static void Describe(TypeBuilder<PushNotificationsDeepLinkAdapter>& type);

    std::string GetDisplayName() const override { return "Push Notification Parameters"; }

protected:
    void Initialize(PushNotificationsManager& manager) override;
    void Terminate(PushNotificationsManager& manager) override;

private:
    void OnMessageReceived(const PushMessage& message);
};

} // namespace Qorv
