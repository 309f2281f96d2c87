#pragma once
// The saved list of the passive cards, its root, and the variable that stores them.

#include "framework/inventory/cards/ACardsSaveData.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"

namespace Qorv {

class PassiveCardStackItemsData : public InventoryStackItemsData<PassiveCardItemInstance> {
public:
    static void Describe(TypeBuilder<PassiveCardStackItemsData>& type);
};

class PassiveCardsSaveData : public ALeveledCardsSaveData<PassiveCardItemInstance, PassiveCardStackItemsData> {};

class PassiveCardsInventorySaveVariable
    : public InventoryModuleSaveDataVariable<PassiveCardsSaveData, PassiveCardItemInstance> {};

} // namespace Qorv
