#pragma once
// The source of the deep links that reminders carry in their custom data.

#include "framework/links/deep/ADeepLinkAdapter.h"
#include "framework/notifications/NotificationsManager.h"

namespace Qorv {

class NotificationsDeepLinkAdapter : public AServiceDeepLinkAdapter<NotificationsManager> {
public:
    static void Describe(TypeBuilder<NotificationsDeepLinkAdapter>& type);

    std::string GetDisplayName() const override { return "Notification User Data"; }

protected:
    void Initialize(NotificationsManager& manager) override;
    void Terminate(NotificationsManager& manager) override;

private:
    void OnNotificationClicked(const ReceivedNotificationInfo& notification);
};

} // namespace Qorv
