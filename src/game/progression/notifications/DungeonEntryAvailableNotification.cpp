/*
 * Schedules a reminder for the moment a dungeon's entry offer is renewed. It walks through the
 * dungeons in their defined order and leaves the reading of the timer to ScheduleAtRenewal.
 */
#include "game/progression/notifications/DungeonEntryAvailableNotification.h"

#include "engine/reflection/Describe.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/progression/notifications/OfferRenewal.h"

namespace Entities {

REGISTER_TYPE(DungeonEntryAvailableNotification);

void DungeonEntryAvailableNotification::Describe(TypeBuilder<DungeonEntryAvailableNotification>& type) {
    type.Base<LocalNotificationPreset>();
}

void DungeonEntryAvailableNotification::PopulateDependencies(TypeSet& dependencies) const {
    LocalNotificationPreset::PopulateDependencies(dependencies);
    // Both are needed by OnRescheduleRequest, the timers by way of ScheduleAtRenewal.
    dependencies.Add<DungeonManager, ITimerManager>();
}

std::optional<ScheduleSetup>
DungeonEntryAvailableNotification::OnRescheduleRequest(NotificationData& customData) const {
    LocalNotificationPreset::OnRescheduleRequest(customData);
    const Ref<DungeonManager> dungeons = AGame::Service<DungeonManager>();
    if (!dungeons || !dungeons->DungeonsUnlocked()) return std::nullopt;
    // The first running timer wins, not the shortest: with 3, 1 and 1 hours left the reminder
    // comes in 3.
    for (const Ref<DungeonDefinition>& dungeon : dungeons->DungeonDefinitions())
        if (const auto renewal = ScheduleAtRenewal(dungeon->EntryOfferDefinition())) return renewal;
    return std::nullopt;
}

} // namespace Entities
