/*
 * Keeps seven stats, each with a definition, and offers them in two ways: one by one through the
 * owner interfaces, and all together as pairs. Both ways lead to the same members, so what is
 * applied to a stat through its accessor is found again in the pairs.
 */
#pragma once
// The stats on which screens try out a card's modifiers, to show what it adds now and at its next level.

#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "game/battle/abilities/StatOwners.h"

namespace Entities {

// The owner interfaces are inherited virtually, so that a base they have in common exists only
// once in the object and converting to it isn't ambiguous.
class ModifiedValueDefinitions : public AModifiedValueDefinitions,
                                 public virtual IDamageVariableOwner,
                                 public virtual IHitPointsVariableOwner,
                                 public virtual IBaseHitPointsVariableOwner,
                                 public virtual IEarnedCoinsVariableOwner,
                                 public virtual IFoodProductionVariableOwner,
                                 public virtual ITimeVariableOwner,
                                 public virtual IPercentageIncrementVariableOwner {
public:
    static void Describe(TypeBuilder<ModifiedValueDefinitions>& type);

    FloatModifiableVariable& Damage() override { return damage_; }
    FloatModifiableVariable& HitPoints() override { return hitPoints_; }
    FloatModifiableVariable& BaseHitPoints() override { return baseHitPoints_; }
    FloatModifiableVariable& EarnedCoins() override { return earnedCoins_; }
    FloatModifiableVariable& FoodProduction() override { return foodProduction_; }
    FloatModifiableVariable& Time() override { return time_; }
    FloatModifiableVariable& PercentageIncrement() override { return percentageIncrement_; }

    std::vector<ValueDefinition> GetModifiedValueDefinitionCouple() override;

private:
    Ref<BaseModifierDefinition> DamageDefinition_, HitPointsDefinition_, BaseHitPointsDefinition_;
    Ref<BaseModifierDefinition> EarnedCoinsDefinition_, FoodProductionDefinition_;
    Ref<BaseModifierDefinition> TimeDefinition_, PercentageIncrementDefinition_;

    // A new stat needs its member, its definition, its accessor, a field in Describe and a pair in
    // GetModifiedValueDefinitionCouple.
    FloatModifiableVariable damage_, hitPoints_, baseHitPoints_, earnedCoins_, foodProduction_;
    FloatModifiableVariable time_, percentageIncrement_;
};

} // namespace Entities
