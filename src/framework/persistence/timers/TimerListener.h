#pragma once
// The reading side of one timer: follows the timer service's events for one ID and turns them into a TimerState.
// TimerHandler, which can also start and change its timer, is the one that features use.

#include "framework/persistence/timers/ITimerManager.h"

namespace Qorv {

class ITimerListener {
public:
    virtual ~ITimerListener() = default;

    virtual const std::string& TimerID() const = 0;
    virtual void TimerID(std::string timerID) = 0;
    virtual TimerState State() const = 0;
    virtual const Ref<ITimerInfo>& CurrentTimerInfo() const = 0;
    TimerParameter TimerParam() const { return CurrentTimerInfo() ? CurrentTimerInfo()->Param() : std::nullopt; }

    bool IsValidID() const { return !TimerID().empty(); }
    bool IsRunning() const { return State() == TimerState::Running; }
    bool IsPaused() const { return State() == TimerState::Paused; }
    bool IsExpired() const { return State() == TimerState::Expired; }
    bool IsActive() const { return IsRunning() || IsPaused(); }

    // Also with an unchanged state, when the timer's time or parameter has changed.
    virtual Signal<TimerState>& SignalOnTimerStateChange() = 0;
    virtual void Enable() = 0;
    virtual void Disable() = 0;

    virtual TimeSpan GetRemainingTimeSpan() const = 0;
    virtual std::int64_t GetRemainingTicks() const = 0;
    virtual double GetRemainingTime() const = 0;
};

// It listens to the service exactly while its state isn't Undefined. The service doesn't keep it alive.
class ATimerListener : public Object, public virtual ITimerListener {
public:
    static void Describe(TypeBuilder<ATimerListener>& type);

    using ITimerListener::TimerID;
    const std::string& TimerID() const override { return TimerID_; }
    TimerState State() const override { return state_; }
    const Ref<ITimerInfo>& CurrentTimerInfo() const override { return currentTimerInfo_; }
    Signal<TimerState>& SignalOnTimerStateChange() override { return onTimerStateChange_; }

    // Without a timer, each gives the largest value of its type.
    TimeSpan GetRemainingTimeSpan() const override;
    std::int64_t GetRemainingTicks() const override;
    double GetRemainingTime() const override;

    // Also drops the signal's listeners.
    virtual void Dispose();

protected:
    enum class Report { IfChanged, Always };

    explicit ATimerListener(std::string timerID) : TimerID_(std::move(timerID)) {}

    // Takes the timer from the service if none is cached, which expires an overdue one.
    TimerState FindState();
    void SetState(TimerState state, Report report);

    std::string TimerID_;
    Ref<ITimerInfo> currentTimerInfo_;
    Ref<ITimerManager> timerManager_;

private:
    void OnRefresh(TimerRefreshEvent event, Ref<ITimerInfo> timer);

    TimerState state_ = TimerState::Undefined;
    Signal<TimerState> onTimerStateChange_;
};

// Needs no enabling: it follows its timer as soon as it is given an ID. Without the service it does nothing.
class TimerListener : public ATimerListener {
public:
    explicit TimerListener(std::string timerID = {}) : ATimerListener(std::move(timerID)) {}

    using ATimerListener::TimerID;
    void TimerID(std::string timerID) override;
    void Enable() override;
    void Disable() override;
    void Dispose() override;

    // Reports the state, changed or not; but if it has to fetch its timer first, only a change.
    void UpdateState();
};

} // namespace Qorv
