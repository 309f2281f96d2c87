#pragma once
// A feature's hold on one timer of the timer service. Until it is enabled it does nothing, and answers false or zero.
//
//     timer_ = New<TimerHandler>("dailyChest");       // or a field: "Timer": {"TimerID": "dailyChest"}
//     timer_->SignalOnTimerStateChange().AddListener(Bind<&Chest::OnTimerState>(this));
//     timer_->Enable();
//     if (!timer_->IsActive()) timer_->StartTimer(TimeSpan::FromHours(4));

#include "framework/persistence/timers/TimerListener.h"

namespace Qorv {

class TimerHandler : public ATimerListener {
public:
    explicit TimerHandler(std::string timerID = {}) : ATimerListener(std::move(timerID)) {}

    using ATimerListener::TimerID;
    void TimerID(std::string timerID) override;

    bool Enabled() const { return isEnabled_; }
    void Enabled(bool enabled) { enabled ? Enable() : Disable(); }
    // Reports the timer's state through the signal. It takes the service and an ID.
    void Enable() override;
    void Enable(std::string timerID);
    void Disable() override;
    void RestartController();
    void Dispose() override;

    void StartTimer(float seconds, TimerParameter param = {});
    void StartTimer(TimeSpan duration, TimerParameter param = {});
    // The same, unless it runs for that long anyway. Each start is saved, and a start of the game must change nothing.
    void KeepRunningFor(TimeSpan duration);
    bool PauseTimer();
    bool UnpauseTimer();
    // True if it has paused the timer.
    bool TogglePauseTimer();
    void AddTime(float seconds);
    void AddTime(TimeSpan span);
    void RemoveTime(float seconds);
    void RemoveTime(TimeSpan span);
    void ExpireTimer(IfPaused ifPaused, Expiry expiry);
    void RemoveTimer();

    // Negative after expiry. Enabled without a timer, the span is zero and the other two are the largest of their type.
    TimeSpan GetRemainingTimeSpan() const override;
    std::int64_t GetRemainingTicks() const override;
    double GetRemainingTime() const override;

private:
    bool IsUsable() const { return isEnabled_ && IsValidID() && timerManager_; }

    bool isEnabled_ = false;
};

} // namespace Qorv
