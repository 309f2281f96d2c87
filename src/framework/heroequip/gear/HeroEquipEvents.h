#pragma once
// What hero equipment tells the rest of the game, on the global event bus. An ItemId is the analytics ID of the item's
// definition.

#include "framework/core/events/EventAggregator.h"
#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

class HeroEquipItemInstance;
class ICurrencyAmount;
class IRarityDefinition;
class IRewardInstance;

struct EquipmentLevelUpgradedEvent : IEvent {
    std::string ItemId;
    int ItemLevelFrom = 0;
    int ItemLevelTo = 0;
    std::vector<Ref<ICurrencyAmount>> Prices; // They are paid already.
};

struct EquipmentLevelDowngradedEvent : IEvent {
    std::string ItemId;
    int ItemLevelFrom = 0;
    int ItemLevelTo = 1;
    Ref<IRewardInstance> RefundMultiReward; // It is claimed already.
};

struct EquipmentRarityDowngradedEvent : IEvent {
    std::string ItemId;
    int ItemLevelFrom = 0;
    int ItemLevelTo = 1;
    Ref<IRarityDefinition> ItemRarityFrom;
    Ref<IRarityDefinition> ItemRarityTo;
    Ref<IRewardInstance> RefundMultiReward;
};

struct EquipmentMergedEvent : IEvent {
    std::string ItemId;
    std::string ItemRarityFrom; // "N/A" if the new rarity is the first of its chain.
    std::string ItemRarityTo;
    std::string MergeComponents; // The target, then what it has consumed: "[sword,sword,ingot]".
};

struct EquipmentMergeAllEvent : IEvent {
    int ResultRewardsCount = 0;
    Ref<IRarityDefinition> BestRarity;
    ItemList ConsumedItems;
    Ref<IRewardInstance> ResultRewards;
};

// The framework doesn't raise this one; it is there for a game that wants to.
struct HeroEquipItemAcquired : IEvent {
    Ref<HeroEquipItemInstance> ItemInstance;
};

} // namespace Qorv
