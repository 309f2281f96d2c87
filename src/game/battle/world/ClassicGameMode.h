#pragma once
// A battle of the campaign: the player's age against a chosen one, with the upgrades that the player has bought.

#include "game/battle/world/ABaseGameMode.h"

namespace Entities {

class ClassicGameMode : public ABaseGameMode,
                        public virtual IBaseHitPointsVariableOwner,
                        public virtual IFoodProductionVariableOwner {
public:
    static Ref<ClassicGameMode> GetModeForTimeline(int timelineIndex, int playerAgeIndex, int enemyAgeIndex);
    // Of the player's unit, where the campaign stands now.
    static UnitStats GetCurrentUnitStats(UnitType type);

    ClassicGameMode(Setup setup, float foodProduction)
        : ABaseGameMode(std::move(setup)), foodProduction_(foodProduction) {}

    int PlayerBaseHitpoints() const override { return Numbers::RoundToInt(baseHitPoints_.CurrentValue()); }
    float PlayerFoodProduction() const override { return foodProduction_.CurrentValue(); }
    bool ShouldEnemiesDropCoins() const override { return true; }

    FloatModifiableVariable& BaseHitPoints() override { return baseHitPoints_; }
    FloatModifiableVariable& FoodProduction() override { return foodProduction_; }
    ModifiableVariableList GetAllModifiableVariables() override { return {&baseHitPoints_, &foodProduction_}; }

private:
    FloatModifiableVariable baseHitPoints_;
    FloatModifiableVariable foodProduction_;
};

} // namespace Entities
