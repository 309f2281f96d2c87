#pragma once
// Reminds the player that a dungeon can be entered again: when the entries of
// the first dungeon that counts down are renewed.

#include "framework/notifications/presets/LocalNotificationPreset.h"

namespace Entities {

class DungeonEntryAvailableNotification : public LocalNotificationPreset {
public:
    static void Describe(TypeBuilder<DungeonEntryAvailableNotification>& type);

    std::optional<ScheduleSetup> OnRescheduleRequest(NotificationData& customData) const override;
    void PopulateDependencies(TypeSet& dependencies) const override;
};

} // namespace Entities
