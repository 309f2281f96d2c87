/*
 * Turns upgrade levels, ages and timelines into production, prices, hit points and coins per kill.
 * Prices and whatever depends on ages or timelines grow by a factor per step, while production and
 * the hit points from base upgrades grow by a fixed amount per level. The arguments count steps of
 * growth, so 0 gives the starting value. The curves hold only their settings and can be asked in
 * any order.
 */
#include "game/battle/campaign/GrowthCurves.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

#include <cmath>

namespace Entities {

// With 0 steps this is 1, so the first level, age or timeline leaves the base value as it is.
float Compound(float factorPerStep, int steps) {
    return std::pow(factorPerStep, static_cast<float>(steps));
}

void ProductionUpgrades::Describe(TypeBuilder<ProductionUpgrades>& type) {
    type.Field("BaseProduction", &ProductionUpgrades::BaseProduction_).Saved("baseProd");
    type.Field("ProductionIncrement", &ProductionUpgrades::ProductionIncrement_).Saved("prodInc");
    type.Field("BasePrice", &ProductionUpgrades::BasePrice_).Saved("basePrice");
    type.Field("PriceMultiplier", &ProductionUpgrades::PriceMultiplier_).Saved("priceMult");
}

// Linear: with the defaults, level 10 gives 0.2 + 0.02 * 10 = 0.4.
float ProductionUpgrades::GetProductionAtLevel(int level) const {
    return BaseProduction_ + ProductionIncrement_ * static_cast<float>(level);
}

// Rounds only once, after the power, so no rounding carries over to the next level. With the
// defaults 7, 8.19 and 9.58 become 7, 8 and 10.
int ProductionUpgrades::GetPriceAtLevel(int level) const {
    return Numbers::RoundToInt(static_cast<float>(BasePrice_) * Compound(PriceMultiplier_, level));
}

void BaseUpgrades::Describe(TypeBuilder<BaseUpgrades>& type) {
    type.Field("Increment", &BaseUpgrades::Increment_).Saved("inc");
    type.Field("BasePrice", &BaseUpgrades::BasePrice_).Saved("basePrice");
    type.Field("PriceMultiplier", &BaseUpgrades::PriceMultiplier_).Saved("priceMult");
}

int BaseUpgrades::GetHitPointsAtLevel(int baseHitPoints, int level) const {
    return Numbers::RoundToInt(Increment_ * static_cast<float>(level) + static_cast<float>(baseHitPoints));
}

int BaseUpgrades::GetPriceAtLevel(int level) const {
    int price = BasePrice_;
    // The rounding inside the loop matters, so Compound can't replace it. With the defaults the
    // price goes 24, 28, 33, 39, while 24 * 1.17^3 is 38.44 and would give 38. At level 0 the loop
    // doesn't run.
    for (int step = 0; step < level; ++step)
        price = Numbers::RoundToInt(static_cast<float>(price) * PriceMultiplier_);
    return price;
}

void BaseHpPerTimelineConfig::Describe(TypeBuilder<BaseHpPerTimelineConfig>& type) {
    type.Field("BaseHP", &BaseHpPerTimelineConfig::BaseHP_).Saved("baseHP");
    type.Field("MultiplierPerAge", &BaseHpPerTimelineConfig::MultiplierPerAge_).Saved("hpMultPerAge");
    type.Field("MultiplierPerTimeline", &BaseHpPerTimelineConfig::MultiplierPerTimeline_).Saved("hpMultPerTimeline");
}

// Both factors apply before the single rounding. A BaseHP_ of 10 in timeline 0 and age 2, with 3
// per age, gives 10 * 1 * 9 = 90.
int BaseHpPerTimelineConfig::GetBaseHP(int timelineIndex, int ageIndex) const {
    return Numbers::RoundToInt(BaseHP_ * Compound(MultiplierPerTimeline_, timelineIndex) *
                               Compound(MultiplierPerAge_, ageIndex));
}

void UnitsCoinsPerKillConfig::Describe(TypeBuilder<UnitsCoinsPerKillConfig>& type) {
    type.Field("BaseUnitCoinsPerKill", &UnitsCoinsPerKillConfig::BaseUnitCoinsPerKill_).Saved("coinsPerKill");
    type.Field("MultiplierPerTimeline", &UnitsCoinsPerKillConfig::MultiplierPerTimeline_).Saved("multPerTimeline");
    type.Field("MultiplierPerAge", &UnitsCoinsPerKillConfig::MultiplierPerAge_).Saved("multPerAge");
}

int UnitsCoinsPerKillConfig::GetUnitCoinsPerKill(UnitType unitType, int timelineIndex, int ageIndex) const {
    const float multiplier = Compound(MultiplierPerTimeline_, timelineIndex) * Compound(MultiplierPerAge_, ageIndex);
    return BaseUnitCoinsPerKill_.GetMultiplied(multiplier).GetValueForUnit(unitType);
}

// The saved names are separate from the field names: EnemyBaseHpConfig is saved as enemyBaseStats.
void PlatformGameplayData::Describe(TypeBuilder<PlatformGameplayData>& type) {
    type.Field("ProductionUpgrades", &PlatformGameplayData::ProductionUpgrades_).Saved("prodUpg");
    type.Field("BaseUpgrades", &PlatformGameplayData::BaseUpgrades_).Saved("baseUpg");
    type.Field("EnemyBaseHpConfig", &PlatformGameplayData::EnemyBaseHpConfig_).Saved("enemyBaseStats");
    type.Field("PlayerBaseHpConfig", &PlatformGameplayData::PlayerBaseHpConfig_).Saved("playerBaseHpConfig");
    type.Field("BaseRewardPerDamagePoint", &PlatformGameplayData::BaseRewardPerDamagePoint_).Saved("baseRewPerDmg");
}

} // namespace Entities
