/*
 * Holds what reminder presets have in common: the described fields, the copying of authored data,
 * and the evaluation of conditions on behalf of subclasses.
 */
#include "framework/notifications/presets/ALocalNotificationPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ALocalNotificationPreset);
REGISTER_ENUM(ScheduleModes, DoNotSchedule, OnGameStart, OnSwitchToBackground);

void ALocalNotificationPreset::Describe(TypeBuilder<ALocalNotificationPreset>& type) {
    using Self = ALocalNotificationPreset;
    type.Base<DataAsset>();
    type.Field("UniqueID", &Self::UniqueID_);
    type.Field("ScheduleMode", &Self::ScheduleMode_);
    type.Field("NotificationProfile", &Self::NotificationProfile_);
    type.Field("TrackingID", &Self::TrackingID_);
    type.Field("CustomData", &Self::CustomData_);
}

std::optional<ScheduleSetup> ALocalNotificationPreset::OnRescheduleRequest(NotificationData& customData) const {
    for (const auto& [key, value] : CustomData_)
        customData.Add(key, value);
    // The base knows no time of its own. Subclasses ignore this result, return their own, and call
    // the base for the data alone.
    return std::nullopt;
}

bool ALocalNotificationPreset::IsMet(const Ref<ICondition>& condition) {
    try {
        return ConditionExtensions::TryEvaluate(condition);
    } catch (...) {
        // The exception must be logged inside the handler, as std::current_exception() is null
        // once it has been left.
        Debug::LogException(std::current_exception());
        return true;
    }
}

} // namespace Qorv
