#pragma once
// A base for classes that write to the purchase log. Without a purchasing service, their lines are dropped.

#include "framework/purchasing/IIAPLogger.h"

namespace Qorv {

class PurchaseLogWriter {
protected:
    static void Log(LogType logType, const std::string& message, LogOption option = LogOption::None);

    static void Log(const std::string& message, LogOption option = LogOption::None) {
        Log(LogType::Log, message, option);
    }
    static void LogWarning(const std::string& message, LogOption option = LogOption::None) {
        Log(LogType::Warning, message, option);
    }
    static void LogError(const std::string& message, LogOption option = LogOption::None) {
        Log(LogType::Error, message, option);
    }
};

} // namespace Qorv
