/*
 * Doubles the wait with each failure in a row, up to a limit.
 */
#include "framework/ads/adapters/LoadRetry.h"

#include "framework/utils/extensions/QuindleExtensions.h"

namespace Qorv {
namespace {

// 1 << 6 gives the 64 seconds.
constexpr int FailuresOfTheLongestDelay = 6;

} // namespace

int LoadRetry::CountFailure() {
    failures_ = std::min(failures_ + 1, FailuresOfTheLongestDelay);
    return DelaySeconds();
}

// Call CountFailure first: without a counted failure the wait is 1 << 0, one second.
void LoadRetry::Schedule(Component& owner, Action<> load) {
    pending_ = QuindleExtensions::InvokeAfterTime(&owner, std::move(load), float(DelaySeconds()));
}

} // namespace Qorv
