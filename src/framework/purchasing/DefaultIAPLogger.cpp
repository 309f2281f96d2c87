/*
 * Forwards errors to the debug log and ignores other messages and the log option.
 */
#include "framework/purchasing/DefaultIAPLogger.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

void DefaultIAPLogger::LogFormat(LogType logType, const std::string& message, const Object* context, LogOption) {
    if (logType == LogType::Error) Debug::LogError(message, context);
}

} // namespace Qorv
