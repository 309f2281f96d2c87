#pragma once
// The reminders of an Android phone. Both the player's own switch and the phone's permission have to be on.

#include "framework/notifications/INotificationCallbacks.h"
#include "framework/notifications/platform/INotificationCenter.h"
#include "framework/notifications/platform/INotificationsImplementation.h"

namespace Qorv {

class OrmunNotificationSettings;
class PravelBoolVariable;

class OrmunMobileNotificationsImplementationAndroid : public Object, public virtual INotificationsImplementation {
public:
    static void Describe(TypeBuilder<OrmunMobileNotificationsImplementationAndroid>& type);

    void Initialize(const Ref<INotificationCallbacks>& callbacks, bool registerForPush) override;
    void PopulateDependencies(TypeSet& dependencies) const override;
    // Tells of the reminder by which the player has come, if there is one.
    void ReportOpeningNotification() const;

    Task<bool> TrySetEnabled(bool isEnabled) override;
    bool IsNotificationsEnabled() const override;
    Signal<bool>& OnNotificationEnabledChanged() override { return enabledChanged_; }
    void OpenNotificationSettings() override;
    Task<NotificationPermissionStatus> RequestNotificationPermission() override;

    void ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text, int id,
                              const std::string& notificationProfile, const NotificationData& customData) override;
    void ScheduleNotification(DateTime localTime, const std::string& title, const std::string& text, int id,
                              const std::string& notificationProfile, const NotificationData& customData) override;
    void ScheduleNotificationRepeating(int firstTriggerInSeconds, int intervalInSeconds, const std::string& title,
                                       const std::string& text, int id, const std::string& notificationProfile,
                                       const NotificationData& customData);
    void ScheduleNotificationRepeating(DateTime firstTrigger, int intervalInSeconds, const std::string& title,
                                       const std::string& text, int id, const std::string& notificationProfile,
                                       const NotificationData& customData);
    void CancelNotification(int id) override;
    void CancelAllNotifications() override;

    // The answer to the phone's own question, once the player has given it.
    static Task<NotificationPermissionStatus> AnswerTo(Ref<IPermissionRequest> request);

private:
    void OnReceived(const NotificationIntent& intent);
    // Explains first what the game asks for, where the phone says so.
    Task<Ref<IPermissionRequest>> AskForPermission();
    Task<> ShowRationale();
    void Schedule(PlatformNotification notification, int id, const std::string& notificationProfile,
                  const NotificationData& customData);

    Ref<OrmunNotificationSettings> Settings_;
    Ref<PravelBoolVariable> IsEnabledVariable_;

    Ref<INotificationCallbacks> callbacks_;
    Signal<bool> enabledChanged_;
};

} // namespace Qorv
