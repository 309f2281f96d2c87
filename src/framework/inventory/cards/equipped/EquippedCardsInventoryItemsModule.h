#pragma once
// The service that owns the equipped cards and their slots. Its count of received cards falls by what levels consume.

#include "framework/inventory/cards/ALeveledCardsModule.h"
#include "framework/inventory/cards/WithCardSlots.h"
#include "framework/inventory/cards/equipped/EquippedCardsSaveData.h"

namespace Qorv {

class EquippedCardsInventoryItemsModule
    : public WithCardSlots<EquippedCardSlotDefinition, EquippedCardsEquipDataVariable,
                           ALeveledCardsModule<EquippedCardsSaveData, EquippedCardItemInstance, AEquippedCardDefinition,
                                               EquippedCardsInventoryItemsModule>> {
    void AnnounceCard(const Ref<Card>& card, int change) override;
};

} // namespace Qorv
