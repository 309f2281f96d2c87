/*
 * Binds the data of an age to its members and picks the waves for a level. The quoted names are
 * the keys used in the asset's JSON, so renaming one means changing the assets too.
 */
#include "game/dungeons/model/DungeonAgeDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/world/BaseDefinition.h"
#include "game/battle/world/EnemySpawnSequence.h"

namespace Entities {

REGISTER_TYPE(DungeonAgeDefinition);

void DungeonAgeDefinition::Describe(TypeBuilder<DungeonAgeDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("PlayerUnit01", &DungeonAgeDefinition::PlayerUnit01_);
    type.Field("PlayerUnit02", &DungeonAgeDefinition::PlayerUnit02_);
    type.Field("PlayerUnit03", &DungeonAgeDefinition::PlayerUnit03_);
    type.Field("EnemyUnit01", &DungeonAgeDefinition::EnemyUnit01_);
    type.Field("EnemyUnit02", &DungeonAgeDefinition::EnemyUnit02_);
    type.Field("EnemyUnit03", &DungeonAgeDefinition::EnemyUnit03_);
    type.Field("BackgroundTembrel", &DungeonAgeDefinition::BackgroundTembrel_);
    type.Field("EnemySpawnSequences", &DungeonAgeDefinition::EnemySpawnSequences_);
    type.Field("PlayerBase", &DungeonAgeDefinition::PlayerBase_);
}

Ref<EnemySpawnSequence> DungeonAgeDefinition::GetSpawnSequenceForLevel(int levelInAge) const {
    // This must come before the clamp: without levels the upper bound would be -1, which turns
    // into a huge index when cast.
    if (EnemySpawnSequences_.empty()) return nullptr;
    // With three levels, index 5 gives the last sequence, at 2, and index -1 gives the first.
    return EnemySpawnSequences_[std::size_t(Math::Clamp(levelInAge, 0, NumberOfLevels() - 1))];
}

} // namespace Entities
