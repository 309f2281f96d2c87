/*
 * Turns equipment events into analytics events. RegisterListeners binds one handler to each event
 * type, and a handler logs a named event and chains its parameters to it. The three changes that
 * involve a level share LogLevelChange, which returns the logged event so that the caller can add
 * refunds or rarities to the same one.
 */
#include "game/inventory/InventoryAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/rewards/model/RewardsAnalytics.h"

namespace Entities {
namespace {

// A missing rarity becomes an empty text, so the parameter is still sent and nothing is read
// through a null reference.
std::string RarityID(const Ref<IRarityDefinition>& rarity) {
    return rarity ? rarity->UniqueID() : "";
}

} // namespace

REGISTER_TYPE(InventoryAnalyticsModule);

// An event type without a line here isn't reported, even if a handler for it exists.
void InventoryAnalyticsModule::RegisterListeners() {
    using Self = InventoryAnalyticsModule;
    RegisterEventHandler<EquipmentLevelUpgradedEvent>(Bind<&Self::OnLevelUpgraded>(this));
    RegisterEventHandler<EquipmentLevelDowngradedEvent>(Bind<&Self::OnLevelDowngraded>(this));
    RegisterEventHandler<EquipmentMergedEvent>(Bind<&Self::OnMerged>(this));
    RegisterEventHandler<EquipmentMergeAllEvent>(Bind<&Self::OnMergedAll>(this));
    RegisterEventHandler<EquipmentRarityDowngradedEvent>(Bind<&Self::OnRarityDowngraded>(this));
}

void InventoryAnalyticsModule::OnLevelUpgraded(EquipmentLevelUpgradedEvent upgrade) {
    LogLevelChange(EVENT_EQUIPMENT_LEVEL_UPGRADED, upgrade);
}

void InventoryAnalyticsModule::OnLevelDowngraded(EquipmentLevelDowngradedEvent downgrade) {
    // Has to stay a reference: the refund belongs on the event that was logged, not on a copy.
    AnalyticsEvent& event = LogLevelChange(EVENT_EQUIPMENT_LEVEL_DOWNGRADED, downgrade);
    RewardsAnalytics::ParamRewards(event, PARAM_REFUND_REWARD, downgrade.RefundMultiReward);
}

void InventoryAnalyticsModule::OnMerged(EquipmentMergedEvent merge) {
    LogEvent(EVENT_EQUIPMENT_MERGED)
        .Param(PARAM_ITEM_ID, merge.ItemId)
        .Param(PARAM_ITEM_RARITY_FROM, merge.ItemRarityFrom)
        .Param(PARAM_ITEM_RARITY_TO, merge.ItemRarityTo)
        .Param(PARAM_MERGE_COMPONENTS, merge.MergeComponents);
}

void InventoryAnalyticsModule::OnMergedAll(EquipmentMergeAllEvent merges) {
    LogEvent(EVENT_EQUIPMENT_MERGED_ALL)
        .Param(PARAM_REWARDS_COUNT, merges.ResultRewardsCount)
        .Param(PARAM_BEST_RARITY, RarityID(merges.BestRarity));
}

void InventoryAnalyticsModule::OnRarityDowngraded(EquipmentRarityDowngradedEvent downgrade) {
    // Losing rarity can change the level too, so one event carries both pairs of values and the
    // refund.
    AnalyticsEvent& event = LogLevelChange(EVENT_EQUIPMENT_RARITY_DOWNGRADED, downgrade)
                                .Param(PARAM_ITEM_RARITY_FROM, RarityID(downgrade.ItemRarityFrom))
                                .Param(PARAM_ITEM_RARITY_TO, RarityID(downgrade.ItemRarityTo));
    RewardsAnalytics::ParamRewards(event, PARAM_REFUND_REWARD, downgrade.RefundMultiReward);
}

// The event types need only share the names of these three fields. An upgrade from level 4 to 5
// sends the item's ID, 4 as the level before and 5 as the level after.
template <class Change>
AnalyticsEvent& InventoryAnalyticsModule::LogLevelChange(std::string_view eventName, const Change& change) const {
    return LogEvent(eventName)
        .Param(PARAM_ITEM_ID, change.ItemId)
        .Param(PARAM_ITEM_LEVEL_FROM, change.ItemLevelFrom)
        .Param(PARAM_ITEM_LEVEL_TO, change.ItemLevelTo);
}

} // namespace Entities
