/*
 * Connects to the push service while the game loads, keeps what it delivers and passes it on
 * through the manager's own signals. LoadRoutine starts Connect but waits for it only for a
 * limited time, so a silent service can't hold up the start. Errors are caught and logged inside
 * Connect and GetTokenAsync. OnDestroy undoes the subscriptions.
 */
#include "framework/notifications/push/PushNotificationsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/core/platform/FirebaseCoreManager.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"

namespace Qorv {

REGISTER_TYPE(PushNotificationsManager);

void PushNotificationsManager::Describe(TypeBuilder<PushNotificationsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
}

void PushNotificationsManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<FirebaseCoreManager, IPushMessaging>();
}

Task<> PushNotificationsManager::LoadRoutine(Action<float>) {
    const Task<> connection = Connect();
    // Destruction ends the wait too, and then without the warning, which is meant for a service
    // that stays silent.
    if (!co_await HappensWithin(ServiceTimeoutSeconds, [&] { return connection.IsDone() || IsDestroyed(); }))
        Debug::LogWarning(Log::I(this) + "The push service doesn't answer. Start-up goes on without it.");
}

Task<> PushNotificationsManager::Connect() {
    try {
        const auto messaging = AGame::Service<IPushMessaging>();
        // Both subscriptions come before the first wait, so that a message or token that arrives
        // while the player is being asked for permission isn't missed.
        messaging->MessageReceived().Add(Bind<&PushNotificationsManager::OnMessageReceived>(this));
        messaging->TokenReceived().Add(Bind<&PushNotificationsManager::OnTokenReceived>(this));
        co_await messaging->RequestPermission();
        co_await GetTokenAsync();
    } catch (const std::exception&) {
        Debug::LogError("[PushNotifications] Initialization failed, read later exception.");
        Debug::LogException(std::current_exception(), this);
    }
}

Task<> PushNotificationsManager::GetTokenAsync() {
    try {
        // A fetched token takes the same path as an announced one, so it is stored and dispatched
        // in the same way.
        OnTokenReceived(co_await AGame::Service<IPushMessaging>()->GetToken());
    } catch (const std::exception&) {
        Debug::LogError("[PushNotifications] Token fetch failed, read later exception.");
        Debug::LogException(std::current_exception(), this);
    }
}

void PushNotificationsManager::OnTokenReceived(const std::string& token) {
    // Stored before the dispatch, so that a listener that reads PushToken() finds the new one.
    pushToken_ = token;
    pushTokenReceived_.Dispatch(token);
}

void PushNotificationsManager::OnMessageReceived(const std::optional<PushMessage>& message) {
    if (!message) return;
    receivedMessages_.push_back(*message);
    messageReceived_.Dispatch(*message);
}

void PushNotificationsManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    const auto messaging = AGame::Service<IPushMessaging>();
    if (!messaging) return;
    messaging->MessageReceived().Remove(Bind<&PushNotificationsManager::OnMessageReceived>(this));
    messaging->TokenReceived().Remove(Bind<&PushNotificationsManager::OnTokenReceived>(this));
}

} // namespace Qorv
