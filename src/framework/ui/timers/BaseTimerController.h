#pragma once
// A timer as a component, for views that are wired up in templates: it follows its ID while it is enabled, and a
// TimerView shows it. What happens before it has started is reported at the end of that frame, when its neighbours
// are ready to hear it.

#include "framework/persistence/timers/TimerListener.h"

namespace Qorv {

class BaseTimerController : public Component {
public:
    static void Describe(TypeBuilder<BaseTimerController>& type);

    const std::string& TimerID() const { return TimerID_; }
    void TimerID(std::string timerID);
    void SetTimerID(std::string timerID) { TimerID(std::move(timerID)); }
    void RestartController() { listener_->Enable(); }

    TimerState State() const { return listener_->State(); }
    const Ref<ITimerInfo>& CurrentTimerInfo() const { return listener_->CurrentTimerInfo(); }
    TimerParameter TimerParam() const { return listener_->TimerParam(); }
    bool IsRunning() const { return listener_->IsRunning(); }
    bool IsPaused() const { return listener_->IsPaused(); }
    bool IsActive() const { return listener_->IsActive(); }
    Signal<TimerState>& SignalOnTimerStateChange() { return onTimerStateChange_; }
    static Ref<ITimerManager> TimerManager();

    // These do nothing without an ID.
    void StartTimer(float seconds, TimerParameter param = {});
    void StartTimer(TimeSpan duration, TimerParameter param = {});
    bool PauseIfRunning();
    bool Unpause();
    // True if it has paused the timer.
    bool TogglePause();
    void AddTime(float seconds);
    void RemoveTime(float seconds);
    void ExpireTimer(IfPaused ifPaused, Expiry expiry);
    void RemoveTimer();
    void RemoveActiveTimer();
    void RemoveExpiredTimer();

    // Without a timer, each gives the largest value of its type.
    TimeSpan GetRemainingTimeSpan() const { return listener_->GetRemainingTimeSpan(); }
    std::int64_t GetRemainingTicks() const { return listener_->GetRemainingTicks(); }
    double GetRemainingTime() const { return listener_->GetRemainingTime(); }

protected:
    void OnPlaced() override;
    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDisable() override { listener_->Disable(); }

    virtual void OnStateChange(TimerState oldState, TimerState newState) {}

private:
    bool IsUsable() const { return !TimerID_.empty() && TimerManager(); }
    void OnListenerState(TimerState state);
    void ReportChange(TimerState oldState, TimerState newState);

    std::string TimerID_;

    Ref<TimerListener> listener_ = New<TimerListener>();
    TimerState lastState_ = TimerState::Undefined;
    bool hasStarted_ = false;
    Signal<TimerState> onTimerStateChange_;
};

} // namespace Qorv
