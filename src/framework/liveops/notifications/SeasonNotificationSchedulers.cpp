/*
 * Works out when to remind of a season, in local time. Both schedulers ask the seasonality manager
 * at the moment of the call and keep nothing between calls, so an answer holds only for that
 * moment. One counts back from the end of a season in progress and refuses a time that has passed,
 * while the other gives the start of a timed module's window without comparing it to the clock.
 * With no manager or no match the result is false.
 */
#include "framework/liveops/notifications/SeasonNotificationSchedulers.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/seasons/SeasonFilters.h"
#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE(ASeasonNotificationScheduler);
REGISTER_TYPE(EndOfSeasonNotificationScheduler);
REGISTER_TYPE(TimedSeasonModuleNotificationScheduler);

void EndOfSeasonNotificationScheduler::Describe(TypeBuilder<EndOfSeasonNotificationScheduler>& type) {
    type.Base<ASeasonNotificationScheduler>();
    type.Field("SeasonFilter", &EndOfSeasonNotificationScheduler::SeasonFilter_);
    type.Field("TimeBeforeEndOfSeason", &EndOfSeasonNotificationScheduler::TimeBeforeEndOfSeason_);
}

bool EndOfSeasonNotificationScheduler::GetNextNotificationTime(DateTime& time) const {
    const Ref<SeasonalityManager> seasons = AGame::Service<SeasonalityManager>();
    Ref<SeasonInstance> season;
    if (!seasons || !seasons->TryGetSeason([this](const auto& each) { return SeasonFilter(each); }, season))
        return false;
    // With the default of two days, a season that ends on the 20th at 00:00 UTC gives the 18th at
    // 09:00 in a zone nine hours ahead. Asked on the 19th, that is past and the result is false.
    time = season->EndDate().ToLocalTime() - TimeBeforeEndOfSeason_;
    return time >= TimerUtils::Now();
}

bool EndOfSeasonNotificationScheduler::SeasonFilter(const SeasonInstance& season) const {
    // A season that was switched off keeps its last state, but isn't initialised.
    return season.Initialized() && season.CurrentState() == SeasonState::InProgress &&
           (!SeasonFilter_ || SeasonFilter_->Filter(season));
}

void TimedSeasonModuleNotificationScheduler::Describe(TypeBuilder<TimedSeasonModuleNotificationScheduler>& type) {
    type.Base<ASeasonNotificationScheduler>();
    type.Field("TimedSeasonModuleId", &TimedSeasonModuleNotificationScheduler::TimedSeasonModuleId_);
}

bool TimedSeasonModuleNotificationScheduler::GetNextNotificationTime(DateTime& time) const {
    const Ref<SeasonalityManager> seasons = AGame::Service<SeasonalityManager>();
    Ref<TimedSeasonModule> module;
    if (!TimedSeasonModuleId_ || !seasons || !seasons->TryGetActiveUniqueModule(TimedSeasonModuleId_, module))
        return false;
    DateTime start, end;
    // The window depends on the parent season: if that starts on the 10th and the module two days
    // later, start is the 12th.
    module->ResolveTimeFrame(*module->ParentSeason(), start, end);
    time = start.ToLocalTime();
    return true;
}

} // namespace Qorv
