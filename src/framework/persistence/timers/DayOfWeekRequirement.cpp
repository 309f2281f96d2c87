/*
 * Compares today's weekday with a set of allowed ones, afresh at each Evaluate, and lets a
 * midnight timer announce that the answer may have changed.
 */
#include "framework/persistence/timers/DayOfWeekRequirement.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/MidnightTimer.h"

namespace Qorv {

REGISTER_ENUM(DateTimeKind, Unspecified, Utc, Local);
REGISTER_TYPE_AS("DayOfWeekRequirement", DayOfWeekRequirement);

void DayOfWeekRequirement::Describe(TypeBuilder<DayOfWeekRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("DateTimeKind", &DayOfWeekRequirement::DateTimeKind_).Saved("DateTimeKind");
    type.Field("AllowedWeekdays", &DayOfWeekRequirement::AllowedWeekdays_).Saved("AllowedWeekdays");
}

void DayOfWeekRequirement::RegisterListeners() {
    // Start binds its callbacks weakly, so this reference is what keeps the timer going until
    // UnregisterListeners drops it.
    midnight_ = MidnightTimer::Start(DateTimeKind_, Bind<&DayOfWeekRequirement::DispatchStateChanged>(this));
}

void DayOfWeekRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    // Must be the timer's clock: Monday 23:30 UTC is already Tuesday at UTC+2.
    const DayOfWeek today = TimerUtils::GetCurrentDateTime(DateTimeKind_).DayOfWeek();
    isRequirementMet = DayOfWeekFlagsExtensions::Contains(AllowedWeekdays_, today);
    requirementProgress = isRequirementMet ? 1 : 0;
}

} // namespace Qorv
