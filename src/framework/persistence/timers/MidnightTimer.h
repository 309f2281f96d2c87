#pragma once
// Calls its owner at every midnight of the local or the UTC clock. All of one kind share a timer: the first to find it
// not running starts the next day's. Durations are single precision, so the call may come a moment early, and then
// once more on time.

#include "framework/persistence/timers/TimerHandler.h"

namespace Qorv {

class MidnightTimer : public Object {
public:
    // It runs until the last Ref to it is gone, and doesn't keep the callback's target alive.
    static Ref<MidnightTimer> Start(DateTimeKind kind, const Action<>& onMidnight);
    ~MidnightTimer() override { handler_->Dispose(); }

private:
    void StartUnlessRunning();
    void OnTimerState(TimerState state);

    DateTimeKind kind_ = DateTimeKind::Local;
    Action<> onMidnight_;
    Ref<TimerHandler> handler_ = New<TimerHandler>();
};

} // namespace Qorv
