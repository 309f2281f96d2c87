/*
 * Turns clicked reminders into deep links: the custom data is decoded and, unless empty, sent on
 * through DeepLinkReceived.
 */
#include "framework/notifications/NotificationsDeepLinkAdapter.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(NotificationsDeepLinkAdapter);

void NotificationsDeepLinkAdapter::Describe(TypeBuilder<NotificationsDeepLinkAdapter>& type) {
    type.Base<ADeepLinkAdapter>();
}

void NotificationsDeepLinkAdapter::Initialize(NotificationsManager& manager) {
    // A click that opened the game may have come before this adapter listened, so the manager's
    // stored one is handled first.
    if (const auto& opening = manager.ClickedNotification()) OnNotificationClicked(*opening);
    manager.NotificationClickedSignal().AddListener(Bind<&NotificationsDeepLinkAdapter::OnNotificationClicked>(this));
}

void NotificationsDeepLinkAdapter::Terminate(NotificationsManager& manager) {
    // Must name the same method and object as in Initialize to match that listener.
    manager.NotificationClickedSignal().RemoveListener(
        Bind<&NotificationsDeepLinkAdapter::OnNotificationClicked>(this));
}

void NotificationsDeepLinkAdapter::OnNotificationClicked(const ReceivedNotificationInfo& notification) {
    const DeepLinkData data = UriUtils::DecodeAndUnescape(notification.UserData);
    if (!data.empty()) DeepLinkReceived().Dispatch(data);
}

} // namespace Qorv
