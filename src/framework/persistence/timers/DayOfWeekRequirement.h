#pragma once
// Met on chosen weekdays, by the local or the UTC clock. It signals at every midnight of that clock.

#include "framework/data/logic/ARequirement.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Qorv {

class MidnightTimer;

class DayOfWeekRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<DayOfWeekRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override { midnight_ = nullptr; }
    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

private:
    DateTimeKind DateTimeKind_ = DateTimeKind::Utc;
    DayOfWeekFlags AllowedWeekdays_ = DayOfWeekFlags::None;

    Ref<MidnightTimer> midnight_;
};

} // namespace Qorv
