/*
 * Shows the time left on a timer and applies a state preset to match the timer's state.
 * SimpleTimerView follows a timer of its own, TimerView a controller, and in both a change of
 * state arrives at ShowTimerState. From there ShowTime starts or stops the countdown, which calls
 * DoTimeUpdate at intervals, and the text is written by ShowSpan. Both follow their timer only
 * while they are shown.
 */
#include "framework/ui/timers/TimerViews.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/state/StatePreset.h"
#include "framework/ui/timers/TimeFormatters.h"

namespace Qorv {

REGISTER_TYPE(TimeSpanDisplay);
REGISTER_TYPE(ATimerView);
REGISTER_TYPE(SimpleTimerView);
REGISTER_TYPE(TimerView);

// Gives displays and timer views the same label fields under the same names. Being defined here,
// it can be used by the Describe methods in this file only.
template <class TOwner> void TimeLabel::DescribeLabel(TypeBuilder<TOwner>& type) {
    type.Field("TimeText", &TimeLabel::TimeText_);
    type.Field("DisplayFormatter", &TimeLabel::DisplayFormatter_);
    type.Field("DisplayFormat", &TimeLabel::DisplayFormat_).Was("LegacyDisplayFormat");
    type.Field("OptionalDivider", &TimeLabel::OptionalDivider_);
}

void TimeLabel::ShowSpan(TimeSpan span) const {
    if (!TimeText_) return;
    // A formatter asset goes first; the format and the divider matter only without one.
    TimeText_->Content(DisplayFormatter_ ? DisplayFormatter_->Format(span)
                                         : DateTimeHelper::ToFormattedString(span, DisplayFormat_, OptionalDivider_));
}

void TimeSpanDisplay::Describe(TypeBuilder<TimeSpanDisplay>& type) {
    type.Base<Component>();
    DescribeLabel(type);
    type.Method<&TimeSpanDisplay::UpdateTime>("UpdateTime");
    type.Method<&TimeSpanDisplay::OverrideText>("OverrideText");
}

void TimeSpanDisplay::OverrideText(const std::string& text) {
    if (TimeText_) TimeText_->Content(text);
}

void ATimerView::Describe(TypeBuilder<ATimerView>& type) {
    type.Base<AViewBehaviour>();
    DescribeLabel(type);
    type.Field("UpdateFrequency", &ATimerView::UpdateFrequency_);
    type.Field("IdleStatePreset", &ATimerView::IdleStatePreset_);
    type.Field("RunningStatePreset", &ATimerView::RunningStatePreset_);
    type.Field("PausedStatePreset", &ATimerView::PausedStatePreset_);
    type.Field("ExpiredStatePreset", &ATimerView::ExpiredStatePreset_);
}

void ATimerView::OnDestroy() {
    AViewBehaviour::OnDestroy();
    // The countdown runs on the game instance, not on this view, so the view has to end it itself.
    StopCounting();
}

void ATimerView::ShowTime(TimerState state) {
    // Can be called again with the same state: a countdown that is already running is kept, so
    // there are never two.
    if (state != TimerState::Running)
        StopCounting();
    else if (!countdown_.IsRunning() && AGame::HasInstance())
        countdown_ = AGame::Instance()->StartRoutine(CountDown());

    // The countdown waits before its first update, so the time is written here straight away. A
    // paused timer gets this one update and then stands still.
    if (state == TimerState::Running || state == TimerState::Paused)
        DoTimeUpdate();
    else
        ShowSpan(TimeSpan::Zero);
}

Routine ATimerView::CountDown() {
    while (true) {
        // The field is the wait in seconds, not a rate: 0.5 means about two updates a second, and
        // a larger value fewer. The loop has no end of its own and runs until StopCounting.
        co_await Wait::RealSeconds(UpdateFrequency_);
        DoTimeUpdate();
    }
}

void ATimerView::ApplyPreset(TimerState state) const {
    // The idle preset also stands for the states not named here, Undefined among them.
    const Ref<BaseStatePreset>& preset = state == TimerState::Running   ? RunningStatePreset_
                                         : state == TimerState::Paused  ? PausedStatePreset_
                                         : state == TimerState::Expired ? ExpiredStatePreset_
                                                                        : IdleStatePreset_;
    if (preset) preset->Apply();
}

void SimpleTimerView::Describe(TypeBuilder<SimpleTimerView>& type) {
    type.Base<ATimerView>();
    type.Field("Timer", &SimpleTimerView::Timer_);
}

void SimpleTimerView::TimerID(std::string timerID) {
    Timer_->TimerID(std::move(timerID));
    // OnShow leaves the timer off if it has no valid ID, so an ID that arrives while the view is
    // visible has to turn it on here.
    if (IsVisible() && Timer_->IsValidID() && !Timer_->Enabled()) Timer_->Enable();
}

void SimpleTimerView::OnShow() {
    ATimerView::OnShow();
    // Comes before Enable, so that a change signalled while enabling is heard.
    Timer_->SignalOnTimerStateChange().AddListener(Bind<&SimpleTimerView::ShowTimerState>(this));
    if (!Timer_->IsValidID()) return;
    Timer_->Enable();
    // Once more, over whatever the views that are shown after this one do to the same objects.
    AGame::AddEOFCallback(Bind<&SimpleTimerView::ShowCurrentState>(this));
}

void SimpleTimerView::OnHide() {
    ATimerView::OnHide();
    // Comes before Disable, so that a change signalled by it can't start the countdown again in a
    // hidden view.
    Timer_->SignalOnTimerStateChange().RemoveListener(Bind<&SimpleTimerView::ShowTimerState>(this));
    StopCounting();
    Timer_->Disable();
}

void SimpleTimerView::OnDestroy() {
    ATimerView::OnDestroy();
    Timer_->Dispose();
}

void SimpleTimerView::ShowCurrentState() {
    // The view may have been hidden again between OnShow and the end of the frame.
    if (IsVisible()) ShowTimerState(Timer_->State());
}

void SimpleTimerView::ShowTimerState(TimerState state) {
    if (!Timer_->IsValidID()) return;
    // Comes before the time is shown, which then goes by the timer's state after the preset and
    // not by the argument: OnHide may have disabled the timer meanwhile.
    ApplyPreset(state);
    // The preset may have hidden this view.
    ShowTime(Timer_->State());
}

void TimerView::Describe(TypeBuilder<TimerView>& type) {
    type.Base<ATimerView>();
    type.Field("BaseTimerController", &TimerView::BaseTimerController_);
    type.Field("TimeUpdateEvent", &TimerView::TimeUpdateEvent_);
}

void TimerView::BaseTimerController(Controller controller) {
    // Has to come before the assignment, as the old controller can't be reached afterwards and
    // would go on calling this view. A hidden view only keeps the new one; OnShow follows it
    // later.
    StopFollowing();
    BaseTimerController_ = std::move(controller);
    if (!IsVisible()) return;
    if (BaseTimerController_)
        Follow();
    else
        ShowTimerState(TimerState::Undefined);
}

void TimerView::OnShow() {
    ATimerView::OnShow();
    if (BaseTimerController_) Follow();
}

void TimerView::OnHide() {
    ATimerView::OnHide();
    StopFollowing();
    // Undefined stops the countdown and sets the text to zero without calling any of the four
    // hooks.
    ShowTimerState(TimerState::Undefined);
}

void TimerView::Follow() {
    BaseTimerController_->SignalOnTimerStateChange().AddListener(Bind<&TimerView::ShowTimerState>(this));
    // The signal tells only of later changes, so the present state is shown by hand.
    ShowTimerState(BaseTimerController_->State());
}

void TimerView::StopFollowing() {
    if (BaseTimerController_)
        BaseTimerController_->SignalOnTimerStateChange().RemoveListener(Bind<&TimerView::ShowTimerState>(this));
}

void TimerView::ShowTimerState(TimerState state) {
    if (state == TimerState::Running) OnTimerRunning();
    if (state == TimerState::Paused) OnTimerPaused();
    // A hook above may have hidden the view, and then Undefined keeps the countdown from starting.
    // The idle and expired hooks come after this line, so what they write to the text replaces the
    // zero written here.
    ShowTime(IsVisible() ? state : TimerState::Undefined);
    if (state == TimerState::NotRunning) OnTimerIdle();
    if (state == TimerState::Expired) OnTimerExpired();
}

void TimerView::DoTimeUpdate() {
    if (!BaseTimerController_) return;
    // Raised before the text is written, at every step of the countdown and also when ShowTime
    // updates a paused timer.
    TimeUpdateEvent_.Invoke(BaseTimerController_);
    ShowSpan(BaseTimerController_->GetRemainingTimeSpan());
}

} // namespace Qorv
