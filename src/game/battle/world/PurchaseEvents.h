#pragma once
// What the player has bought between battles, on the global event bus, for analytics and quests.

#include "framework/core/events/EventAggregator.h"
#include "framework/currency/CurrencyTypes.h"
#include "game/battle/units/UnitType.h"

namespace Qorv {
class IRewardInstance;
}

namespace Entities {

enum class AnalyticsUpgradeType { Unit, Food, BaseHealth, Evolution };

struct EventUpgradeBought : IEvent {
    using Amount = Ref<CurrencyAmount<int>>;

    static EventUpgradeBought GetUnitUnlock(UnitType unitType, Amount price);
    static EventUpgradeBought GetProductionUpgrade(int productionLevel, float value, Amount price);
    static EventUpgradeBought GetBaseUpgrade(int baseLevel, float value, Amount price);
    static EventUpgradeBought GetEvolutionUpgrade(int evolution, int timeline, Amount price);

    AnalyticsUpgradeType Type = AnalyticsUpgradeType::Unit;
    Amount Price;
    std::string Value; // What was reached, as analytics logs it.
};

enum class PurchaseType { Chest, Coins, Talents, DailyDeal, TimeChest };

struct EventPurchaseCompleted : IEvent {
    std::string PurchaseName;
    PurchaseType Type = PurchaseType::Chest;
    Ref<CurrencyAmount<int>> CurrencySpent;
    Ref<IRewardInstance> RewardAmount;
};

} // namespace Entities
