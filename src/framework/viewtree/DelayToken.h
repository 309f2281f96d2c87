#pragma once
// The budget of a walk over a view's children that may take several frames: so many children for certain, and then as
// many as the frame has time for.

#include "engine/Engine.h"

#include <limits>

namespace Qorv {

class DelayToken : public Object {
public:
    // Without any limit.
    DelayToken() : DelayToken(std::numeric_limits<int>::max(), std::numeric_limits<float>::max()) {}
    explicit DelayToken(int forcedExecutions, float maxFrameTime = 0.01666f)
        : RemainingForcedExecutions(forcedExecutions), MaxFrameTime(maxFrameTime) {}

    bool ShouldExecute() const {
        return RemainingForcedExecutions > 0 || Time::RealNow() - Time::UnscaledNow() < MaxFrameTime;
    }
    int DecrementForcedExecutions() { return --RemainingForcedExecutions; }

    int RemainingForcedExecutions;
    float MaxFrameTime;
};

} // namespace Qorv
