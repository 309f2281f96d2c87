/*
 * Keeps a slot state in step with one equip controller, by showing the slot's present item and
 * then listening for changes.
 */
#include "framework/inventory/slots/display/AFollowingSlotStateData.h"

namespace Qorv {

void AFollowingSlotStateData::Follow(const Ref<IEquipController>& controller) {
    // Leaves the previous controller first, so that two controllers can't both write to this
    // state.
    StopFollowing();
    equipController_ = controller;
    controller->OnEquippedItemChangeEvent().AddListener(Bind<&AFollowingSlotStateData::HandleSlotChanged>(this).Weak());
    if (Ref<IItemInstance> item; controller->TryGetEquippedItem(BaseSlotDefinition(), item)) ShowItem(item);
}

void AFollowingSlotStateData::HandleSlotChanged(const Ref<IEquipmentSlotDefinition>& slot,
                                                const Ref<IItemInstance>& item, bool isEquipped) {
    if (slot == BaseSlotDefinition()) ShowItem(isEquipped ? item : nullptr);
}

void AFollowingSlotStateData::StopFollowing() {
    // The exchange makes a second call do nothing. The item on show is left alone.
    if (const auto controller = std::exchange(equipController_, nullptr))
        controller->OnEquippedItemChangeEvent().RemoveListener(Bind<&AFollowingSlotStateData::HandleSlotChanged>(this));
}

void AFollowingSlotStateData::Dispose() {
    // Comes before the base clears its items, so a later equip event can't fill the disposed state
    // again.
    StopFollowing();
    ItemSlotStateData::Dispose();
}

} // namespace Qorv
