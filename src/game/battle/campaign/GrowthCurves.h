#pragma once
// How the campaign's numbers grow with upgrade levels, ages and timelines. The GameplayDefinition holds one of each.
// All compute in single precision, take halves to the even neighbour, and stop at the largest int.

#include "game/battle/campaign/UnitCosts.h"

namespace Entities {

// The factor after that many steps of growth.
float Compound(float factorPerStep, int steps);

class ProductionUpgrades {
public:
    static void Describe(TypeBuilder<ProductionUpgrades>& type);

    // Food per second.
    float GetProductionAtLevel(int level) const;
    // Of the upgrade that leaves this level.
    int GetPriceAtLevel(int level) const;

private:
    float BaseProduction_ = 0.2f;
    float ProductionIncrement_ = 0.02f;
    int BasePrice_ = 7;
    float PriceMultiplier_ = 1.17f;
};

class BaseUpgrades {
public:
    static void Describe(TypeBuilder<BaseUpgrades>& type);

    int GetHitPointsAtLevel(int baseHitPoints, int level) const;
    // Of the upgrade that leaves this level. Each price grows from the rounded one before it.
    int GetPriceAtLevel(int level) const;

private:
    float Increment_ = 1;
    int BasePrice_ = 24;
    float PriceMultiplier_ = 1.17f;
};

class BaseHpPerTimelineConfig {
public:
    static void Describe(TypeBuilder<BaseHpPerTimelineConfig>& type);

    int GetBaseHP(int timelineIndex, int ageIndex) const;

private:
    float BaseHP_ = 0;
    float MultiplierPerAge_ = 3;
    float MultiplierPerTimeline_ = 1;
};

class UnitsCoinsPerKillConfig {
public:
    static void Describe(TypeBuilder<UnitsCoinsPerKillConfig>& type);

    int GetUnitCoinsPerKill(UnitType unitType, int timelineIndex, int ageIndex) const;

private:
    UnitCosts BaseUnitCoinsPerKill_{3, 5, 7};
    float MultiplierPerTimeline_ = 1;
    float MultiplierPerAge_ = 1;
};

// The curves that may differ from platform to platform.
class PlatformGameplayData {
public:
    static void Describe(TypeBuilder<PlatformGameplayData>& type);

    const Entities::ProductionUpgrades& ProductionUpgrades() const { return ProductionUpgrades_; }
    const Entities::BaseUpgrades& BaseUpgrades() const { return BaseUpgrades_; }
    const BaseHpPerTimelineConfig& EnemyBaseHpConfig() const { return EnemyBaseHpConfig_; }
    const BaseHpPerTimelineConfig& PlayerBaseHpConfig() const { return PlayerBaseHpConfig_; }
    float BaseRewardPerDamagePoint() const { return BaseRewardPerDamagePoint_; }

private:
    Entities::ProductionUpgrades ProductionUpgrades_;
    Entities::BaseUpgrades BaseUpgrades_;
    BaseHpPerTimelineConfig EnemyBaseHpConfig_;
    BaseHpPerTimelineConfig PlayerBaseHpConfig_;
    float BaseRewardPerDamagePoint_ = 0;
};

} // namespace Entities
