/*
 * Registers the material asset and binds its rarity and type, which also get saved keys, on top of
 * the base item's fields.
 */
#include "framework/heroequip/gear/HeroEquipMaterialDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipMaterialDefinition);

void HeroEquipMaterialDefinition::Describe(TypeBuilder<HeroEquipMaterialDefinition>& type) {
    type.Base<BaseItemDefinition>();
    type.Field("Rarity", &HeroEquipMaterialDefinition::Rarity_).Saved("Rrt");
    type.Field("Type", &HeroEquipMaterialDefinition::Type_).Saved();
}

} // namespace Qorv
