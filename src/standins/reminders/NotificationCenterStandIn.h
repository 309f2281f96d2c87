#pragma once
// Plays the phone's service for reminders: they come as notices of the desktop. The player's permission is granted,
// unless the mode of "reminders" says fail.

#include "framework/core/services/AService.h"
#include "framework/notifications/platform/INotificationCenter.h"
#include "standins/reminders/ReminderSchedule.h"

namespace StandIns {

class NotificationCenterStandIn : public AService<INotificationCenter>, public virtual INotificationCenter {
public:
    static void Describe(TypeBuilder<NotificationCenterStandIn>& type);

    // Brings the player back into the game by a reminder that is still to come.
    void Tap(int id);

    Event<const NotificationIntent&>& NotificationReceived() override { return notificationReceived_; }
    // A desktop has no channels, and presents its notices in its own way.
    void Initialize(PresentationOptions, const NotificationChannel&) override {}
    bool InitializePlatform() override { return true; }
    void RegisterChannel(const NotificationChannel&) override {}
    std::optional<NotificationIntent> TakeOpeningIntent() override { return std::exchange(openingIntent_, {}); }

    bool IsPostingAllowed() const override;
    bool ShouldShowRationale() const override { return !IsPostingAllowed(); }
    Ref<IPermissionRequest> RequestPermission() override;
    void OpenSettings() override;

    void Post(const PlatformNotification& notification, int id, const std::string& channelID) override;
    void Cancel(int id) override { schedule_->Remove(id); }
    void CancelAll() override { schedule_->Clear(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    std::optional<ReminderSchedule> schedule_;
    std::optional<NotificationIntent> openingIntent_;
    Event<const NotificationIntent&> notificationReceived_;
};

} // namespace StandIns
