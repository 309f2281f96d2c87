/*
 * Decides which reminder presets get scheduled and passes them to a platform implementation, which
 * reports back through the callbacks here. Loading initialises the implementation; once it answers
 * with OnInitialized, old reminders are cancelled and the presets for game start are scheduled.
 * Going to the background schedules another group, and coming back cancels it. Each round goes
 * through the presets in list order, so earlier ones claim their time first. Clicks are stored as
 * well as signalled, for those who start listening late.
 */
#include "framework/notifications/NotificationsManager.h"

#include "engine/base/Logger.h"
#include "engine/base/Numbers.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/notifications/presets/LocalAutoNotificationPreset.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"

#include <algorithm>
#include <cmath>

namespace Qorv {

REGISTER_TYPE(NotificationsManager);

void NotificationsManager::Describe(TypeBuilder<NotificationsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<INotificationCallbacks>();
    type.Field("Enabled", &NotificationsManager::Enabled_);
    type.Field("RegisterForPush", &NotificationsManager::RegisterForPush_);
    type.Field("Implementation", &NotificationsManager::Implementation_);
    type.Field("SetupDefinition", &NotificationsManager::SetupDefinition_);
    type.Field("NotificationPresetsByPriority", &NotificationsManager::NotificationPresetsByPriority_);
}

// A setup definition replaces the manager's own list entirely, even when its list is empty.
const std::vector<NotificationProbability>& NotificationsManager::Presets() const {
    return SetupDefinition_ ? SetupDefinition_->Presets() : NotificationPresetsByPriority_;
}

void NotificationsManager::PopulateDependencies(TypeSet& dependencies) const {
    if (Implementation_) Implementation_->PopulateDependencies(dependencies);
    for (std::size_t index = 0; index < Presets().size(); ++index) {
        // An empty entry is logged with its list and index, and the remaining presets are still
        // asked. The scheduling methods skip such entries too.
        if (const auto& preset = Presets()[index].Notification)
            preset->PopulateDependencies(dependencies);
        else
            Debug::LogErrorFormat("{0}Notification preset in {1} at index {2} is null", Log::I(this),
                                  SetupDefinition_ ? "SetupDefinition" : "NotificationPresetsByPriority", index);
    }
}

Task<> NotificationsManager::LoadRoutine(Action<float>) {
    // When disabled, nothing is initialised at load; TrySetEnabled(true) can still do it later.
    if (Enabled_) EnsureInitialized();
    return {};
}

// Initialises the implementation once, however often it is called. The flag is set after
// Initialize returns, so if that throws, a later call tries again.
void NotificationsManager::EnsureInitialized() {
    if (isInitialized_ || !Implementation_) return;
    Implementation_->Initialize(this, RegisterForPush_);
    isInitialized_ = true;
}

void NotificationsManager::OnInitialized() {
    // Clears what earlier runs left behind. It has to come before the rescheduling, or it would
    // cancel the new reminders too.
    Implementation_->CancelAllNotifications();
    RescheduleNotifications(ScheduleModes::OnGameStart);
}

// Reminders of the background mode are pending just while the game is away: each pause schedules
// them afresh and each return cancels them.
void NotificationsManager::OnAppPause(bool isPaused) {
    if (isPaused)
        RescheduleNotifications(ScheduleModes::OnSwitchToBackground);
    else
        CancelNotificationInMode(ScheduleModes::OnSwitchToBackground);
}

void NotificationsManager::RescheduleNotifications(ScheduleModes mode) {
    // Starts empty for each round, so reminders are spaced against others of the same round and
    // not against those of another mode.
    std::vector<int> chosenSeconds;
    for (const NotificationProbability& entry : Presets()) {
        if (!entry.Notification || entry.Notification->ScheduleMode() != mode) continue;
        // Drawn anew in each round. A skipped preset claims no time, so a later one may take its
        // place.
        if (Random::Value() < entry.ChanceToSkip) continue;
        // A preset that fails takes none of the others with it.
        Logger::Guard([&] { TrySchedule(entry, chosenSeconds); });
    }
}

// Schedules one preset unless it declines by returning no schedule, or its time lies too close to
// one already chosen. The preset fills in customData during the request.
void NotificationsManager::TrySchedule(const NotificationProbability& entry, std::vector<int>& chosenSeconds) {
    NotificationData customData;
    const auto schedule = entry.Notification->OnRescheduleRequest(customData);
    if (!schedule) return;

    // A time already past counts as now for the comparison; the schedule itself is passed on
    // unchanged.
    const double seconds = std::max(0.0, schedule->TimeLeft().TotalSeconds());
    const double distance = entry.MinTimeFromOtherNotifications.Value().TotalSeconds();
    // The distance is that of the preset being tried, not of those chosen before. With 600 seconds
    // and a reminder chosen at 3600, one at 4000 is dropped, while one at 4200 is kept, since
    // exactly the distance is enough.
    const auto isTooClose = [&](int chosen) { return std::abs(chosen - seconds) < distance; };
    if (std::ranges::any_of(chosenSeconds, isTooClose)) return;
    // Claimed before scheduling, so the time stays taken even if the call below throws. Fractions
    // are cut off: 90.7 is kept as 90.
    chosenSeconds.push_back(Numbers::TruncateToInt(seconds));
    ScheduleNotification(*entry.Notification, *schedule, customData);
}

// Goes by the presets' IDs, the same ones they are scheduled under, and doesn't check whether a
// preset was really scheduled or had been skipped.
void NotificationsManager::CancelNotificationInMode(ScheduleModes mode) {
    if (!Implementation_) return;
    for (const NotificationProbability& entry : Presets())
        if (entry.Notification && entry.Notification->ScheduleMode() == mode)
            Implementation_->CancelNotification(entry.Notification->UniqueID());
}

// Picks the overload by the kind of schedule: a delay in whole seconds or a local date and time.
// An unknown kind throws, so it can't be dropped unnoticed.
void NotificationsManager::ScheduleNotification(const ALocalNotificationPreset& preset, const ScheduleSetup& schedule,
                                                const NotificationData& customData) {
    switch (schedule.Type()) {
    case ScheduleTypes::SingleAfterTime:
        return ScheduleNotification(preset, Numbers::TruncateToInt(schedule.FirstTriggerAfterTime().TotalSeconds()),
                                    customData);
    case ScheduleTypes::SingleByDateTime: return ScheduleNotification(preset, schedule.FirstTrigger(), customData);
    }
    throw ArgumentOutOfRangeException("There is no such type of schedule.");
}

void NotificationsManager::ScheduleNotification(const ALocalNotificationPreset& preset, int triggerInSeconds,
                                                const NotificationData& customData) {
    // Title and text are localised now, so a reminder keeps the language of the moment it was
    // scheduled.
    ScheduleNotification(triggerInSeconds, preset.GetLocalizedTitleString(), preset.GetLocalizedTextString(),
                         preset.UniqueID(), preset.NotificationProfile(), customData);
}

void NotificationsManager::ScheduleNotification(const ALocalNotificationPreset& preset, DateTime localTime,
                                                const NotificationData& customData) {
    if (!Implementation_) return;
    Implementation_->ScheduleNotification(localTime, preset.GetLocalizedTitleString(), preset.GetLocalizedTextString(),
                                          preset.UniqueID(), preset.NotificationProfile(), customData);
}

// Uses the preset's own schedule and goes past the chance to skip and the spacing, which apply in
// RescheduleNotifications alone.
void NotificationsManager::ScheduleNotification(const LocalAutoNotificationPreset& preset,
                                                const NotificationData& customData) {
    ScheduleNotification(preset, preset.ScheduleSetup(), customData);
}

void NotificationsManager::ScheduleNotification(int triggerInSeconds, const std::string& title, const std::string& text,
                                                int id, const std::string& notificationProfile,
                                                const NotificationData& customData) {
    // Without an implementation scheduling does nothing and logs nothing, unlike the settings and
    // permission calls below.
    if (!Implementation_) return;
    Implementation_->ScheduleNotification(triggerInSeconds, title, text, id, notificationProfile, customData);
}

void NotificationsManager::OnNotificationClicked(const std::optional<ReceivedNotificationInfo>& notification) {
    // Stored before the signal goes out. An empty notification clears the last click and signals
    // nothing.
    clickedNotification_ = notification;
    if (notification) notificationClicked_.Dispatch(*notification);
}

void NotificationsManager::OnReceivedNotifications(const std::vector<ReceivedNotificationInfo>& notifications) {
    // Replaces the previous batch; nothing is accumulated.
    receivedNotifications_ = notifications;
}

bool NotificationsManager::TryGetNotificationPreset(const ReceivedNotificationInfo& notification,
                                                    Ref<ALocalNotificationPreset>& preset) const {
    const auto found = std::ranges::find_if(Presets(), [&](const NotificationProbability& entry) {
        // The platform hands the ID back as text, so the preset's number is turned into text to
        // compare. If two presets share an ID, the first in the list wins.
        return entry.Notification && ToText(entry.Notification->UniqueID()) == notification.UniqueID;
    });
    // The out parameter is overwritten in either case, with null when nothing matches.
    preset = found == Presets().end() ? nullptr : found->Notification;
    return bool(preset);
}

Task<bool> NotificationsManager::TrySetEnabled(bool isEnabled) {
    if (!Implementation_) {
        Debug::LogError("[NotificationsManager] TrySetEnabled called, but implementation is not set!");
        co_return false;
    }
    // Enabling may come when loading skipped the initialisation, so it is caught up here first.
    // Disabling doesn't initialise anything.
    if (isEnabled) EnsureInitialized();
    co_return co_await Implementation_->TrySetEnabled(isEnabled);
}

bool NotificationsManager::IsNotificationsEnabled() const {
    if (Implementation_) return Implementation_->IsNotificationsEnabled();
    Debug::LogError("[NotificationsManager] IsNotificationsEnabled called, but implementation is not set!");
    return false;
}

Signal<bool>& NotificationsManager::OnNotificationEnabledChanged() {
    // Without an implementation callers still get a signal they can listen to, so they need no
    // check of their own.
    return Implementation_ ? Implementation_->OnNotificationEnabledChanged() : neverChanged_;
}

void NotificationsManager::OpenNotificationSettings() {
    if (Implementation_) return Implementation_->OpenNotificationSettings();
    Debug::LogError("[NotificationsManager] OpenNotificationSettings called, but implementation is not set!");
}

Task<NotificationPermissionStatus> NotificationsManager::RequestNotificationPermission() {
    if (Implementation_) co_return co_await Implementation_->RequestNotificationPermission();
    Debug::LogError("[NotificationsManager] RequestNotificationPermission called, but implementation is not set!");
    // The permission was never asked for, so the answer is neither granted nor denied.
    co_return NotificationPermissionStatus::NotDetermined;
}

} // namespace Qorv
