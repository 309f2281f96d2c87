/*
 * Implements copying, validity and the fixed rarity of a material stack, and reads its count from
 * older saves.
 */
#include "framework/heroequip/gear/HeroEquipMaterialItemInstance.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("mtrl", HeroEquipMaterialItemInstance);

void HeroEquipMaterialItemInstance::Describe(TypeBuilder<HeroEquipMaterialItemInstance>& type) {
    type.Base<AItemStackInstance>();
    type.Implements<IHeroEquipMaterialItemInstance>();
    // Older saves hold the count under this key.
    type.Saved("cnt", &HeroEquipMaterialItemInstance::StackCount_).ReadOnly();
}

Ref<IItemInstance> HeroEquipMaterialItemInstance::GetCopy() const {
    // The copy keeps the count: a copy of six units is again six.
    return New<HeroEquipMaterialItemInstance>(*this);
}

// A stack without a definition has no rarity, so it fails here too.
bool HeroEquipMaterialItemInstance::IsValid() const {
    return AItemStackInstance::IsValid() && Rarity() && Rarity()->IsValid();
}

bool HeroEquipMaterialItemInstance::TrySetRarity(const Ref<IRarityDefinition>& newRarity) {
    Debug::LogWarning(Log::I(this) + "Changing rarity on material is not allowed");
    return false;
}

} // namespace Qorv
