/*
 * Serves enemy units with stats from two sources: hit points and damage are stored at
 * construction, while speed, range and projectile speed are asked of the definition. The melee
 * class adds nothing to the common base, and the ranged one also implements IRangedUnitPreset.
 */
#pragma once
// The numbers of an enemy slot. They are whole and fixed; modifiers change only what a kill pays.

#include "game/battle/abilities/StatOwners.h"
#include "game/battle/units/stats/BaseAttackerPreset.h"

namespace Entities {

class EnemyUnitPreset : public BaseAttackerPreset, public virtual IEarnedCoinsVariableOwner {
public:
    EnemyUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, int killReward, float hpAndDmgMultiplier);

    int MaxHitPoints() const override { return maxHitPoints_; }
    float AttackDamage() const override { return attackDamage_; }
    float UnitMovementSpeed() const override;
    // Neutral factor: enemies attack at their unmodified pace.
    float AttackSpeedMultiplier() const override { return 1; }
    int KillReward() const;

    FloatModifiableVariable& EarnedCoins() override { return earnedCoins_; }
    // The pointer leads into this preset, so the list must not outlive it.
    ModifiableVariableList GetAllModifiableVariables() override { return {&earnedCoins_}; }

private:
    int maxHitPoints_;
    float attackDamage_;
    FloatModifiableVariable earnedCoins_;
};

class EnemyMeleeUnitPreset : public EnemyUnitPreset {
public:
    using EnemyUnitPreset::EnemyUnitPreset;
};

class EnemyRangedUnitPreset : public EnemyUnitPreset, public virtual IRangedUnitPreset {
public:
    using EnemyUnitPreset::EnemyUnitPreset;

    float Range() const override;
    float ProjectileSpeed() const override;
};

} // namespace Entities
