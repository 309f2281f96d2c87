/*
 * Polls a condition once a frame until it holds or the capped frame times have used up the limit.
 */
#include "engine/async/HappensWithin.h"

#include "engine/async/Time.h"

#include <algorithm>

namespace Engine {

Task<bool> HappensWithin(double realSeconds, Callback<bool()> hasHappened) {
    for (double waited = 0; !hasHappened(); waited += SecondsWaitedInFrame()) {
        // The condition comes first, so even a limit of 0 asks once.
        if (waited >= realSeconds) co_return false;
        co_await Wait::NextFrame();
    }
    co_return true;
}

double SecondsWaitedInFrame() {
    constexpr double LongestFrame = 1.0 / 3;
    return std::min<double>(Time::UnscaledDeltaTime(), LongestFrame);
}

} // namespace Engine
