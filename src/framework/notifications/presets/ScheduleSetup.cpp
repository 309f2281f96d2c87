/*
 * Works out how long it is until a reminder fires, from either a delay or a date. Loading ends
 * with ReadOldDelay(), so the other methods only need to look at the newer fields.
 */
#include "framework/notifications/presets/ScheduleSetup.h"

#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(ScheduleTypes, SingleAfterTime, SingleByDateTime);

void ScheduleSetup::Describe(TypeBuilder<ScheduleSetup>& type) {
    type.Field("Type", &ScheduleSetup::Type_);
    type.Field("FirstTriggerAfterTime", &ScheduleSetup::FirstTriggerAfterTime_);
    type.Field("FirstTrigger", &ScheduleSetup::FirstTrigger_);
    type.Field("FirstTriggerInSeconds", &ScheduleSetup::FirstTriggerInSeconds_);
    type.AfterLoad<&ScheduleSetup::ReadOldDelay>();
}

void ScheduleSetup::ReadOldDelay() {
    if (FirstTriggerInSeconds_ == 0) return;
    // An old delay wins over FirstTriggerAfterTime: 7200 seconds become two hours.
    FirstTriggerAfterTime_ = TimeSpan::FromSeconds(FirstTriggerInSeconds_);
    FirstTriggerInSeconds_ = 0;
}

DateTime ScheduleSetup::FirstTrigger() const {
    const DateTime time = FirstTrigger_;
    // The date is converted so that TimeLeft() subtracts two local times; otherwise the result
    // would be off by the zone's offset.
    return time.Kind() == DateTimeKind::Utc ? time.ToLocalTime() : time;
}

TimeSpan ScheduleSetup::TimeLeft() const {
    switch (Type_) {
    case ScheduleTypes::SingleAfterTime: return FirstTriggerAfterTime();
    case ScheduleTypes::SingleByDateTime: return FirstTrigger() - Clock::Now();
    }
    // Reached only if Type_ holds a number that is none of the enum's values.
    throw ArgumentOutOfRangeException("There is no such type of schedule.");
}

std::string ScheduleSetup::PrintSchedule() const {
    const TimeSpan left = TimeLeft();
    // The figures are parts, not totals: 26.5 hours print as 1d, 2h, 30m, 0s.
    return Format("trigger in {0}d, {1}h, {2}m, {3}s", left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

} // namespace Qorv
