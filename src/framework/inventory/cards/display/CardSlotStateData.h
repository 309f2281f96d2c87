#pragma once
// The slot states that follow a slot of a card module. One that finds no module when it is switched on stays plain.

#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/power/PowerCardItemsModule.h"
#include "framework/inventory/slots/display/AFollowingSlotStateData.h"

namespace Qorv {

template <class TSlot, class TModule> class CardSlotStateData : public AFollowingSlotStateData {
public:
    CardSlotStateData(const Ref<TSlot>& slot, Vector3 worldPosition, bool autoUpdate)
        : AFollowingSlotStateData(slot, worldPosition) {
        SetAutoUpdate(autoUpdate);
    }

    Ref<TSlot> SlotDefinition() const { return BaseSlotDefinition().template As<TSlot>(); }
    Ref<BaseItemTypeDefinition> ItemType() const { return SlotDefinition() ? SlotDefinition()->ItemType() : nullptr; }
    bool AutoUpdate() const { return autoUpdate_; }
    void AutoUpdate(bool autoUpdate) { SetAutoUpdate(autoUpdate); }

    // Switching it on reads the slot again, also if it was on.
    void SetAutoUpdate(bool autoUpdate) {
        autoUpdate_ = autoUpdate;
        if (!autoUpdate) return StopFollowing();
        if (const auto module = AGame::Service<TModule>()) Follow(module->EquipController());
    }

private:
    bool autoUpdate_ = false;
};

using EquippedCardSlotStateData = CardSlotStateData<EquippedCardSlotDefinition, EquippedCardsInventoryItemsModule>;
using PowerCardSlotStateData = CardSlotStateData<PowerCardSlotDefinition, PowerCardItemsModule>;

} // namespace Qorv
