/*
 * Binds the fields of a hero slot and picks its default item.
 */
#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/random/RandomHelper.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipSlotDefinition);

void HeroEquipSlotDefinition::Describe(TypeBuilder<HeroEquipSlotDefinition>& type) {
    type.Base<BaseTypeEquipmentSlotDefinition>();
    type.Field("CannotBeEmpty", &HeroEquipSlotDefinition::CannotBeEmpty_);
    type.Field("DefaultItem", &HeroEquipSlotDefinition::DefaultItem_);
    type.Field("PossibleDefaultItems", &HeroEquipSlotDefinition::PossibleDefaultItems_);
}

// Each call draws anew, so two calls can give different items; hold on to the result if it is
// needed twice.
HeroEquipItemRef HeroEquipSlotDefinition::DrawDefaultItem() const {
    return PossibleDefaultItems_.empty() ? DefaultItem_ : RandomHelper::RandomItem(PossibleDefaultItems_);
}

} // namespace Qorv
