/*
 * Registers the types behind the counting achievements and names what their definitions and saves
 * hold.
 */
#include "game/progression/quests/achievements/AIntAchievement.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AIntAchievementDefinition);
REGISTER_TYPE(AAchievementIntSaveData);
REGISTER_TYPE(SimpleIntAchievementSaveData);

void AIntAchievementDefinition::Describe(TypeBuilder<AIntAchievementDefinition>& type) {
    type.Base<AProgressiveRewardQuestDefinition>();
    type.Field("Values", &AIntAchievementDefinition::Values_).Saved().Replace();
}

void AAchievementIntSaveData::Describe(TypeBuilder<AAchievementIntSaveData>& type) {
    type.Base<AQuestSaveData>();
    // These short keys stand in players' saves; under another key, the count or the claimed tiers
    // of an existing save would not be found.
    type.Saved("val", &AAchievementIntSaveData::currentValue_);
    type.Saved("clmRw", &AAchievementIntSaveData::claimedIndex_);
}

} // namespace Entities
