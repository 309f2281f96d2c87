/*
 * Ties a timer listener to the life of a component. Changes come in from the listener through
 * OnListenerState and go out through ReportChange, at once or, before OnStart, at the end of the
 * frame. Requests go the other way, straight to the timer manager under TimerID_, and are dropped
 * while there is no ID or no manager.
 */
#include "framework/ui/timers/BaseTimerController.h"

#include "framework/core/game/AGame.h"
#include "framework/ui/state/ValuePreset.h"
#include "framework/utils/extensions/QuindleExtensions.h"

namespace Qorv {

REGISTER_TYPE(BaseTimerController);

VALUE_PRESET(TimerControllerIDPreset, "timerID", BaseTimerController, std::string) {
    target.TimerID(value);
}

void BaseTimerController::Describe(TypeBuilder<BaseTimerController>& type) {
    type.Base<Component>();
    type.Field("TimerID", &BaseTimerController::TimerID_);
}

void BaseTimerController::OnPlaced() {
    listener_->SignalOnTimerStateChange().AddListener(Bind<&BaseTimerController::OnListenerState>(this));
}

void BaseTimerController::OnCreate() {
    // An empty ID is not passed on here, whereas the TimerID setter passes on whatever it is
    // given.
    if (!TimerID_.empty()) listener_->TimerID(TimerID_);
}

void BaseTimerController::OnEnable() {
    // OnDisable has turned the listener off, so enabling the component again has to turn it back
    // on. Before OnStart only the state is refreshed.
    if (hasStarted_) RestartController();
    listener_->UpdateState();
}

void BaseTimerController::OnStart() {
    // Goes to the signal alone; OnStateChange is not called for it.
    if (TimerID_.empty()) onTimerStateChange_.Dispatch(TimerState::Undefined);
    // From here on changes are reported at once. A subclass that overrides OnStart has to call
    // this one, or its reports stay delayed.
    hasStarted_ = true;
}

void BaseTimerController::TimerID(std::string timerID) {
    TimerID_ = std::move(timerID);
    listener_->TimerID(TimerID_);
}

Ref<ITimerManager> BaseTimerController::TimerManager() {
    return AGame::Service<ITimerManager>();
}

void BaseTimerController::StartTimer(float seconds, TimerParameter param) {
    if (IsUsable()) TimerManager()->CreateTimer(TimerID_, seconds, std::move(param));
}

void BaseTimerController::StartTimer(TimeSpan duration, TimerParameter param) {
    if (IsUsable()) TimerManager()->CreateTimer(TimerID_, duration, std::move(param));
}

bool BaseTimerController::PauseIfRunning() {
    return IsUsable() && TimerManager()->PauseRunningTimer(TimerID_);
}

bool BaseTimerController::Unpause() {
    return IsUsable() && TimerManager()->UnpauseTimer(TimerID_);
}

bool BaseTimerController::TogglePause() {
    // A running timer is paused and gives true; a paused one resumes and gives false; with no
    // timer to pause the result is false too.
    if (!IsPaused()) return PauseIfRunning();
    Unpause();
    return false;
}

void BaseTimerController::AddTime(float seconds) {
    if (IsUsable()) TimerManager()->IncreaseActiveTimer(TimerID_, seconds);
}

void BaseTimerController::RemoveTime(float seconds) {
    if (IsUsable()) TimerManager()->DecreaseActiveTimer(TimerID_, seconds);
}

void BaseTimerController::ExpireTimer(IfPaused ifPaused, Expiry expiry) {
    if (IsUsable()) TimerManager()->ExpireActiveTimer(TimerID_, ifPaused, expiry);
}

void BaseTimerController::RemoveTimer() {
    if (IsUsable()) TimerManager()->RemoveTimer(TimerID_);
}

void BaseTimerController::RemoveActiveTimer() {
    if (IsUsable()) TimerManager()->RemoveActiveTimer(TimerID_);
}

void BaseTimerController::RemoveExpiredTimer() {
    if (IsUsable()) TimerManager()->RemoveExpiredTimer(TimerID_);
}

void BaseTimerController::OnListenerState(TimerState state) {
    // Both states are fixed now, not when the report is made. Undefined to Running to Paused
    // within one frame is therefore reported as two steps, each with its own old state.
    const TimerState oldState = std::exchange(lastState_, state);
    if (hasStarted_) return ReportChange(oldState, state);
    if (!AGame::HasInstance()) return;
    QuindleExtensions::InvokeOnEndOfFrame(
        AGame::Instance(), Bind(this, [oldState, state](auto& self) { self.ReportChange(oldState, state); }));
}

void BaseTimerController::ReportChange(TimerState oldState, TimerState newState) {
    // The subclass reacts before anyone who listens to the signal.
    OnStateChange(oldState, newState);
    onTimerStateChange_.Dispatch(newState);
}

} // namespace Qorv
