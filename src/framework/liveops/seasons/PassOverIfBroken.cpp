/*
 * Runs the work and turns an Exception into a log line, so the caller can go on with its next
 * item. What the work changed before it threw stays changed.
 */
#include "framework/liveops/seasons/PassOverIfBroken.h"

#include "engine/Engine.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void PassOverIfBroken(const std::string& name, FunctionRef<void()> work) {
    try {
        work();
    } catch (const Exception& error) {
        Debug::LogErrorFormat("{0}'{1}' is broken and was passed over: {2}", Log::I("SeasonalityManager"), name,
                              error.Message());
    }
}

} // namespace Qorv
