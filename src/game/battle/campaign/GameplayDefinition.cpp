/*
 * Ties the balance fields to their data names and answers the lookups that need more than a plain
 * getter. Callers pass a timeline and an age, and the rewards and base hit points come from
 * configs that take both. Timelines are found by a wrapping index, and ages through the timeline
 * found.
 */
#include "game/battle/campaign/GameplayDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/numbers/MathHelper.h"
#include "game/battle/world/EnemySpawnSequence.h"

namespace Entities {

REGISTER_TYPE(GameplayDefinition);

void GameplayDefinition::Describe(TypeBuilder<GameplayDefinition>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("EvolutionCosts", &GameplayDefinition::EvolutionCosts_).Saved("evoCost").Replace();
    type.Field("LastEvoCost", &GameplayDefinition::LastEvoCost_).Saved("evoCostLast");
    type.Field("UnitStatsForTimelines", &GameplayDefinition::UnitStatsForTimelines_).Saved("unitStatsCost");
    type.Field("UnitUnlockCosts", &GameplayDefinition::UnitUnlockCosts_).Saved("unitUnlockCost").Replace();
    // The field speaks of worlds, but its getter gives it out as the multiplier per timeline.
    type.Field("UnitUnlockPriceMultiplierPerWorld", &GameplayDefinition::UnitUnlockPriceMultiplierPerWorld_)
        .Saved("unitUnlockPriceMultPerWorld");
    type.Field("UnitSpawnCosts", &GameplayDefinition::UnitSpawnCosts_).Saved("unitSpawnCosts").Replace();
    type.Field("UnitsCoinsPerKill", &GameplayDefinition::UnitsCoinsPerKill_).Saved("unitCoinsPerKill");
    type.Field("RepeatLastWave", &GameplayDefinition::RepeatLastWave_).Saved("repeatLastWave");
    type.Field("PlatformGameplayData", &GameplayDefinition::PlatformGameplayData_).Saved("platformData");
    type.Field("TimelineDefinitions", &GameplayDefinition::TimelineDefinitions_);
    type.Field("DefaultEnemySpawnSequence", &GameplayDefinition::DefaultEnemySpawnSequence_);
    type.Field("DefaultTimelineDefinition", &GameplayDefinition::DefaultTimelineDefinition_);
}

int GameplayDefinition::GetCoinsPerKill(UnitType unitType, int timelineIndex, int ageIndex) const {
    return UnitsCoinsPerKill_.GetUnitCoinsPerKill(unitType, timelineIndex, ageIndex);
}

int GameplayDefinition::GetEnemyBaseHp(int timelineIndex, int ageIndex) const {
    // PlatformData returns a temporary that lives until the end of this statement. Only an int is
    // taken from it, so nothing refers to it afterwards.
    return PlatformData().EnemyBaseHpConfig().GetBaseHP(timelineIndex, ageIndex);
}

int GameplayDefinition::GetPlayerBaseHp(int timelineIndex, int ageIndex) const {
    return PlatformData().PlayerBaseHpConfig().GetBaseHP(timelineIndex, ageIndex);
}

Ref<TimelineDefinition> GameplayDefinition::GetTimeline(int index) const {
    // The modulo below can't divide by a size of 0. With three timelines, index 3 gives the first
    // and 4 the second. An entry may itself be null.
    if (TimelineDefinitions_.empty()) return nullptr;
    return TimelineDefinitions_[MathHelper::PositiveModulo(index, static_cast<int>(TimelineDefinitions_.size()))];
}

// The age comes first here, while the hit point lookups take the timeline first; both are ints, so
// a swap would compile.
Ref<AgeDefinition> GameplayDefinition::GetAgeInTimeline(int ageIndex, int timelineIndex) const {
    const Ref<TimelineDefinition> timeline = GetTimeline(timelineIndex);
    return timeline ? timeline->GetAge(ageIndex) : nullptr;
}

} // namespace Entities
