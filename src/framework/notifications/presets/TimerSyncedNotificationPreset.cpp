/*
 * Schedules a reminder for the end of one of several game timers. OnRescheduleRequest() collects
 * the remaining times of the running timers, lets Select() choose one, and may then raise it to a
 * minimum. The order of TimerIDs_ matters for the selections First and Last, so the methods that
 * edit the list keep it.
 */
#include "framework/notifications/presets/TimerSyncedNotificationPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/persistence/timers/ITimerManager.h"

namespace Qorv {

using TimeSelectionType = TimerSyncedNotificationPreset::TimeSelectionType;

REGISTER_TYPE(TimerSyncedNotificationPreset);
REGISTER_ENUM(TimeSelectionType, Earliest, Latest, First, Last);

void TimerSyncedNotificationPreset::Describe(TypeBuilder<TimerSyncedNotificationPreset>& type) {
    using Self = TimerSyncedNotificationPreset;
    type.Base<LocalNotificationPreset>();
    type.Field("MinRemainingTimeThreshold", &Self::MinRemainingTimeThreshold_);
    type.Field("ClampMinTime", &Self::ClampMinTime_);
    type.Field("ClampMinTimeSpan", &Self::ClampMinTimeSpan_);
    type.Field("TimeSelection", &Self::TimeSelection_);
    type.Field("TimerIDs", &Self::TimerIDs_);
}

void TimerSyncedNotificationPreset::PopulateDependencies(TypeSet& dependencies) const {
    LocalNotificationPreset::PopulateDependencies(dependencies);
    // RemainingTimes() asks this service, so it is named here as something the preset depends on.
    dependencies.Add<ITimerManager>();
}

std::optional<ScheduleSetup> TimerSyncedNotificationPreset::OnRescheduleRequest(NotificationData& customData) const {
    LocalNotificationPreset::OnRescheduleRequest(customData);
    const std::vector<TimeSpan> times = RemainingTimes();
    // This check must stay before Select(), which can't handle an empty list.
    if (times.empty()) return std::nullopt;
    const TimeSpan time = Select(times);
    // The minimum applies after the selection: with 30 minutes chosen and a minimum of 2 hours,
    // the reminder fires in 2 hours. It postpones a reminder but never drops one.
    return ScheduleSetup(ClampMinTime_ ? std::max(time, ClampMinTimeSpan_.Value()) : time);
}

std::vector<TimeSpan> TimerSyncedNotificationPreset::RemainingTimes() const {
    std::vector<TimeSpan> times;
    const Ref<ITimerManager> timers = AGame::Service<ITimerManager>();
    // Without the service there are no times, so the preset gives no schedule instead of failing.
    if (!timers) return times;
    for (const std::string& timerID : TimerIDs_) {
        TimeSpan time;
        // The remaining time is asked for only if the timer runs, and it counts only if that call
        // succeeds too.
        const bool isRunning = timers->IsTimerRunning(timerID) && timers->GetRemainingTimeSpan(timerID, time);
        // Timers below the threshold leave before the selection, so another timer can take their
        // place. A time equal to the threshold stays.
        if (isRunning && time >= MinRemainingTimeThreshold_) times.push_back(time);
    }
    return times;
}

// The list must not be empty, since the minimum, the maximum, front() and back() of an empty one
// are undefined. First and Last go by the order of the IDs, not by time.
TimeSpan TimerSyncedNotificationPreset::Select(const std::vector<TimeSpan>& times) const {
    switch (TimeSelection_) {
    case TimeSelectionType::Earliest: return std::ranges::min(times);
    case TimeSelectionType::Latest: return std::ranges::max(times);
    case TimeSelectionType::First: return times.front();
    case TimeSelectionType::Last: return times.back();
    }
    throw ArgumentOutOfRangeException("There is no such selection of timers. (Parameter 'type')");
}

void TimerSyncedNotificationPreset::AddTimerID(const std::string& timerID) {
    // An ID that is already listed keeps its place; a new one goes to the end and becomes the
    // candidate for Last.
    if (std::ranges::find(TimerIDs_, timerID) == TimerIDs_.end()) TimerIDs_.push_back(timerID);
}

void TimerSyncedNotificationPreset::AddTimerIDs(const std::vector<std::string>& timerIDs) {
    for (const std::string& timerID : timerIDs)
        AddTimerID(timerID);
}

void TimerSyncedNotificationPreset::RemoveTimerID(const std::string& timerID) {
    // Removes the first match and closes the gap, so the rest stay in order. An unknown ID changes
    // nothing.
    if (const auto found = std::ranges::find(TimerIDs_, timerID); found != TimerIDs_.end()) TimerIDs_.erase(found);
}

void TimerSyncedNotificationPreset::RemoveTimerIDs(const std::vector<std::string>& timerIDs) {
    for (const std::string& timerID : timerIDs)
        RemoveTimerID(timerID);
}

} // namespace Qorv
