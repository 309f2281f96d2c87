#pragma once
// The reminders that are still to come. A thread shows each one when its time has come, since no frames run while the
// window is minimised, and keeps the list in stand-ins/reminders.json. Once this object is gone, nothing is shown.

#include "framework/notifications/platform/INotificationCenter.h"
#include "standins/StandIns.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

namespace StandIns {

struct Reminder {
    NotificationIntent intent;
    DateTime fireTime; // Local.
    std::optional<TimeSpan> repeatInterval;
    std::string icon; // An asset's picture, or none.
};

class ReminderSchedule {
public:
    ~ReminderSchedule();

    // Takes the place of one with the same ID.
    void Add(Reminder reminder);
    void Remove(int id);
    void Clear();
    std::optional<NotificationIntent> Find(int id) const;
    // One that was still to come when the last run ended.
    static std::optional<NotificationIntent> FindInLastRun(int id);

private:
    using Lock = std::unique_lock<std::mutex>;

    void OnChange();
    void Run(const std::stop_token& stop);
    void WaitForNext(Lock& lock, const std::stop_token& stop);
    std::optional<Reminder> TakeDue();
    void Write(Lock& lock);

    mutable std::mutex mutex_;
    std::condition_variable_any changed_;
    std::map<int, Reminder> reminders_; // By ID.
    bool isChanged_ = false;
    std::jthread thread_; // Runs from the first change.
};

} // namespace StandIns
