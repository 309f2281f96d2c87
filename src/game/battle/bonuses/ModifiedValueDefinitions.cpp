/*
 * Makes the seven modifier definitions assignable by name and pairs each with its stat. The pairs
 * are put together anew at every call, so they follow the definitions that are assigned at that
 * moment.
 */
#include "game/battle/bonuses/ModifiedValueDefinitions.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ModifiedValueDefinitions);

void ModifiedValueDefinitions::Describe(TypeBuilder<ModifiedValueDefinitions>& type) {
    using Self = ModifiedValueDefinitions;
    type.Base<AModifiedValueDefinitions>();
    type.Field("DamageDefinition", &Self::DamageDefinition_);
    type.Field("HitPointsDefinition", &Self::HitPointsDefinition_);
    type.Field("BaseHitPointsDefinition", &Self::BaseHitPointsDefinition_);
    type.Field("EarnedCoinsDefinition", &Self::EarnedCoinsDefinition_);
    type.Field("FoodProductionDefinition", &Self::FoodProductionDefinition_);
    type.Field("TimeDefinition", &Self::TimeDefinition_);
    type.Field("PercentageIncrementDefinition", &Self::PercentageIncrementDefinition_);
}

// The pairs point into this object, so they must not outlive it. A stat missing here could still
// be reached through its accessor, but would be left out wherever these pairs are walked.
std::vector<ValueDefinition> ModifiedValueDefinitions::GetModifiedValueDefinitionCouple() {
    return {{&damage_, DamageDefinition_},
            {&hitPoints_, HitPointsDefinition_},
            {&baseHitPoints_, BaseHitPointsDefinition_},
            {&earnedCoins_, EarnedCoinsDefinition_},
            {&foodProduction_, FoodProductionDefinition_},
            {&time_, TimeDefinition_},
            {&percentageIncrement_, PercentageIncrementDefinition_}};
}

} // namespace Entities
