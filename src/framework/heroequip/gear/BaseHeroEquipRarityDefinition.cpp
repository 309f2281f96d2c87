/*
 * Describes the grade and the level cap of an equipment rarity as data fields; both are 0 where
 * nothing sets them.
 */
#include "framework/heroequip/gear/BaseHeroEquipRarityDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BaseHeroEquipRarityDefinition);

void BaseHeroEquipRarityDefinition::Describe(TypeBuilder<BaseHeroEquipRarityDefinition>& type) {
    type.Base<BaseRarityDefinition>();
    type.Field("Grade", &BaseHeroEquipRarityDefinition::Grade_);
    type.Field("MaxItemLevel", &BaseHeroEquipRarityDefinition::MaxItemLevel_);
}

} // namespace Qorv
