/*
 * Describes the fields of the usual equipment definition and makes its pieces. A new piece gets
 * this definition itself, so pieces of one kind share it, while rarity and level are handed on
 * without a check here.
 */
#include "framework/heroequip/gear/HeroEquipItemDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemDefinition);

void HeroEquipItemDefinition::Describe(TypeBuilder<HeroEquipItemDefinition>& type) {
    type.Base<ABaseHeroEquipItemDefinition>();
    type.Field("RarityUnlockPresets", &HeroEquipItemDefinition::RarityUnlockPresets_).Saved("Mods").Replace();
}

HeroEquipItemRef HeroEquipItemDefinition::GenerateItemInstance(const Ref<BaseHeroEquipRarityDefinition>& rarity,
                                                               int level) {
    return New<HeroEquipItemInstance>(this, rarity, level);
}

} // namespace Qorv
