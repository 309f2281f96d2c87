/*
 * Listens to the items worn in the followed set, and announces a change when the controller, the
 * worn items or the link to them changes. Linking and unlinking go through all worn items, while a
 * single change adds or removes the listener of one.
 */
#include "framework/inventory/slots/AEquipmentStatsProvider.h"

#include "framework/utils/logging/Debug.h"

namespace Qorv {

void AEquipmentStatsProvider::HandleEquipControllerLinked(const Ref<IEquipController>& controller) {
    for (const auto& [slot, item] : controller->GetAllEquipped())
        ListenTo(item);
    AnnounceChange();
}

void AEquipmentStatsProvider::HandleEquipControllerUnlinked(const Ref<IEquipController>& controller) {
    // This counts on the controller still reporting its items while it is unlinked. If it had
    // dropped them already, their listeners would stay behind.
    for (const auto& [slot, item] : controller->GetAllEquipped())
        StopListeningTo(item);
    AnnounceChange();
}

void AEquipmentStatsProvider::HandleEquippedItemChanged(const Ref<IEquipmentSlotDefinition>& slot,
                                                        const Ref<IItemInstance>& item, bool isEquipped) {
    // The item can be none; then no listener changes, but the change is still announced.
    if (item && isEquipped) ListenTo(item);
    if (item && !isEquipped) StopListeningTo(item);
    AnnounceChange();
}

void AEquipmentStatsProvider::ListenTo(const Ref<IItemInstance>& item) {
    item->OnItemChangeSignal().AddListener(Bind<&AEquipmentStatsProvider::HandleItemChanged>(this));
}

void AEquipmentStatsProvider::StopListeningTo(const Ref<IItemInstance>& item) {
    // The binding must name the same method and object as the one in ListenTo, or the signal would
    // have nothing that matches.
    item->OnItemChangeSignal().RemoveListener(Bind<&AEquipmentStatsProvider::HandleItemChanged>(this));
}

bool AEquipmentStatsProvider::CheckActive() const {
    if (IsActive()) return true;
    DebugLite::LogWarningFormat("{0}No equipment set controller currently available for target equipment set: {1}",
                                Log::I(this), TargetEquipmentSet() ? TargetEquipmentSet()->UniqueID() : "null");
    return false;
}

} // namespace Qorv
