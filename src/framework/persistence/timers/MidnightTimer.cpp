#include "framework/persistence/timers/MidnightTimer.h"

#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

Ref<MidnightTimer> MidnightTimer::Start(DateTimeKind kind, const Action<>& onMidnight) {
    const auto timer = New<MidnightTimer>();
    timer->kind_ = kind;
    timer->onMidnight_ = onMidnight.Weak();
    timer->handler_->Enable(TimerUtils::GetMidnightTimerID(kind));
    timer->StartUnlessRunning();
    timer->handler_->SignalOnTimerStateChange().AddListener(Bind<&MidnightTimer::OnTimerState>(timer).Weak());
    return timer;
}

void MidnightTimer::StartUnlessRunning() {
    if (handler_->IsRunning()) return;
    // Hour 24 rather than 0, so that on the very tick of midnight the next one is a day away.
    handler_->StartTimer(TimerUtils::GetExpirationDurationForHour(TimerUtils::GetCurrentDateTime(kind_), 24));
}

void MidnightTimer::OnTimerState(TimerState state) {
    if (state != TimerState::Expired) return;
    // Not at once: the timer's other holders have yet to see it expired.
    AsTask(Wait::For(FramePoint::AfterLateUpdate)).OnDone(Bind<&MidnightTimer::StartUnlessRunning>(this).Weak());
    onMidnight_();
}

} // namespace Qorv
