/*
 * Works out an enemy's hit points and damage once, from its stats and a multiplier, and looks the
 * other numbers up in the definition.
 */
#include "game/battle/units/stats/EnemyUnitPreset.h"

#include "engine/base/Numbers.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {

// Both products are rounded down: with a multiplier of 1.5, 15 hit points become 22 and a damage
// of 2.5 becomes 3.
EnemyUnitPreset::EnemyUnitPreset(Ref<IUnitDefinition> definition, const UnitStats& stats, int killReward,
                                 float hpAndDmgMultiplier)
    : BaseAttackerPreset(std::move(definition), stats),
      maxHitPoints_(Numbers::FloorToInt(static_cast<float>(stats.Hitpoints()) * hpAndDmgMultiplier)),
      attackDamage_(std::floor(stats.Damage() * hpAndDmgMultiplier)), earnedCoins_(static_cast<float>(killReward)) {}

float EnemyUnitPreset::UnitMovementSpeed() const {
    return GetUnitDefinition()->BaseMovementSpeed();
}

int EnemyUnitPreset::KillReward() const {
    // A modified reward of 12.5 pays 12.
    return Numbers::FloorToInt(earnedCoins_.CurrentValue());
}

float EnemyRangedUnitPreset::Range() const {
    return GetUnitDefinition()->Range();
}

float EnemyRangedUnitPreset::ProjectileSpeed() const {
    return GetUnitDefinition()->ProjectileSpeed();
}

} // namespace Entities
