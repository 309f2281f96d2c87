#pragma once
// Keeps the latest lines of the log, from any thread, for a diagnostics console, and counts them by level. Clearing
// starts the counters anew and keeps the history.

#include "engine/base/Logger.h"
#include "framework/core/services/AService.h"
#include "framework/utils/collections/CircularBuffer.h"

#include <mutex>

namespace Qorv {

struct ConsoleEntry {
    static constexpr int MessagePreviewLength = 180;
    static constexpr int StackTracePreviewLength = 120;

    // The start of the first line.
    std::string MessagePreview() const;
    std::string StackTracePreview() const;
    // The same line, however often it came.
    bool Matches(const ConsoleEntry& other) const;

    Engine::LogType LogType = Engine::LogType::Log;
    std::string Message;
    std::string StackTrace; // All that our log knows of where a line came from: the object that it is about.
    int Count = 1;
};

class ConsoleLoggingManager : public AServiceManager<ConsoleLoggingManager> {
public:
    static void Describe(TypeBuilder<ConsoleLoggingManager>& type);

    // A copy, since other threads go on logging. The oldest comes first.
    std::vector<ConsoleEntry> AllEntries() const;

    // Of the lines since the last Clear that are still held.
    int ErrorCount() const { return CountOf(LogType::Error); }
    int WarningCount() const { return CountOf(LogType::Warning); }
    int InfoCount() const { return CountOf(LogType::Log); }
    void Clear();

protected:
    void OnLoaded() override;
    void OnDestroy() override;

private:
    void Capture(const LogEntry& line);
    int CountOf(LogType level) const;

    int MaximumConsoleEntries_ = 1000;
    mutable std::mutex threadLock_;
    CircularBuffer<ConsoleEntry> allConsoleEntries_{1};
    int countedEntries_ = 0; // The newest so many came after the last Clear.
    std::optional<LogSubscription> subscription_;
};

} // namespace Qorv
