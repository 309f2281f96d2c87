/*
 * Works out from the current campaign what to buy next and at what price, without buying anything
 * itself.
 */
#include "testing/Shopping.h"

#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

int UnitKinds() {
    return 1 + CurrentCampaign().IsUnit2Unlocked() + CurrentCampaign().IsUnit3Unlocked();
}

std::optional<int> NextUnitPrice() {
    if (UnitKinds() == 3) return std::nullopt;
    // The number of kinds owned is also the index of the next one: with one owned, UnitType(1).
    return CurrentCampaign().CurrentUnitUnlockCosts().GetValueForUnit(UnitType(UnitKinds()));
}

std::optional<int> NextUpgradePrice() {
    constexpr int UpgradesToAnEvolution = 20;
    const int price = CheaperUpgradePrice();
    int evolution = 0;
    const bool isSaving = CurrentCampaign().TryGetEvolutionPrice(evolution);
    // If the evolution costs 1000, upgrades are bought below 1000 / 20 = 50, and at 50 the saving
    // begins. Without an evolution to save for, there is no limit.
    return isSaving && price >= evolution / UpgradesToAnEvolution ? std::nullopt : std::optional(price);
}

bool IsFoodCheaper() {
    return CurrentCampaign().CurrentProductionUpgradePrice() <= CurrentCampaign().CurrentBaseUpgradePrice();
}

int CheaperUpgradePrice() {
    return IsFoodCheaper() ? CurrentCampaign().CurrentProductionUpgradePrice()
                           : CurrentCampaign().CurrentBaseUpgradePrice();
}

} // namespace Entities
