/*
 * Registers the types that save hero equipment, some under short names such as HeroEqpItD, which
 * appears in the save as $type, and creates the list that holds the items.
 */
#include "framework/heroequip/gear/HeroEquipSaveData.h"

namespace Qorv {

REGISTER_TYPE_AS("HeroEqpItD", HeroEquipItemsData);
REGISTER_TYPE_AS("HeroEqpSD", HeroEquipSaveData);
REGISTER_TYPE(HeroEquipInventorySaveVariable);

REGISTER_TYPE_AS("EqpSSD", EquipSlotsSaveDataNode<BaseTypeEquipmentSlotDefinition, HeroEquipItemInstance>);
REGISTER_TYPE_AS("SlSR", EquipmentSlotsSaveData<BaseTypeEquipmentSlotDefinition, HeroEquipItemInstance>);
REGISTER_TYPE(HeroEquipDataVariable);

auto HeroEquipSaveData::CreateInventoryItemsData() const -> Ref<List> {
    return New<HeroEquipItemsData>();
}

} // namespace Qorv
