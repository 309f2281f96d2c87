/*
 * Settles the build kind at compile time, and turns a failed toast into a logged false.
 */
#include "framework/utils/platform/PlatformUtils.h"

#include "engine/Engine.h"
#include "engine/device/Device.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

bool PlatformUtils::IsDebugBuild() {
#ifdef NDEBUG
    return false;
#else
    return true;
#endif
}

// Catches whatever is thrown, so a caller can ignore a failure: the toast is simply not shown.
bool AndroidToast::ShowMessage(const std::string& message, bool longDuration) {
    try {
        Device::ShowToast(message, longDuration ? ToastLength::Long : ToastLength::Short);
        return true;
    } catch (...) {
        Debug::LogErrorFormat("[{0}] {1}", "AndroidToast", DescribeError(std::current_exception()));
        return false;
    }
}

} // namespace Qorv
