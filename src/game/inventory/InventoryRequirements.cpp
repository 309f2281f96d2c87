/*
 * Turns the manager's gates into requirements that can be evaluated even before the manager
 * exists. The base class does the waiting, subscribing and unsubscribing, and asks its subclasses
 * which gate to read and which signal to follow. RegisterListeners leads to Listen once the
 * service is there, and from then on the gate's signal is passed on as a change of state.
 */
#include "game/inventory/InventoryRequirements.h"

#include "engine/reflection/Describe.h"
#include "game/inventory/InventoryManager.h"

namespace Entities {

REGISTER_TYPE_AS("InvUnlckReq", InventoryUnlockedRequirement);
REGISTER_TYPE_AS("heroEquipUnlockReq", HeroEquipUnlockedRequirement);

void AInventoryGateRequirement::RegisterListeners() {
    AGame::OnServiceWeak<InventoryManager>(Bind<&AInventoryGateRequirement::Listen>(this));
}

void AInventoryGateRequirement::Listen(Ref<InventoryManager> inventory) {
    SignalOf(*inventory).AddListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

void AInventoryGateRequirement::UnregisterListeners() {
    // With the manager there, a subscription has to be removed. Without it, the pending wait has
    // to be cancelled, or Listen would still be called on this requirement later.
    if (const auto inventory = AGame::Service<InventoryManager>())
        SignalOf(*inventory).RemoveListener(Bind<&ARequirement::DispatchStateChanged>(this));
    else
        AGame::CancelOnServiceWeak<InventoryManager>(Bind<&AInventoryGateRequirement::Listen>(this));
}

bool AInventoryGateRequirement::GetValue() const {
    const auto inventory = AGame::Service<InventoryManager>();
    return inventory && IsOpen(*inventory);
}

bool InventoryUnlockedRequirement::IsOpen(const InventoryManager& inventory) const {
    return inventory.InventoryUnlocked();
}

Signal<>& InventoryUnlockedRequirement::SignalOf(InventoryManager& inventory) const {
    return inventory.UnlockedSignal();
}

bool HeroEquipUnlockedRequirement::IsOpen(const InventoryManager& inventory) const {
    return inventory.HeroEquipUnlocked();
}

Signal<>& HeroEquipUnlockedRequirement::SignalOf(InventoryManager& inventory) const {
    return inventory.HeroEquipUnlockedSignal();
}

} // namespace Entities
