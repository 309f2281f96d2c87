/*
 * Collects the modifiers of the equipped items anew on each request and keeps no list of them.
 * ListenTo and StopListeningTo tie RelayUpdate to an item's update signal, and RelayUpdate passes
 * each update on.
 */
#include "framework/inventory/slots/InventoryEquipmentModifiersProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventoryEquipmentModifiersProvider);

void InventoryEquipmentModifiersProvider::Describe(TypeBuilder<InventoryEquipmentModifiersProvider>& type) {
    type.Base<AEquipControllerListenerBehaviour>();
    type.Implements<IModifierProvider>();
}

ModifierList InventoryEquipmentModifiersProvider::GetCurrentModifiers() {
    if (!CheckActive()) return {};
    ModifierList copies;
    for (const auto& [slot, item] : EquipController()->GetAllEquipped()) {
        const auto source = item.As<IModifierProvider>();
        if (!source) continue;
        // The copies are made in this provider's name, and the item's own modifiers stay as they
        // are.
        for (const Ref<IModifier<>>& modifier : source->GetCurrentModifiers())
            copies.push_back(modifier->GetCopy(this));
    }
    return copies;
}

// An item that offers no modifiers still gets the base class's listening, but no relay.
void InventoryEquipmentModifiersProvider::ListenTo(const Ref<IItemInstance>& item) {
    AEquipmentStatsProvider::ListenTo(item);
    if (const auto source = item.As<IModifierProvider>())
        source->ModifiersUpdatedSignal().AddListener(Bind<&InventoryEquipmentModifiersProvider::RelayUpdate>(this));
}

// The binding must match the one in ListenTo, or the relay would stay and pass on updates of an
// item no longer listened to.
void InventoryEquipmentModifiersProvider::StopListeningTo(const Ref<IItemInstance>& item) {
    AEquipmentStatsProvider::StopListeningTo(item);
    if (const auto source = item.As<IModifierProvider>())
        source->ModifiersUpdatedSignal().RemoveListener(Bind<&InventoryEquipmentModifiersProvider::RelayUpdate>(this));
}

// A resolver answers the first dispatch with records in the item's name, which would stay when the item is taken off.
// The second puts them back in this provider's name.
void InventoryEquipmentModifiersProvider::RelayUpdate(IModifierProvider& source) {
    modifiersUpdatedSignal_.Dispatch(source);
    AnnounceChange();
}

void InventoryEquipmentModifiersProvider::OnDestroy() {
    AEquipmentStatsProvider::OnDestroy();
    modifiersUpdatedSignal_.RemoveAllListeners();
}

} // namespace Qorv
