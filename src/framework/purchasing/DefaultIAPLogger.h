#pragma once
// The logger with which every purchasing manager starts. It passes errors on to the application's log, and drops the
// rest.

#include "framework/purchasing/IIAPLogger.h"

namespace Qorv {

// The base of loggers that are no components.
class AIAPLogger : public Object, public virtual IIAPLogger {};

class DefaultIAPLogger : public AIAPLogger {
public:
    void LogFormat(LogType logType, const std::string& message, const Object* context, LogOption option) override;
};

} // namespace Qorv
