#pragma once
// A reminder that fires when a timer ends. Of several running timers, the selection picks one.

#include "framework/notifications/presets/LocalNotificationPreset.h"

namespace Qorv {

class TimerSyncedNotificationPreset : public LocalNotificationPreset {
public:
    // By their time, or by their place in the list.
    enum class TimeSelectionType { Earliest, Latest, First, Last };

    static void Describe(TypeBuilder<TimerSyncedNotificationPreset>& type);

    std::optional<ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const override;
    void PopulateDependencies(TypeSet& dependencies) const override;

    const std::vector<std::string>& TimerIDs() const { return TimerIDs_; }
    void SetTimerIDs(std::vector<std::string> timerIDs) { TimerIDs_ = std::move(timerIDs); }
    void AddTimerID(const std::string& timerID);
    void AddTimerIDs(const std::vector<std::string>& timerIDs);
    void RemoveTimerID(const std::string& timerID);
    void RemoveTimerIDs(const std::vector<std::string>& timerIDs);

private:
    std::vector<TimeSpan> RemainingTimes() const;
    TimeSpan Select(const std::vector<TimeSpan>& times) const;

    UTimeSpan MinRemainingTimeThreshold_; // Timers with less time left don't count.
    bool ClampMinTime_ = false;
    UTimeSpan ClampMinTimeSpan_{2, 0, 0};
    TimeSelectionType TimeSelection_ = TimeSelectionType::Earliest;
    std::vector<std::string> TimerIDs_;
};

} // namespace Qorv
