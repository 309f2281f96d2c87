/*
 * Keeps a module's active flag in step with a window of time that is resolved from its season's
 * dates. Initialize creates the timer and starts a look at the clock that arranges its own
 * successor. A look that finds a change sets the flag, then the timer, and then calls
 * OnStateChanged. Terminate drops the timer, which also ends the chain of looks.
 */
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE_AS("TimedSeasonModule", TimedSeasonModule);

void AnchoredTimeSpan::Describe(TypeBuilder<AnchoredTimeSpan>& type) {
    type.Field("Anchor", &AnchoredTimeSpan::Anchor_).Saved();
    type.Field("TimeSpan", &AnchoredTimeSpan::TimeSpan_).Saved();
}

void TimedSeasonModule::Describe(TypeBuilder<TimedSeasonModule>& type) {
    type.Base<UniqueSeasonModule>();
    type.Implements<ITimedSeasonModule>();
    type.Field("Start", &TimedSeasonModule::Start_).Saved();
    type.Field("End", &TimedSeasonModule::End_).Saved();
}

void TimedSeasonModule::ResolveTimeFrame(const SeasonInstance& season, DateTime& start, DateTime& end) const {
    start = Start_.DateIn(season);
    end = End_.DateIn(season);
}

void TimedSeasonModule::Initialize() {
    timer_ = New<TimerHandler>(UniqueID());
    timer_->Enable();
    WatchTheClock();
}

void TimedSeasonModule::WatchTheClock() {
    // A look that was arranged before Terminate finds no timer and arranges no other.
    if (!timer_) return;
    // The next look is arranged first, since a listener of the new state may throw.
    AsTask(Wait::RealSeconds(1)).OnDone(Bind<&TimedSeasonModule::WatchTheClock>(this).Weak());
    RefreshState();
}

void TimedSeasonModule::Terminate() {
    if (timer_) std::exchange(timer_, nullptr)->Dispose();
}

void TimedSeasonModule::RefreshState() {
    // A season change may come before Initialize; the first look then settles the state.
    if (!timer_) return;
    DateTime start, end;
    ResolveTimeFrame(*ParentSeason(), start, end);
    const DateTime now = TimerUtils::UtcNow();
    // The end is exclusive: a window from 10:00 to 12:00 is active at 10:00 and no longer at
    // 12:00.
    const bool isActive = start <= now && now < end;
    if (isActive == isActive_) return;
    // Stored before OnStateChanged, so that listeners who ask IsActive get the new answer.
    isActive_ = isActive;
    if (isActive)
        timer_->KeepRunningFor(end - now);
    else
        timer_->RemoveTimer();
    OnStateChanged(isActive);
}

} // namespace Qorv
