#pragma once
// The reminders of one platform: the player's permission and his switch, and what is posted and cancelled.

#include "engine/base/DateTime.h"
#include "framework/core/services/ILoadable.h"
#include "framework/notifications/presets/ALocalNotificationPreset.h"

namespace Qorv {

class INotificationCallbacks;

enum class NotificationPermissionStatus { NotDetermined, Granted, Denied };

class INotificationsImplementation {
public:
    virtual ~INotificationsImplementation() = default;

    virtual void Initialize(const Ref<INotificationCallbacks>& callbacks, bool registerForPush) = 0;
    virtual void PopulateDependencies(TypeSet& dependencies) const = 0;

    // Gives whether they are enabled afterwards. Turning them on may ask the player.
    virtual Task<bool> TrySetEnabled(bool isEnabled) = 0;
    virtual bool IsNotificationsEnabled() const = 0;
    virtual Signal<bool>& OnNotificationEnabledChanged() = 0;
    virtual void OpenNotificationSettings() = 0;
    virtual Task<NotificationPermissionStatus> RequestNotificationPermission() = 0;

    // One that has the same ID is replaced. The profile is the ID of a channel.
    virtual void ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text, int id,
                                      const std::string& notificationProfile, const NotificationData& customData) = 0;
    virtual void ScheduleNotification(DateTime localTime, const std::string& title, const std::string& text, int id,
                                      const std::string& notificationProfile, const NotificationData& customData) = 0;
    virtual void CancelNotification(int id) = 0;
    virtual void CancelAllNotifications() = 0;
};

// The form in which a scene holds one.
class ANotificationsImplementation : public Component, public virtual INotificationsImplementation {
public:
    static void Describe(TypeBuilder<ANotificationsImplementation>& type);
};

} // namespace Qorv
