#pragma once
// The two save trees of the power cards: which cards are owned, and which slots they sit in.

#include "framework/inventory/cards/ACardsSaveData.h"
#include "framework/inventory/cards/power/PowerCardSlotDefinition.h"

namespace Qorv {

class PowerCardStackItemsData : public InventoryStackItemsData<PowerCardItemInstance> {};

class PowerCardItemSaveData : public ACardsSaveData<PowerCardItemInstance, PowerCardStackItemsData> {};

class PowerCardItemInventorySaveVariable
    : public InventoryModuleSaveDataVariable<PowerCardItemSaveData, PowerCardItemInstance> {};

class PowerCardSlotsSaveDataNode : public EquipSlotsSaveDataNode<PowerCardSlotDefinition, PowerCardItemInstance> {};

class PowerCardSlotsSaveData : public ACardSlotsSaveData<PowerCardSlotsSaveDataNode> {};

class PowerCardsEquipDataVariable : public AEquipDataVariable<PowerCardSlotsSaveData> {};

} // namespace Qorv
