#pragma once
// The two save trees of the equipped cards: which cards are owned, and which slots they sit in.

#include "framework/inventory/cards/ACardsSaveData.h"
#include "framework/inventory/cards/equipped/EquippedCardSlotDefinition.h"

namespace Qorv {

class EquippedCardStackItemsData : public InventoryStackItemsData<EquippedCardItemInstance> {};

class EquippedCardsSaveData : public ALeveledCardsSaveData<EquippedCardItemInstance, EquippedCardStackItemsData> {};

class EquippedCardsInventorySaveVariable
    : public InventoryModuleSaveDataVariable<EquippedCardsSaveData, EquippedCardItemInstance> {};

class EquipCardsSlotsSaveDataNode
    : public EquipSlotsSaveDataNode<EquippedCardSlotDefinition, EquippedCardItemInstance> {};

class EquipCardsSlotsSaveData : public ACardSlotsSaveData<EquipCardsSlotsSaveDataNode> {};

class EquippedCardsEquipDataVariable : public AEquipDataVariable<EquipCardsSlotsSaveData> {};

} // namespace Qorv
