/*
 * Declares the names under which equipment events are reported and the handlers that report them.
 * The base class calls for the listeners through RegisterListeners; from then on the handlers run
 * when the game raises an event, and no other code needs to call them.
 */
#pragma once
// Reports what the player does with the hero's equipment: levels, merges, and the undoing of both.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/heroequip/gear/HeroEquipEvents.h"

namespace Entities {

class InventoryAnalyticsModule : public AAnalyticsModule {
public:
    // These texts are what the analytics receive. Changing one splits its data into an old and a
    // new series, while renaming the constant changes nothing there.
    static constexpr const char* EVENT_EQUIPMENT_LEVEL_UPGRADED = "equipment_level_upgraded";
    static constexpr const char* EVENT_EQUIPMENT_LEVEL_DOWNGRADED = "equipment_level_downgraded";
    static constexpr const char* EVENT_EQUIPMENT_MERGED = "equipment_merged";
    static constexpr const char* EVENT_EQUIPMENT_MERGED_ALL = "equipment_merge_all";
    static constexpr const char* EVENT_EQUIPMENT_RARITY_DOWNGRADED = "equipment_rarity_downgraded";

    // Several events share these keys, so that a parameter means the same in each: the item's ID
    // and levels go with upgrades, level downgrades and rarity downgrades alike.
    static constexpr const char* PARAM_ITEM_ID = "item_id";
    static constexpr const char* PARAM_ITEM_LEVEL_FROM = "item_level_from";
    static constexpr const char* PARAM_ITEM_LEVEL_TO = "item_level_to";
    static constexpr const char* PARAM_ITEM_RARITY_FROM = "item_rarity_from";
    static constexpr const char* PARAM_ITEM_RARITY_TO = "item_rarity_to";
    static constexpr const char* PARAM_MERGE_COMPONENTS = "merge_components";
    static constexpr const char* PARAM_REWARDS_COUNT = "rewards_count";
    static constexpr const char* PARAM_BEST_RARITY = "best_rarity";
    static constexpr const char* PARAM_REFUND_REWARD = "refund_reward";

protected:
    void RegisterListeners() override;

private:
    void OnLevelUpgraded(EquipmentLevelUpgradedEvent upgrade);
    void OnLevelDowngraded(EquipmentLevelDowngradedEvent downgrade);
    void OnMerged(EquipmentMergedEvent merge);
    void OnMergedAll(EquipmentMergeAllEvent merges);
    void OnRarityDowngraded(EquipmentRarityDowngradedEvent downgrade);

    // Defined in the source file, so it can be used only there.
    template <class Change> AnalyticsEvent& LogLevelChange(std::string_view eventName, const Change& change) const;
};

} // namespace Entities
