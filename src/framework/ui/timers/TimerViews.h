#pragma once
// Labels that count a timer down. While they are shown they rewrite their text a few times a second, and apply the
// preset of the timer's state; hidden, or with a timer that isn't running, they cost nothing.

#include "engine/events/AuthoredEvent.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/timers/BaseTimerController.h"
#include "framework/utils/time/DateTimeHelper.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class ATimeFormatter;
class BaseStatePreset;

// A text and the way it shows a span: by the formatter if there is one, else in a fixed format.
class TimeLabel {
protected:
    template <class TOwner> static void DescribeLabel(TypeBuilder<TOwner>& type);

    void ShowSpan(TimeSpan span) const;

    Ref<TextBlock> TimeText_;

private:
    Ref<ATimeFormatter> DisplayFormatter_;
    TimeDisplayFormat DisplayFormat_ = TimeDisplayFormat::HighestTwo;
    std::string OptionalDivider_ = " ";
};

// The label alone, for whoever brings the time.
class TimeSpanDisplay : public Component, public TimeLabel {
public:
    static void Describe(TypeBuilder<TimeSpanDisplay>& type);

    void UpdateTime(TimeSpan span) { ShowSpan(span); }
    void OverrideText(const std::string& text);
};

class ATimerView : public AViewBehaviour, public TimeLabel {
public:
    static void Describe(TypeBuilder<ATimerView>& type);

protected:
    void OnDestroy() override;

    // Counts down while Running, shows the frozen time while Paused, and zero otherwise.
    void ShowTime(TimerState state);
    void ApplyPreset(TimerState state) const;
    void StopCounting() { countdown_.Stop(); }
    virtual void DoTimeUpdate() = 0;

private:
    Routine CountDown();

    float UpdateFrequency_ = 0.25f; // Seconds of real time.
    Ref<BaseStatePreset> IdleStatePreset_;
    Ref<BaseStatePreset> RunningStatePreset_;
    Ref<BaseStatePreset> PausedStatePreset_;
    Ref<BaseStatePreset> ExpiredStatePreset_;

    RoutineHandle countdown_;
};

// Follows a timer by its ID.
class SimpleTimerView : public ATimerView {
public:
    static void Describe(TypeBuilder<SimpleTimerView>& type);

    const std::string& TimerID() const { return Timer_->TimerID(); }
    void TimerID(std::string timerID);

protected:
    void OnShow() override;
    void OnHide() override;
    void OnDestroy() override;
    void DoTimeUpdate() override { ShowSpan(Timer_->GetRemainingTimeSpan()); }

private:
    void ShowCurrentState();
    void ShowTimerState(TimerState state);

    Ref<TimerHandler> Timer_ = New<TimerHandler>();
};

// Follows a controller.
class TimerView : public ATimerView {
public:
    using Controller = Ref<Qorv::BaseTimerController>;

    static void Describe(TypeBuilder<TimerView>& type);

    const Controller& BaseTimerController() const { return BaseTimerController_; }
    void BaseTimerController(Controller controller);
    AuthoredEvent<Controller>& TimeUpdateEvent() { return TimeUpdateEvent_; }

protected:
    void OnShow() override;
    void OnHide() override;

    virtual void OnTimerIdle() { ApplyPreset(TimerState::NotRunning); }
    virtual void OnTimerRunning() { ApplyPreset(TimerState::Running); }
    virtual void OnTimerPaused() { ApplyPreset(TimerState::Paused); }
    virtual void OnTimerExpired() { ApplyPreset(TimerState::Expired); }
    void DoTimeUpdate() override;

private:
    void Follow();
    void StopFollowing();
    void ShowTimerState(TimerState state);

    Controller BaseTimerController_;
    AuthoredEvent<Controller> TimeUpdateEvent_;
};

} // namespace Qorv
