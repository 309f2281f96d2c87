/*
 * Copies log lines from a subscription into a ring of fixed size, under one mutex shared with the
 * readers. No counter is stored by level: a single number says how many of the newest entries
 * count, and a query walks those. So a line that falls out of the ring leaves the counts by
 * itself.
 */
#include "framework/core/diagnostics/ConsoleLoggingManager.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StringExtensions.h"

namespace Qorv {
namespace {

std::string Preview(std::string_view text, int length) {
    return StringExtensions::Truncate(text.substr(0, text.find('\n')), length);
}

LogType LevelOf(const ConsoleEntry& entry) {
    return entry.LogType == LogType::Assert || entry.LogType == LogType::Exception ? LogType::Error : entry.LogType;
}

} // namespace

std::string ConsoleEntry::MessagePreview() const {
    return Preview(Message, MessagePreviewLength);
}

std::string ConsoleEntry::StackTracePreview() const {
    return Preview(StackTrace, StackTracePreviewLength);
}

bool ConsoleEntry::Matches(const ConsoleEntry& other) const {
    return LogType == other.LogType && Message == other.Message && StackTrace == other.StackTrace;
}

REGISTER_TYPE(ConsoleLoggingManager);
void ConsoleLoggingManager::Describe(TypeBuilder<ConsoleLoggingManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("MaximumConsoleEntries", &ConsoleLoggingManager::MaximumConsoleEntries_);
}

void ConsoleLoggingManager::OnLoaded() {
    AServiceManager::OnLoaded();
    // The ring gets its configured size before the subscription exists; the other way round, lines
    // captured in between would be lost with the old ring.
    allConsoleEntries_ = CircularBuffer<ConsoleEntry>(MaximumConsoleEntries_);
    subscription_.emplace(std::bind_front(&ConsoleLoggingManager::Capture, this));
}

void ConsoleLoggingManager::OnDestroy() {
    AServiceManager::OnDestroy();
    // The callback holds a bare pointer to this object, so the subscription must not outlive it.
    subscription_.reset();
}

void ConsoleLoggingManager::Capture(const LogEntry& line) {
    const std::scoped_lock locked(threadLock_);
    allConsoleEntries_.PushBack({line.type, line.message, line.origin});
    // Capped at what the ring holds: with room for 3, a fourth line leaves this at 3.
    countedEntries_ = std::min(countedEntries_ + 1, allConsoleEntries_.Count());
}

std::vector<ConsoleEntry> ConsoleLoggingManager::AllEntries() const {
    const std::scoped_lock locked(threadLock_);
    return allConsoleEntries_.ToArray();
}

int ConsoleLoggingManager::CountOf(LogType level) const {
    const std::scoped_lock locked(threadLock_);
    // The newest lie at the end: with 3 held and 1 counted, the first 2 are dropped.
    const auto counted = allConsoleEntries_.Items() | std::views::drop(allConsoleEntries_.Count() - countedEntries_);
    return static_cast<int>(std::ranges::count(counted, level, LevelOf));
}

void ConsoleLoggingManager::Clear() {
    const std::scoped_lock locked(threadLock_);
    countedEntries_ = 0;
}

} // namespace Qorv
