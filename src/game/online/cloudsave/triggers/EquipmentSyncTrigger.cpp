/*
 * Restarts the quiet time whenever the inventory reports a change, and lets a change of screen cut
 * that wait short. The inventory manager and the screen manager are awaited separately, so either
 * may turn up first. Unregister takes back both requests and both listeners.
 */
#include "game/online/cloudsave/triggers/EquipmentSyncTrigger.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/view/screens/ScreenManager.h"

namespace Entities {

REGISTER_TYPE(EquipmentSyncTrigger);

void EquipmentSyncTrigger::Describe(TypeBuilder<EquipmentSyncTrigger>& type) {
    type.Base<AQuietTimeSyncTrigger>();
    type.StoredName("EquipmentSyncTrigger");
    type.Field("TriggerWhenChangedScreen", &EquipmentSyncTrigger::TriggerWhenChangedScreen_)
        .Saved("triggerWhenChangedScreen");
}

void EquipmentSyncTrigger::Register() {
    TryCancelWaitingRoutine();
    AGame::OnServiceWeak<IInventoryManager>(Bind<&EquipmentSyncTrigger::WatchInventory>(this));
    AGame::OnServiceWeak<ScreenManager>(Bind<&EquipmentSyncTrigger::WatchScreens>(this));
}

void EquipmentSyncTrigger::WatchInventory(Ref<IInventoryManager> inventory) {
    inventory->InventoryChangedSignal().AddEOFListener(Bind<&EquipmentSyncTrigger::OnEquipmentChanged>(this));
}

void EquipmentSyncTrigger::WatchScreens(Ref<ScreenManager> screens) {
    screens->OnScreenChangedSignal().AddListener(Bind<&EquipmentSyncTrigger::OnScreenChanged>(this));
}

void EquipmentSyncTrigger::OnScreenChanged(Ref<IScreenDefinition>) {
    // Unless a change is waiting to be sent, moving between screens asks for nothing.
    if (!IsWaiting() || !TriggerWhenChangedScreen_) return;
    // The wait goes first, or the same change would be sent a second time when the quiet time runs
    // out.
    TryCancelWaitingRoutine();
    TriggerSync();
}

void EquipmentSyncTrigger::Unregister() {
    // Were the requests left standing, a manager that turns up later would still be given a
    // listener.
    AGame::CancelOnServiceWeak<IInventoryManager>(Bind<&EquipmentSyncTrigger::WatchInventory>(this));
    AGame::CancelOnServiceWeak<ScreenManager>(Bind<&EquipmentSyncTrigger::WatchScreens>(this));
    if (const auto inventory = AGame::Service<IInventoryManager>())
        inventory->InventoryChangedSignal().RemoveEOFListener(Bind<&EquipmentSyncTrigger::OnEquipmentChanged>(this));
    if (const auto screens = AGame::Service<ScreenManager>())
        screens->OnScreenChangedSignal().RemoveListener(Bind<&EquipmentSyncTrigger::OnScreenChanged>(this));
}

} // namespace Entities
