#pragma once
// The service that owns the power cards and their slots. Its count of received cards falls by what is used up.

#include "framework/inventory/cards/WithCardSlots.h"
#include "framework/inventory/cards/power/PowerCardItemSaveData.h"

namespace Qorv {

class PowerCardItemsModule
    : public WithCardSlots<
          PowerCardSlotDefinition, PowerCardsEquipDataVariable,
          ACardsModule<PowerCardItemSaveData, PowerCardItemInstance, APowerCardDefinition, PowerCardItemsModule>> {
    void AnnounceCard(const Ref<Card>& card, int change) override;
};

} // namespace Qorv
