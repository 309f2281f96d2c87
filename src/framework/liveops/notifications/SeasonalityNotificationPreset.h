/*
 * Declares a notification preset that asks a season scheduler for its time at each reschedule
 * request and that a condition can hold back.
 */
#pragma once
// A reminder about a season.

#include "framework/notifications/presets/LocalNotificationPreset.h"

namespace Qorv {

class ASeasonNotificationScheduler;

class SeasonalityNotificationPreset : public LocalNotificationPreset {
public:
    static void Describe(TypeBuilder<SeasonalityNotificationPreset>& type);

    std::optional<ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const override;

private:
    Ref<ASeasonNotificationScheduler> SeasonNotificationScheduler_;
    Ref<ICondition> ScheduleCondition_;
};

} // namespace Qorv
