#pragma once
// When one reminder fires: after a delay, or at a date and time of the device's clock. Definitions hold one, and
// presets make one each time they are asked.

#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"

namespace Qorv {

enum class ScheduleTypes { SingleAfterTime, SingleByDateTime };

class ScheduleSetup {
public:
    ScheduleSetup() = default;
    explicit ScheduleSetup(TimeSpan delay) : FirstTriggerAfterTime_(delay) {}
    explicit ScheduleSetup(double seconds) : ScheduleSetup(TimeSpan::FromSeconds(seconds)) {}
    explicit ScheduleSetup(DateTime localTime) : Type_(ScheduleTypes::SingleByDateTime), FirstTrigger_(localTime) {}

    ScheduleTypes Type() const { return Type_; }
    // From the moment of scheduling.
    TimeSpan FirstTriggerAfterTime() const { return FirstTriggerAfterTime_; }
    // Local time, also if it was written as UTC.
    DateTime FirstTrigger() const;
    // From now until it fires; negative if the date has passed.
    TimeSpan TimeLeft() const;

    std::string PrintSchedule() const;

    static void Describe(TypeBuilder<ScheduleSetup>& type);

private:
    void ReadOldDelay();

    ScheduleTypes Type_ = ScheduleTypes::SingleAfterTime;
    UTimeSpan FirstTriggerAfterTime_;
    UDateTime FirstTrigger_;
    int FirstTriggerInSeconds_ = 0; // Older assets have the delay here.
};

} // namespace Qorv
