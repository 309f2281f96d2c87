/*
 * Collects log lines in one saved text of limited length. Lines from the purchasing manager reach
 * LogFormat and are appended at once. Those from the application's log can come on other threads,
 * so they wait in a locked queue until the late frame or the next line that LogFormat stores. Both
 * ways end in Append, which keeps storing from recording itself, and AppendAndStore, which
 * shortens the text and saves it.
 */
#include "framework/purchasing/logs/IAPPersistentLogger.h"

#include "engine/base/Clock.h"
#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {
namespace {

// What goes wrong while a line is stored isn't recorded, or each such line would cause the next.
thread_local bool isAppending = false;

std::string_view LevelName(LogType logType) {
    switch (logType) {
    case LogType::Error: return "Error";
    case LogType::Assert: return "Assert";
    case LogType::Warning: return "Warning";
    case LogType::Exception: return "Exception";
    default: return "Log";
    }
}

} // namespace

REGISTER_TYPE(IAPPersistentLogger);

void IAPPersistentLogger::Describe(TypeBuilder<IAPPersistentLogger>& type) {
    using Self = IAPPersistentLogger;
    type.Base<Component>();
    type.Implements<IIAPLogger>();
    type.Field("IAPLogsVariable", &Self::IAPLogsVariable_);
    type.Field("LogExceptions", &Self::LogExceptions_);
    type.Field("LogGlobalErrors", &Self::LogGlobalErrors_);
    type.Field("LogGlobalWarnings", &Self::LogGlobalWarnings_);
    type.Field("MaxLogSize", &Self::MaxLogSize_);
    type.Field("IncludeTimestamp", &Self::IncludeTimestamp_);
}

void IAPPersistentLogger::OnCreate() {
    if (const auto purchasing = GetComponent<IPurchasingManager>()) purchasing->RegisterLogger(this);
}

void IAPPersistentLogger::OnStart() {
    if (LogGlobalErrors_ || LogGlobalWarnings_)
        subscription_.emplace(std::bind_front(&IAPPersistentLogger::QueueGlobalLine, this));
}

void IAPPersistentLogger::LogFormat(LogType logType, const std::string& message, const Object*, LogOption) {
    // The manager's errors also reach the application's log, and none should stand here twice.
    if (logType == LogType::Error && LogGlobalErrors_) return;
    AppendQueuedLines(); // They are older than this line.
    Append(logType, message);
}

bool IAPPersistentLogger::RecordsGlobal(LogType logType) const {
    switch (logType) {
    case LogType::Exception: return LogExceptions_;
    case LogType::Error: return LogGlobalErrors_;
    case LogType::Warning: return LogGlobalWarnings_;
    default: return false;
    }
}

void IAPPersistentLogger::QueueGlobalLine(const LogEntry& entry) {
    // The flag is kept per thread, so while one thread stores a line, errors from others are still
    // queued.
    if (isAppending || !RecordsGlobal(entry.type)) return;
    std::string message = entry.message;
    // Stamped here and not when appended, so the time is that of the event, as in "03/04 5:06:07
    // far".
    if (IncludeTimestamp_) message = Format("{0:MM/dd H:mm:ss} {1}", Clock::Now(), message);
    if (entry.type == LogType::Exception) message += "\nStackTrace:" + entry.origin;

    const std::scoped_lock locked(queueLock_);
    queuedLines_.push_back({.type = entry.type, .message = std::move(message)});
}

void IAPPersistentLogger::AppendQueuedLines() {
    std::unique_lock locked(queueLock_);
    // Emptied in one step and unlocked before storing, so threads that log meanwhile don't wait
    // for the save.
    const std::vector<LogEntry> lines = std::exchange(queuedLines_, {});
    locked.unlock();
    for (const LogEntry& line : lines)
        Append(line.type, line.message);
}

void IAPPersistentLogger::Append(LogType logType, const std::string& message) {
    if (!IAPLogsVariable_ || isAppending) return;
    isAppending = true;
    // A log that can't be kept must not break the purchase that writes to it.
    Logger::Guard([&] { AppendAndStore(Format("{0}: {1}\n", LevelName(logType), message)); }, this);
    // Reached after a failure too, since Guard holds the exception back. Otherwise this thread
    // would record nothing more.
    isAppending = false;
}

void IAPPersistentLogger::AppendAndStore(const std::string& line) {
    // The saved text is read at the first line only. From then on text_ is the working copy, and
    // it replaces whatever else is set on the variable.
    if (!text_) text_ = IAPLogsVariable_->GetValue();
    *text_ += line;
    // The limit counts characters, while erase needs bytes. With a limit of 10, "äöüß\n" and "Log:
    // é\n" make 5 + 7 = 12 characters, so 2 must go, which are 4 bytes of UTF-8, and "üß\nLog:
    // é\n" is left.
    if (const int overflow = Unicode::CharacterCount(*text_) - MaxLogSize_; overflow > 0)
        text_->erase(0, Unicode::FirstCharacters(*text_, overflow).size());
    IAPLogsVariable_->SetValue(*text_, DirtyFlag::WithinOneSecond);
}

} // namespace Qorv
