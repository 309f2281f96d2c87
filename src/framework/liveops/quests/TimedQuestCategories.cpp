/*
 * Restarts the timers of the two timed categories, each by picking a length and handing it to
 * StartPeriod. The periodic one derives it from the present time, the duration and the start date;
 * the relative one takes a configured length.
 */
#include "framework/liveops/quests/TimedQuestCategories.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

REGISTER_TYPE_AS("qcat_periodic", PeriodicTimedQuestCategoryDefinition);
REGISTER_TYPE_AS("qcat_relative", RelativeTimedQuestCategoryDefinition);

void PeriodicTimedQuestCategoryDefinition::Describe(TypeBuilder<PeriodicTimedQuestCategoryDefinition>& type) {
    type.Base<ATimedQuestCategoryDefinition>();
    type.Field("CyclesStartDate", &PeriodicTimedQuestCategoryDefinition::CyclesStartDate_).Saved("start_date");
}

void PeriodicTimedQuestCategoryDefinition::RestartTimer() {
    StartPeriod(TimerUtils::GetNextExpirationPeriod(TimerUtils::Now(), Duration(), CyclesStartDate()));
}

void RelativeTimedQuestCategoryDefinition::Describe(TypeBuilder<RelativeTimedQuestCategoryDefinition>& type) {
    type.Base<ATimedQuestCategoryDefinition>();
    type.Field("FirstTimeDurationOverride", &RelativeTimedQuestCategoryDefinition::FirstTimeDurationOverride_)
        .Saved("first_duration");
}

void RelativeTimedQuestCategoryDefinition::RestartTimer() {
    // The override counts only until the timer has first started: with an override of 1 day and a
    // Duration of 7, the periods last 1, 7, 7 days.
    const bool isOverridden = FirstTimeDurationOverride_.IsToggled() && !HasTimerEverStarted();
    StartPeriod(isOverridden ? FirstTimeDurationOverride_.Field().Value() : Duration());
}

} // namespace Qorv
