/*
 * Declares the single object through which notifications are scheduled, cancelled and enabled. It
 * creates both phone implementations together with itself and keeps a separate reference to the
 * one in use. Initialize() has to come before the first reminder, as it sets that reference.
 */
#pragma once
// Hands everything on to the implementation of the platform that the game runs on, once it is initialised.

#include "framework/notifications/platform/OrmunMobileNotificationsImplementationAndroid.h"
#include "framework/notifications/platform/OrmunMobileNotificationsImplementationIos.h"

namespace Qorv {

class OrmunNotificationsImplementation : public ANotificationsImplementation {
public:
    static void Describe(TypeBuilder<OrmunNotificationsImplementation>& type);

    void Initialize(const Ref<INotificationCallbacks>& callbacks, bool registerForPush) override;
    void PopulateDependencies(TypeSet& dependencies) const override;

    Task<bool> TrySetEnabled(bool isEnabled) override;
    bool IsNotificationsEnabled() const override;
    // The signal belongs to the Android implementation, so the reference lasts only as long as
    // that object.
    Signal<bool>& OnNotificationEnabledChanged() override;
    void OpenNotificationSettings() override;
    // Only the phone's own question, without an explanation before it.
    Task<NotificationPermissionStatus> RequestNotificationPermission() override;

    void ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text, int id,
                              const std::string& notificationProfile, const NotificationData& customData) override;
    void ScheduleNotification(DateTime localTime, const std::string& title, const std::string& text, int id,
                              const std::string& notificationProfile, const NotificationData& customData) override;
    void CancelNotification(int id) override;
    void CancelAllNotifications() override;

protected:
    void OnAppPause(bool isPaused) override;

private:
    // It is created at once because PopulateDependencies() and OnNotificationEnabledChanged() use
    // it without a null check, even before Initialize().
    Ref<OrmunMobileNotificationsImplementationAndroid> AndroidImplementation_ =
        New<OrmunMobileNotificationsImplementationAndroid>();
    Ref<OrmunMobileNotificationsImplementationIos> IOSImplementation_ =
        New<OrmunMobileNotificationsImplementationIos>();

    // Null until Initialize(), and afterwards the same object as AndroidImplementation_. The other
    // methods read it as the sign that they may forward a call.
    Ref<INotificationsImplementation> platformImplementation_;
};

} // namespace Qorv
