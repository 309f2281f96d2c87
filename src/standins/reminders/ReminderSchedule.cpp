/*
 * Keeps reminders by ID and shows each when its time comes, on a thread of its own. Add, Remove
 * and Clear change the map under the mutex and wake that thread through OnChange. The thread
 * writes the map to a file, takes out what is due, shows it, and otherwise sleeps until the next
 * one. The file lets a later run find a reminder that this one has left.
 */
#include "standins/reminders/ReminderSchedule.h"

#include "engine/base/Clock.h"
#include "engine/base/Logger.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/json/JsonValue.h"
#include "framework/core/game/AGame.h"
#include "standins/reminders/DesktopNotice.h"

#include <algorithm>

namespace StandIns {
namespace {

std::filesystem::path ScheduleFile() {
    return Folder() / "reminders.json";
}

// The icon and the repeat interval are left out: FindInLastRun reads back no more than the intent.
std::string ToJson(const std::map<int, Reminder>& reminders) {
    JsonValue list = JsonValue::Array();
    for (const auto& [id, reminder] : reminders) {
        const NotificationIntent& intent = reminder.intent;
        list.Add(JsonValue::Object({{"id", id},
                                    {"time", reminder.fireTime.ToString("s")},
                                    {"channel", intent.channel},
                                    {"title", intent.title},
                                    {"text", intent.text},
                                    {"data", intent.data}}));
    }
    return list.ToString(JsonFormatting::Indented);
}

// Runs on the schedule's thread. Listeners are called on the main thread instead, with a copy of
// the intent, as the reminder may be gone by then. So may the center.
void Show(const Reminder& reminder, const std::stop_token& stop) {
    const NotificationIntent& intent = reminder.intent;
    const DesktopNotice notice{intent.title, intent.text, reminder.icon};
    if (!Device::HasDesktop() || !notice.Show(stop))
        Logger::Info(Format("Reminder {0}: {1} - {2}", intent.id, intent.title, intent.text));
    AGame::CallOnMainThread([intent] {
        if (const auto center = AGame::Service<INotificationCenter>()) center->NotificationReceived().Invoke(intent);
    });
}

} // namespace

// Wakes the thread from its wait and makes a notice in progress give up, since both watch this
// token.
ReminderSchedule::~ReminderSchedule() {
    thread_.request_stop();
}

void ReminderSchedule::Add(Reminder reminder) {
    const Lock lock(mutex_);
    reminders_[reminder.intent.id] = std::move(reminder);
    OnChange();
}

void ReminderSchedule::Remove(int id) {
    const Lock lock(mutex_);
    // An unknown ID changes nothing, so it causes no write and starts no thread.
    if (reminders_.erase(id) > 0) OnChange();
}

void ReminderSchedule::Clear() {
    const Lock lock(mutex_);
    if (reminders_.empty()) return;
    reminders_.clear();
    OnChange();
}

std::optional<NotificationIntent> ReminderSchedule::Find(int id) const {
    const Lock lock(mutex_);
    const auto found = reminders_.find(id);
    return found == reminders_.end() ? std::nullopt : std::optional(found->second.intent);
}

// Has to be called before the first change of this run, because the thread then overwrites the
// file.
std::optional<NotificationIntent> ReminderSchedule::FindInLastRun(int id) {
    if (!std::filesystem::exists(ScheduleFile())) return std::nullopt;
    const JsonValue list = JsonValue::Parse(Files::ReadText(ScheduleFile()));
    const auto found = std::ranges::find_if(list.Items(), [=](const JsonValue& each) { return each["id"] == id; });
    if (found == list.Items().end()) return std::nullopt;
    const auto text = [&](std::string_view key) { return (*found)[key].AsString(); };
    return NotificationIntent{id, text("channel"), text("title"), text("text"), text("data")};
}

// The caller must hold the mutex. The first change starts the thread, so an unused schedule leaves
// the file alone.
void ReminderSchedule::OnChange() {
    isChanged_ = true;
    changed_.notify_all();
    if (!thread_.joinable()) thread_ = std::jthread([this](const std::stop_token& stop) { Run(stop); });
}

// Holds the mutex except while it writes, shows or waits. Each round takes one due reminder, and
// several at once follow each other without a wait.
void ReminderSchedule::Run(const std::stop_token& stop) {
    Lock lock(mutex_);
    while (!stop.stop_requested()) {
        if (isChanged_) Write(lock);
        if (const auto due = TakeDue()) {
            // A notice can take a while, and the game must be able to change reminders meanwhile.
            // The reminder is a copy, so it may be removed too.
            lock.unlock();
            Show(*due, stop);
            lock.lock();
        } else {
            WaitForNext(lock, stop);
        }
    }
    // A reminder taken just before the stop is still in the file until this write.
    if (isChanged_) Write(lock);
}

std::optional<Reminder> ReminderSchedule::TakeDue() {
    const DateTime now = Clock::Now();
    const auto due = std::ranges::find_if(reminders_, [=](const auto& each) { return each.second.fireTime <= now; });
    if (due == reminders_.end()) return std::nullopt;
    Reminder reminder = due->second;
    // Counts from now, not from the planned time, so missed repeats come as one: a daily reminder
    // for 9:00 that is noticed at 9:30 comes next at 9:30. Without an interval the comparison is
    // false, and the reminder is erased.
    if (reminder.repeatInterval > TimeSpan::Zero)
        due->second.fireTime = now + *reminder.repeatInterval;
    else
        reminders_.erase(due);
    isChanged_ = true;
    return reminder;
}

void ReminderSchedule::WaitForNext(Lock& lock, const std::stop_token& stop) {
    // A wait stands still while the machine sleeps, so none may be long.
    constexpr TimeSpan LongestWait(0, 1, 0);
    TimeSpan wait = LongestWait;
    for (const auto& [id, reminder] : reminders_)
        wait = std::min(wait, reminder.fireTime - Clock::Now());
    // The cast cuts off fractions, so one is added to avoid waking too early: 0.4 milliseconds
    // become 1, not 0.
    const auto milliseconds = std::chrono::milliseconds(static_cast<int>(wait.TotalMilliseconds()) + 1);
    changed_.wait_for(lock, stop, milliseconds, [this] { return isChanged_; });
}

void ReminderSchedule::Write(Lock& lock) {
    // Cleared before the mutex is released. A change during the write sets it again, and the next
    // round writes that too.
    isChanged_ = false;
    const std::string text = ToJson(reminders_);
    lock.unlock();
    Logger::Guard([&] { Files::Write(ScheduleFile(), text); });
    lock.lock();
}

} // namespace StandIns
