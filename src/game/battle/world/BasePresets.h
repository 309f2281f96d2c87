/*
 * Pairs each base's look with its hit points, and keeps the one number that modifiers may change
 * in a FloatModifiableVariable. For the player's base that is the hit points; for the enemy's it
 * is the reward, while its hit points stay a plain integer. The whole numbers are worked out from
 * the current value at each call, so a changed modifier shows at the next read.
 */
#pragma once
// The numbers of the two bases in one battle. Modifiers make the player's stronger, and the enemy's pay more.

#include "engine/base/Numbers.h"
#include "game/battle/abilities/StatOwners.h"
#include "game/battle/units/IAttackTarget.h"

namespace Entities {

class BaseDefinition;

class PlayerBasePreset : public AttackTargetPreset, public virtual IBaseHitPointsVariableOwner {
public:
    PlayerBasePreset(Ref<BaseDefinition> definition, int maxHitPoints)
        : definition_(std::move(definition)), baseHitPoints_(float(maxHitPoints)) {}

    const Ref<BaseDefinition>& GetBaseDefinition() const { return definition_; }
    // Rounded down: 120.9 after modifiers gives 120.
    int MaxHitPoints() const override { return Numbers::FloorToInt(baseHitPoints_.CurrentValue()); }

    FloatModifiableVariable& BaseHitPoints() override { return baseHitPoints_; }
    ModifiableVariableList GetAllModifiableVariables() override { return {&baseHitPoints_}; }

private:
    Ref<BaseDefinition> definition_;
    FloatModifiableVariable baseHitPoints_;
};

class EnemyBasePreset : public AttackTargetPreset, public virtual IEarnedCoinsVariableOwner {
public:
    EnemyBasePreset(Ref<BaseDefinition> definition, int maxHitPoints, float rewardPerDamage)
        : definition_(std::move(definition)), maxHitPoints_(maxHitPoints), earnedCoins_(rewardPerDamage) {}

    const Ref<BaseDefinition>& GetBaseDefinition() const { return definition_; }
    int MaxHitPoints() const override { return maxHitPoints_; }
    // Whole coins only: 1.9 for a point of damage pays 1.
    int RewardPerDamage() const { return Numbers::FloorToInt(earnedCoins_.CurrentValue()); }
    // The rate is floored before it is multiplied, so 10 damage at 1.9 coins pays 10, not 19. The
    // product is made in 64 bits, where two ints can't overflow.
    int GetRewardForHitPointDamage(int damage) const {
        return Numbers::RoundToInt(float(std::int64_t{damage} * RewardPerDamage()));
    }

    FloatModifiableVariable& EarnedCoins() override { return earnedCoins_; }
    ModifiableVariableList GetAllModifiableVariables() override { return {&earnedCoins_}; }

private:
    Ref<BaseDefinition> definition_;
    int maxHitPoints_;
    FloatModifiableVariable earnedCoins_;
};

} // namespace Entities
