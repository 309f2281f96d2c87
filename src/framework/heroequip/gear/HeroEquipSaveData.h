#pragma once
// The two saved variables of hero equipment: the items, and which of them sit in the hero's slots.

#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/inventory/items/AInventorySaveData.h"
#include "framework/inventory/slots/EquipmentSlotsSaveData.h"

namespace Qorv {

class HeroEquipItemsData : public InventoryItemsData<HeroEquipItemInstance> {};

class HeroEquipSaveData : public AInventorySaveData<HeroEquipItemInstance> {
    Ref<List> CreateInventoryItemsData() const override;
};

class HeroEquipInventorySaveVariable
    : public InventoryModuleSaveDataVariable<HeroEquipSaveData, HeroEquipItemInstance> {};

class HeroEquipDataVariable : public EquipDataVariable<BaseTypeEquipmentSlotDefinition, HeroEquipItemInstance> {};

} // namespace Qorv
