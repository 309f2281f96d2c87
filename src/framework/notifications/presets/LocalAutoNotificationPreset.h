#pragma once
// A reminder whose time is authored, if its condition holds.

#include "framework/notifications/presets/LocalNotificationPreset.h"

namespace Qorv {

class LocalAutoNotificationPreset : public LocalNotificationPreset {
public:
    static void Describe(TypeBuilder<LocalAutoNotificationPreset>& type);

    const Qorv::ScheduleSetup& ScheduleSetup() const { return ScheduleSetup_; }
    std::optional<Qorv::ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const override;

private:
    Qorv::ScheduleSetup ScheduleSetup_{TimeSpan(0, 1, 0)};
    Ref<ICondition> ScheduleCondition_;
};

} // namespace Qorv
