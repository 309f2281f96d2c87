/*
 * Gives a season reminder its trigger time: the condition is asked first, then the scheduler, and
 * if either says no, nothing is scheduled.
 */
#include "framework/liveops/notifications/SeasonalityNotificationPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/liveops/notifications/SeasonNotificationSchedulers.h"

namespace Qorv {

REGISTER_TYPE(SeasonalityNotificationPreset);

void SeasonalityNotificationPreset::Describe(TypeBuilder<SeasonalityNotificationPreset>& type) {
    type.Base<LocalNotificationPreset>();
    // Required, as OnRescheduleRequest uses the scheduler without asking whether there is one.
    type.Field("SeasonNotificationScheduler", &SeasonalityNotificationPreset::SeasonNotificationScheduler_).Required();
    type.Field("ScheduleCondition", &SeasonalityNotificationPreset::ScheduleCondition_);
}

std::optional<ScheduleSetup> SeasonalityNotificationPreset::OnRescheduleRequest(NotificationData& customData) const {
    // Called for what the base does with customData; its result is dropped, because the time comes
    // from the scheduler.
    LocalNotificationPreset::OnRescheduleRequest(customData);
    DateTime time;
    if (!IsMet(ScheduleCondition_) || !SeasonNotificationScheduler_->GetNextNotificationTime(time)) return std::nullopt;
    return ScheduleSetup(time);
}

} // namespace Qorv
