#pragma once
// The service that schedules the game's reminders. Those for the time away are posted whenever the game goes to the
// background and cancelled when it comes back, so the player sees none of them while he plays. See
// docs/framework/notifications.md.

#include "framework/core/services/AService.h"
#include "framework/notifications/INotificationCallbacks.h"
#include "framework/notifications/platform/INotificationsImplementation.h"
#include "framework/notifications/presets/NotificationSetupDefinition.h"

namespace Qorv {

class LocalAutoNotificationPreset;

class NotificationsManager : public ALoadableServiceManager<NotificationsManager>,
                             public virtual INotificationCallbacks {
public:
    static void Describe(TypeBuilder<NotificationsManager>& type);

    // Whether the player gets reminders. Turning them on may ask him for the phone's permission.
    Task<bool> TrySetEnabled(bool isEnabled);
    bool IsNotificationsEnabled() const;
    Signal<bool>& OnNotificationEnabledChanged();
    void OpenNotificationSettings();
    Task<NotificationPermissionStatus> RequestNotificationPermission();

    // The one by which the player came to the game, or the last that he tapped since.
    const std::optional<ReceivedNotificationInfo>& ClickedNotification() const { return clickedNotification_; }
    const std::vector<ReceivedNotificationInfo>& ReceivedNotifications() const { return receivedNotifications_; }
    Signal<const ReceivedNotificationInfo&>& NotificationClickedSignal() { return notificationClicked_; }
    bool TryGetNotificationPreset(const ReceivedNotificationInfo& notification,
                                  Ref<ALocalNotificationPreset>& preset) const;

    // Asks all presets of the mode anew, the most important first.
    virtual void RescheduleNotifications(ScheduleModes mode);
    void CancelNotificationInMode(ScheduleModes mode);

    void ScheduleNotification(const ALocalNotificationPreset& preset, const ScheduleSetup& schedule,
                              const NotificationData& customData);
    void ScheduleNotification(const ALocalNotificationPreset& preset, int triggerInSeconds,
                              const NotificationData& customData);
    void ScheduleNotification(const ALocalNotificationPreset& preset, DateTime localTime,
                              const NotificationData& customData);
    // At the preset's own time, whatever its condition says.
    void ScheduleNotification(const LocalAutoNotificationPreset& preset, const NotificationData& customData);
    void ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text, int id,
                              const std::string& notificationProfile, const NotificationData& customData = {});

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnAppPause(bool isPaused) override;

    void OnInitialized() override;
    void OnNotificationClicked(const std::optional<ReceivedNotificationInfo>& notification) override;
    void OnReceivedNotifications(const std::vector<ReceivedNotificationInfo>& notifications) override;

private:
    const std::vector<NotificationProbability>& Presets() const;
    void EnsureInitialized();
    void TrySchedule(const NotificationProbability& entry, std::vector<int>& chosenSeconds);

    bool Enabled_ = true;
    bool RegisterForPush_ = true;
    Ref<ANotificationsImplementation> Implementation_;
    Ref<NotificationSetupDefinition> SetupDefinition_;
    std::vector<NotificationProbability> NotificationPresetsByPriority_; // For a manager without a definition.

    bool isInitialized_ = false;
    std::optional<ReceivedNotificationInfo> clickedNotification_;
    std::vector<ReceivedNotificationInfo> receivedNotifications_;
    Signal<const ReceivedNotificationInfo&> notificationClicked_;
    Signal<bool> neverChanged_; // For listeners of a manager without an implementation.
};

} // namespace Qorv
