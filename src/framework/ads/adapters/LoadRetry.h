#pragma once
// Tries a failed load again: after 2, 4, 8, 16, 32 and from then on 64 seconds of game time.

#include "engine/Engine.h"

namespace Qorv {

class LoadRetry {
public:
    // Gives the seconds that the next try has to wait.
    int CountFailure();
    void CountSuccess() { failures_ = 0; }

    void Schedule(Component& owner, Action<> load);
    bool IsPending() const { return pending_.IsRunning(); }
    void Cancel() const { pending_.Stop(); }

private:
    int DelaySeconds() const { return 1 << failures_; }

    int failures_ = 0;
    RoutineHandle pending_;
};

} // namespace Qorv
