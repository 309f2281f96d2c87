/*
 * Turns the manager's refresh events for one ID into a TimerState and reports it through a signal.
 * FindState works the state out from the cached record, fetching it if there is none; SetState
 * stores it, keeps the subscription in step and dispatches. OnRefresh is the way in for events and
 * swaps the cached record before both run.
 */
#include "framework/persistence/timers/TimerListener.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(ATimerListener);
REGISTER_TYPE(TimerListener);

void ATimerListener::Describe(TypeBuilder<ATimerListener>& type) {
    type.Implements<ITimerListener>();
    type.Field("TimerID", &ATimerListener::TimerID_).Was("timerID");
}

TimeSpan ATimerListener::GetRemainingTimeSpan() const {
    return TimeSpan(ATimerListener::GetRemainingTicks());
}

std::int64_t ATimerListener::GetRemainingTicks() const {
    std::int64_t ticks = TimeSpan::MaxValue.Ticks();
    if (timerManager_) timerManager_->GetRemainingTicks(currentTimerInfo_, ticks);
    return ticks;
}

// The qualified calls bypass TimerHandler's overrides, whose span is zero without a timer, so the
// largest value still comes through here.
double ATimerListener::GetRemainingTime() const {
    const TimeSpan span = ATimerListener::GetRemainingTimeSpan();
    return span == TimeSpan::MaxValue ? std::numeric_limits<double>::max() : span.TotalSeconds();
}

void ATimerListener::Dispose() {
    // The order matters: with the listeners gone nobody hears the Undefined below, and SetState
    // needs the manager to unsubscribe, so that is let go last.
    onTimerStateChange_.RemoveAllListeners();
    currentTimerInfo_ = nullptr;
    SetState(TimerState::Undefined, Report::IfChanged);
    timerManager_ = nullptr;
}

TimerState ATimerListener::FindState() {
    if (!currentTimerInfo_) {
        if (!IsValidID()) return TimerState::Undefined;
        // This may expire an overdue timer and so call OnRefresh before it returns. A cached
        // record is taken as it is, without asking the manager.
        if (timerManager_) currentTimerInfo_ = timerManager_->GetTimerInfo(TimerID_);
        if (!currentTimerInfo_) return TimerState::NotRunning;
    }
    if (currentTimerInfo_->IsExpired()) return TimerState::Expired;
    return currentTimerInfo_->IsPaused() ? TimerState::Paused : TimerState::Running;
}

void ATimerListener::SetState(TimerState state, Report report) {
    // Also without a change: after a reboot the service is another one.
    if (timerManager_) {
        const auto listener = Bind<&ATimerListener::OnRefresh>(this).Weak();
        if (state == TimerState::Undefined)
            timerManager_->OnRefreshSignal().RemoveListener(listener);
        else
            timerManager_->OnRefreshSignal().AddListener(listener);
    }
    // The exchange comes first, so the new state is stored even when the report is forced, and
    // listeners that read State() already see it.
    if (std::exchange(state_, state) != state || report == Report::Always) onTimerStateChange_.Dispatch(state);
}

void ATimerListener::OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer) {
    // A dispatch that is under way still reaches those who have just stopped listening.
    if (state_ == TimerState::Undefined || !timer || timer->ID() != TimerID_) return;
    // After a removal FindState asks the manager by ID again, and so reports NotRunning unless
    // there is a new timer.
    currentTimerInfo_ = event == TimerRefreshEvent::Disposed ? nullptr : timer;
    // What one feature does wrong must not reach the timer's other listeners, nor whoever has asked for a refresh.
    Logger::Guard(
        [&] { SetState(FindState(), event == TimerRefreshEvent::Updated ? Report::Always : Report::IfChanged); });
}

void TimerListener::TimerID(std::string timerID) {
    TimerID_ = std::move(timerID);
    Enable();
}

void TimerListener::Enable() {
    currentTimerInfo_ = nullptr;
    UpdateState();
}

void TimerListener::Disable() {
    currentTimerInfo_ = nullptr;
    SetState(TimerState::Undefined, Report::Always);
}

void TimerListener::Dispose() {
    // Unlike a TimerHandler, it reports Undefined while its listeners are still there; the base
    // drops them afterwards.
    Disable();
    ATimerListener::Dispose();
}

void TimerListener::UpdateState() {
    if (!timerManager_ && !AGame::TryGetService(timerManager_)) return;
    const bool hadTimer = bool(currentTimerInfo_);
    const TimerState state = FindState();
    // The fetch may have expired the timer, and OnRefresh has then reported that already. A forced
    // report would say it twice.
    SetState(state, !hadTimer && currentTimerInfo_ ? Report::IfChanged : Report::Always);
}

} // namespace Qorv
