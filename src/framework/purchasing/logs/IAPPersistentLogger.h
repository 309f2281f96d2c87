#pragma once
// Keeps the end of the purchase log in a saved text, for when a player asks support about a purchase. It stands on the
// purchasing manager's object, and records that manager's lines and the errors of the whole application.

#include "framework/purchasing/IIAPLogger.h"

#include <mutex>

namespace Qorv {

class PersistentStringVariable;

class IAPPersistentLogger : public Component, public virtual IIAPLogger {
public:
    static void Describe(TypeBuilder<IAPPersistentLogger>& type);

    void LogFormat(LogType logType, const std::string& message, const Object* context, LogOption option) override;
    void LogException(const std::string& message, LogOption option = LogOption::None, const Object* context = nullptr) {
        LogFormat(LogType::Exception, message, context, option);
    }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnLateFrame() override { AppendQueuedLines(); }
    void OnDestroy() override { subscription_.reset(); }

private:
    bool RecordsGlobal(LogType logType) const;
    // Runs on the thread that wrote the line.
    void QueueGlobalLine(const LogEntry& entry);
    void AppendQueuedLines();
    void Append(LogType logType, const std::string& message);
    void AppendAndStore(const std::string& line);

    Ref<PersistentStringVariable> IAPLogsVariable_;
    bool LogExceptions_ = true;
    bool LogGlobalErrors_ = true;
    bool LogGlobalWarnings_ = false;
    int MaxLogSize_ = 32000;
    bool IncludeTimestamp_ = true;

    std::optional<std::string> text_;
    std::mutex queueLock_;
    std::vector<LogEntry> queuedLines_;
    std::optional<LogSubscription> subscription_;
};

} // namespace Qorv
