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
    RefreshState();
}

void TimedSeasonModule::Terminate() {
    if (timer_) timer_->Dispose();
}

void TimedSeasonModule::RefreshState() {
    if (!timer_) return;
    const bool wasActive = IsActive();
    DateTime start, end;
    ResolveTimeFrame(*ParentSeason(), start, end);
    if (const DateTime now = TimerUtils::UtcNow(); start <= now && now < end)
        timer_->KeepRunningFor(end - now);
    else
        timer_->RemoveTimer();
    isActive_ = timer_->IsRunning();
    if (IsActive() != wasActive) OnStateChanged(IsActive());
}

} // namespace Qorv
