#pragma once
// A sink for the lines of the purchase log. The context is the object that logs, usually the purchasing manager.

#include "engine/Engine.h"
#include "engine/base/Logger.h"

namespace Qorv {

enum class LogOption { None, NoStacktrace };

class IIAPLogger {
public:
    virtual ~IIAPLogger() = default;

    virtual void LogFormat(LogType logType, const std::string& message, const Object* context, LogOption option) = 0;

    void Log(const std::string& message, const Object* context, LogOption option = LogOption::None) {
        LogFormat(LogType::Log, message, context, option);
    }
    void LogWarning(const std::string& message, const Object* context, LogOption option = LogOption::None) {
        LogFormat(LogType::Warning, message, context, option);
    }
    void LogError(const std::string& message, const Object* context, LogOption option = LogOption::None) {
        LogFormat(LogType::Error, message, context, option);
    }
};

} // namespace Qorv
