/*
 * Offers the authored schedule when the condition is met, and no schedule otherwise.
 */
#include "framework/notifications/presets/LocalAutoNotificationPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"

namespace Qorv {

REGISTER_TYPE(LocalAutoNotificationPreset);

void LocalAutoNotificationPreset::Describe(TypeBuilder<LocalAutoNotificationPreset>& type) {
    type.Base<LocalNotificationPreset>();
    type.Field("ScheduleSetup", &LocalAutoNotificationPreset::ScheduleSetup_);
    type.Field("ScheduleCondition", &LocalAutoNotificationPreset::ScheduleCondition_);
}

std::optional<ScheduleSetup> LocalAutoNotificationPreset::OnRescheduleRequest(NotificationData& customData) const {
    // The call is made for the custom data that it adds; its empty result is dropped. The data is
    // therefore added even if the condition then says no.
    LocalNotificationPreset::OnRescheduleRequest(customData);
    return IsMet(ScheduleCondition_) ? std::optional(ScheduleSetup_) : std::nullopt;
}

} // namespace Qorv
