/*
 * Describes the link from a hero's item to her unit and creates her items as HeroItemInstance, the
 * class that EquippedHero looks for in the slot.
 */
#include "game/battle/hero/HeroItemDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/battle/hero/HeroItemInstance.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {

REGISTER_TYPE(HeroItemDefinition);

void HeroItemDefinition::Describe(TypeBuilder<HeroItemDefinition>& type) {
    type.Base<HeroEquipItemDefinition>();
    type.Field("UnitDefinition", &HeroItemDefinition::UnitDefinition_);
}

HeroEquipItemRef HeroItemDefinition::GenerateItemInstance(const Ref<BaseHeroEquipRarityDefinition>& rarity, int level) {
    return New<HeroItemInstance>(this, rarity, level);
}

} // namespace Entities
