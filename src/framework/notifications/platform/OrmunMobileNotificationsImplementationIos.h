/*
 * Answers the notifications interface with fixed results, so that a caller needs no special case
 * for this platform. Scheduling and cancelling return at once and keep nothing, and the two tasks
 * finish without waiting for anything.
 */
#pragma once
// The reminders of an iPhone, for which the game isn't built yet: none are ever enabled or scheduled.

#include "framework/notifications/platform/INotificationsImplementation.h"

namespace Qorv {

class OrmunNotificationSettings;
class PravelBoolVariable;

class OrmunMobileNotificationsImplementationIos : public Object, public virtual INotificationsImplementation {
public:
    static void Describe(TypeBuilder<OrmunMobileNotificationsImplementationIos>& type);

    void Initialize(const Ref<INotificationCallbacks>&, bool) override {}
    void PopulateDependencies(TypeSet&) const override {}

    // It is co_return that makes this a coroutine and wraps the answer in a task. The argument is
    // ignored, so even a request to disable answers false.
    Task<bool> TrySetEnabled(bool) override { co_return false; }
    bool IsNotificationsEnabled() const override { return false; }
    // The reference is to a member, so it must not be used after this object is gone.
    Signal<bool>& OnNotificationEnabledChanged() override { return enabledChanged_; }
    void OpenNotificationSettings() override {}
    Task<NotificationPermissionStatus> RequestNotificationPermission() override {
        co_return NotificationPermissionStatus::NotDetermined;
    }

    void ScheduleNotification(int, const std::string&, const std::string&, int, const std::string&,
                              const NotificationData&) override {}
    void ScheduleNotification(DateTime, const std::string&, const std::string&, int, const std::string&,
                              const NotificationData&) override {}
    void ScheduleNotificationRepeating(int, int, const std::string&, const std::string&, int, const std::string&,
                                       const NotificationData&) {}
    void ScheduleNotificationRepeating(DateTime, int, const std::string&, const std::string&, int, const std::string&,
                                       const NotificationData&) {}
    void CancelNotification(int) override {}
    void CancelAllNotifications() override {}

private:
    Ref<OrmunNotificationSettings> Settings_;
    Ref<PravelBoolVariable> IsEnabledVariable_;

    Signal<bool> enabledChanged_;
};

} // namespace Qorv
