/*
 * Lets a feature control one timer by its ID. Commands are dropped unless the handler is usable,
 * and otherwise go to the timer manager without touching the handler's own state. The result comes
 * back through the manager's refresh signal, which the base class turns into a state and a report.
 * Enabling, restarting, disabling and disposing set the state directly.
 */
#include "framework/persistence/timers/TimerHandler.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(TimerHandler);

void TimerHandler::TimerID(std::string timerID) {
    TimerID_ = std::move(timerID);
    // The cached record belongs to the old ID, and FindState would go on using it.
    currentTimerInfo_ = nullptr;
    if (isEnabled_) RestartController();
}

void TimerHandler::Enable() {
    if (!AGame::TryGetService(timerManager_)) return Debug::LogError("Timer manager is not ready yet!");
    if (!IsValidID()) return Debug::LogError("Invalid Timer ID");
    // Set before the report, so that a listener told NotRunning can call StartTimer at once.
    isEnabled_ = true;
    RestartController();
}

void TimerHandler::Enable(std::string timerID) {
    // Sets the field directly, because the TimerID setter would restart an enabled handler and
    // Enable would then report a second time.
    TimerID_ = std::move(timerID);
    Enable();
}

void TimerHandler::Disable() {
    currentTimerInfo_ = nullptr;
    // Undefined also ends the subscription. The manager is kept, and listeners that hear this
    // report still find Enabled() true.
    SetState(TimerState::Undefined, Report::IfChanged);
    isEnabled_ = false;
}

void TimerHandler::RestartController() {
    currentTimerInfo_ = nullptr;
    SetState(FindState(), Report::Always);
}

void TimerHandler::Dispose() {
    ATimerListener::Dispose();
    isEnabled_ = false;
}

void TimerHandler::StartTimer(float seconds, TimerParameter param) {
    if (IsUsable()) timerManager_->CreateTimer(TimerID_, seconds, std::move(param));
}

void TimerHandler::StartTimer(TimeSpan duration, TimerParameter param) {
    if (IsUsable()) timerManager_->CreateTimer(TimerID_, duration, std::move(param));
}

// Duration() is the absolute difference. Asked for 3600 seconds with 3599.5 left, it does nothing;
// with 3590 left, it starts anew. A paused timer isn't running, so it is started anew too.
void TimerHandler::KeepRunningFor(TimeSpan duration) {
    const TimeSpan difference = GetRemainingTimeSpan() - duration;
    if (!IsRunning() || difference.Duration() > TimeSpan::FromSeconds(1)) StartTimer(duration);
}

bool TimerHandler::PauseTimer() {
    return IsUsable() && timerManager_->PauseRunningTimer(TimerID_);
}

bool TimerHandler::UnpauseTimer() {
    return IsUsable() && timerManager_->UnpauseTimer(TimerID_);
}

// False may mean that the timer was resumed, or that there was nothing to pause.
bool TimerHandler::TogglePauseTimer() {
    if (!IsPaused()) return PauseTimer();
    UnpauseTimer();
    return false;
}

void TimerHandler::AddTime(float seconds) {
    if (IsUsable()) timerManager_->IncreaseActiveTimer(TimerID_, seconds);
}

void TimerHandler::AddTime(TimeSpan span) {
    if (IsUsable()) timerManager_->IncreaseActiveTimer(TimerID_, span);
}

void TimerHandler::RemoveTime(float seconds) {
    if (IsUsable()) timerManager_->DecreaseActiveTimer(TimerID_, seconds);
}

void TimerHandler::RemoveTime(TimeSpan span) {
    if (IsUsable()) timerManager_->DecreaseActiveTimer(TimerID_, span);
}

void TimerHandler::ExpireTimer(IfPaused ifPaused, Expiry expiry) {
    if (IsUsable()) timerManager_->ExpireActiveTimer(TimerID_, ifPaused, expiry);
}

void TimerHandler::RemoveTimer() {
    if (IsUsable()) timerManager_->RemoveTimer(TimerID_);
}

TimeSpan TimerHandler::GetRemainingTimeSpan() const {
    TimeSpan span;
    if (IsUsable() && AGame::HasInstance()) timerManager_->GetRemainingTimeSpan(currentTimerInfo_, span);
    return span;
}

std::int64_t TimerHandler::GetRemainingTicks() const {
    return IsUsable() ? ATimerListener::GetRemainingTicks() : 0;
}

double TimerHandler::GetRemainingTime() const {
    return IsUsable() ? ATimerListener::GetRemainingTime() : 0;
}

} // namespace Qorv
