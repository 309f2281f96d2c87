#pragma once
// One reminder that the game may schedule, as an asset: what it says, and when it fires. The manager asks it each time
// anew, so a preset looks at the game as it stands then.
//
//     std::optional<ScheduleSetup> SleepyDragonNotification::OnRescheduleRequest(NotificationData& customData) const {
//         LocalNotificationPreset::OnRescheduleRequest(customData);
//         return dragon.IsAsleep() ? std::optional(ScheduleSetup(dragon.TimeToWaking())) : std::nullopt;
//     }

#include "framework/core/services/ILoadable.h"
#include "framework/notifications/presets/ScheduleSetup.h"
#include "framework/utils/files/UriUtils.h"

#include <optional>

namespace Qorv {

class ICondition;

// What a tap on the reminder hands to the game. It is read as a deep link: "act" names an action.
using NotificationData = UriUtils::Parameters;

enum class ScheduleModes { DoNotSchedule, OnGameStart, OnSwitchToBackground };

class ALocalNotificationPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<ALocalNotificationPreset>& type);

    // The ID under which the platform keeps it. No two presets may share one.
    int UniqueID() const { return UniqueID_; }
    ScheduleModes ScheduleMode() const { return ScheduleMode_; }
    // The ID of a channel.
    const std::string& NotificationProfile() const { return NotificationProfile_; }
    const std::optional<std::string>& TrackingID() const { return TrackingID_; }

    // None if there is nothing to remind of. The base only adds the authored data, so every subclass calls it first.
    virtual std::optional<ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const;
    // The services that the preset asks.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}
    virtual std::string GetLocalizedTitleString() const = 0;
    virtual std::string GetLocalizedTextString() const = 0;

protected:
    // A missing condition counts as met. So does one that throws, which is logged.
    static bool IsMet(const Ref<ICondition>& condition);

private:
    int UniqueID_ = 0;
    ScheduleModes ScheduleMode_ = ScheduleModes::OnSwitchToBackground;
    std::string NotificationProfile_;
    std::optional<std::string> TrackingID_;
    NotificationData CustomData_;
};

} // namespace Qorv
