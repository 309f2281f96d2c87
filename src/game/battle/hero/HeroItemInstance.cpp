/*
 * Gives a hero's item its saved type name, copies it without losing its class, and reaches its
 * unit through its definition.
 */
#include "game/battle/hero/HeroItemInstance.h"

#include "engine/reflection/Describe.h"
#include "game/battle/hero/HeroItemDefinition.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {

REGISTER_TYPE(HeroItemInstance);

void HeroItemInstance::Describe(TypeBuilder<HeroItemInstance>& type) {
    type.Base<HeroEquipItemInstance>();
    // Saves hold this string as the item's type, so it must stay the same even if the class is
    // renamed or moved.
    type.FullName("Entities.Inventory.HeroEquip.Scripts.HeroItemInstance, Entities");
}

Ref<IItemInstance> HeroItemInstance::GetCopy() const {
    return New<HeroItemInstance>(*this);
}

Ref<HeroItemDefinition> HeroItemInstance::HeroItemDefinition() const {
    return HeroEquipItemDefinition().As<Entities::HeroItemDefinition>();
}

Ref<HeroUnitDefinition> HeroItemInstance::UnitDefinition() const {
    const auto definition = HeroItemDefinition();
    return definition ? definition->UnitDefinition() : nullptr;
}

} // namespace Entities
