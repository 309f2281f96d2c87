/*
 * Logs what a listener threw and, when asked, passes the same exception on through one shared
 * event, created on first use.
 */
#include "framework/core/signals/SafeSignal.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv::BaseSafeSignal {

Event<std::exception_ptr>& OnExceptionEvent() {
    static Event<std::exception_ptr> event;
    return event;
}

void LogException(const std::exception_ptr& error, bool raiseEvent) {
    Debug::LogError(DescribeError(error));
    if (raiseEvent) OnExceptionEvent().Invoke(error);
}

} // namespace Qorv::BaseSafeSignal
