/*
 * Turns push messages that were tapped into deep links by dispatching their data. Initialize
 * subscribes to the manager and then replays the messages it has kept through the same handler, so
 * early and later ones are treated alike and in the order of their arrival. Terminate takes the
 * listener off again.
 */
#include "framework/notifications/push/PushNotificationsDeepLinkAdapter.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PushNotificationsDeepLinkAdapter);

void PushNotificationsDeepLinkAdapter::Describe(TypeBuilder<PushNotificationsDeepLinkAdapter>& type) {
    type.Base<ADeepLinkAdapter>();
}

void PushNotificationsDeepLinkAdapter::Initialize(PushNotificationsManager& manager) {
    manager.MessageReceived().AddListener(Bind<&PushNotificationsDeepLinkAdapter::OnMessageReceived>(this));
    // The message that opened the game has come before this adapter was there.
    for (const PushMessage& message : manager.ReceivedMessages())
        OnMessageReceived(message);
}

void PushNotificationsDeepLinkAdapter::Terminate(PushNotificationsManager& manager) {
    manager.MessageReceived().RemoveListener(Bind<&PushNotificationsDeepLinkAdapter::OnMessageReceived>(this));
}

void PushNotificationsDeepLinkAdapter::OnMessageReceived(const PushMessage& message) {
    if (message.isOpened) DeepLinkReceived().Dispatch(message.data);
}

} // namespace Qorv
