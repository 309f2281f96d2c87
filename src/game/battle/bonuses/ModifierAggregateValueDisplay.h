#pragma once
// Two lists with a row for each stat that has a bonus: what the worn equipment gives, and what everything gives
// together. They are filled when the display is shown, and count only percentages and fractions.

#include "framework/inventory/stats/ItemFloatModifierDisplay.h"
#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/viewtree/AViewBehaviour.h"
#include "game/battle/abilities/StatOwners.h"

namespace Entities {

class ModifierAggregateValueDisplay : public AViewBehaviour,
                                      public virtual IDamageVariableOwner,
                                      public virtual IHitPointsVariableOwner,
                                      public virtual IMoveSpeedVariableOwner,
                                      public virtual IAttackSpeedVariableOwner,
                                      public virtual IBaseHitPointsVariableOwner,
                                      public virtual IEarnedCoinsVariableOwner,
                                      public virtual IFoodProductionVariableOwner {
public:
    using Rows = DynamicStagelList<ItemFloatModifierDisplay>;

    static void Describe(TypeBuilder<ModifierAggregateValueDisplay>& type);

    FloatModifiableVariable& Damage() override { return damage_; }
    FloatModifiableVariable& HitPoints() override { return hitPoints_; }
    FloatModifiableVariable& MoveSpeed() override { return moveSpeed_; }
    FloatModifiableVariable& AttackSpeed() override { return attackSpeed_; }
    FloatModifiableVariable& BaseHitPoints() override { return baseHitPoints_; }
    FloatModifiableVariable& EarnedCoins() override { return earnedCoins_; }
    FloatModifiableVariable& FoodProduction() override { return foodProduction_; }
    ModifiableVariableList GetAllModifiableVariables() override;

    // Shows the modifiers that are applied to the display at this moment, and answers how many rows that took.
    int DisplayModifiers(Rows& rows);

protected:
    void OnShow() override;

private:
    int ShowEquipmentBonuses();
    int ShowAllBonuses();

    Ref<BaseModifierDefinition> DamageModifierDefinition_, HitPointsModifierDefinition_;
    Ref<BaseModifierDefinition> MoveSpeedModifierDefinition_, AttackSpeedModifierDefinition_;
    Ref<BaseModifierDefinition> BaseHitPointsModifierDefinition_, EarnedCoinsModifierDefinition_;
    Ref<BaseModifierDefinition> FoodProductionModifierDefinition_;
    Rows PassiveCardsBonusesModifierDisplays_; // Despite its name, this is the equipment's list.
    Rows TotalBonusesModifierDisplays_;
    Ref<AToggleableBehaviour> HeroEquipAvailable_, NoModifiersToggle_; // Optional.

    FloatModifiableVariable damage_, hitPoints_, moveSpeed_, attackSpeed_;
    FloatModifiableVariable baseHitPoints_, earnedCoins_, foodProduction_;
};

} // namespace Entities
