#include "engine/async/HappensWithin.h"

#include "engine/async/Time.h"

namespace Engine {

Task<bool> HappensWithin(double realSeconds, Callback<bool()> hasHappened) {
    const double deadline = Time::UnscaledNow() + realSeconds;
    while (!hasHappened()) {
        if (Time::UnscaledNow() >= deadline) co_return false;
        co_await Wait::NextFrame();
    }
    co_return true;
}

} // namespace Engine
