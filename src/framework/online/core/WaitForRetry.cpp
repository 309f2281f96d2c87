#include "framework/online/core/WaitForRetry.h"

#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/dialogs/BaseErrorWindowController.h"

namespace Qorv {

// The reason is in the back-end's language, so it stands below the window's own words.
Task<> WaitForRetry(std::string failureReason) {
    constexpr float SecondsWithoutWindow = 5;
    if (!co_await OpenErrorWindowAndWait(New<BaseErrorWindowContext>("", failureReason)))
        co_await Wait::RealSeconds(SecondsWithoutWindow);
}

} // namespace Qorv
