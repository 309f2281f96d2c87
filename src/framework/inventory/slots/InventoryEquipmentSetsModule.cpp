/*
 * Maps each equipment set to one controller and answers questions about sets by passing them on to
 * that controller. Registering and unregistering are the two places where the map changes, and
 * each successful change is announced through a signal after the map has been updated. Slot states
 * can therefore follow a set across a change of controller. Equip and unequip calls hold no logic
 * here beyond the lookup, so the controller decides the result.
 */
#include "framework/inventory/slots/InventoryEquipmentSetsModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventoryEquipmentSetsModule);

void InventoryEquipmentSetsModule::Describe(TypeBuilder<InventoryEquipmentSetsModule>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IInventoryModule, IInventoryEquipmentSetsModule>();
    type.Field("ModuleID", &InventoryEquipmentSetsModule::ModuleID_);
}

// Joining the inventory manager is left to a callback, so the registration happens in Join, once
// it is handed the manager.
void InventoryEquipmentSetsModule::OnCreate() {
    AServiceManager::OnCreate();
    AGame::OnServiceWeak<IInventoryManager>(Bind<&InventoryEquipmentSetsModule::Join>(this));
}

void InventoryEquipmentSetsModule::Join(const Ref<IInventoryManager>& manager) {
    manager->RegisterModule(this);
}

// A set holds one controller at most, so the old one is announced as gone before the new one is
// announced. A null controller therefore just unregisters the set, and a null set stores nothing.
void InventoryEquipmentSetsModule::RegisterSetController(const SetRef& set, const Ref<IEquipController>& controller) {
    // The argument may be a follower's own reference, which it empties when the set is unregistered.
    const Ref<IEquipController> next = controller;
    UnRegisterSetController(set);
    if (!set || !next) return;
    setControllers_[set] = next;
    onEquipmentSetRegistered_.Dispatch(set, next);
}

bool InventoryEquipmentSetsModule::UnRegisterSetController(const SetRef& set) {
    // Taken before the erase, because the listeners are still told which controller went.
    const auto controller = ControllerOf(set);
    if (setControllers_.erase(set) == 0) return false;
    // By now the entry is gone, so a listener that asks the module for this set gets none.
    onEquipmentSetUnregistered_.Dispatch(set, controller);
    return true;
}

bool InventoryEquipmentSetsModule::TryGetEquipmentSetController(const SetRef& set,
                                                                Ref<IEquipController>& controller) const {
    // The assignment also runs on a miss, so whatever the caller had in the variable is replaced
    // by null.
    return bool(controller = ControllerOf(set));
}

// The first set in the map's order that has the item wins, even if another set has it too. Both
// outputs are cleared first, so no earlier result is left in them when no controller has the item.
bool InventoryEquipmentSetsModule::TryGetBaseSlotWithEquippedItem(int itemID, SetRef& set, SlotRef& slot) const {
    set = nullptr;
    slot = nullptr;
    for (const auto& [candidate, controller] : setControllers_) {
        if (!controller || !controller->TryGetBaseSlotWithEquippedItem(itemID, slot)) continue;
        set = candidate;
        return true;
    }
    return false;
}

bool InventoryEquipmentSetsModule::TryGetBaseSlotWithEquippedItem(const Ref<IItemInstance>& item, SetRef& set,
                                                                  SlotRef& slot) const {
    set = nullptr;
    slot = nullptr;
    // A null item is answered with false before its ID is read.
    return item && TryGetBaseSlotWithEquippedItem(item->UniqueID(), set, slot);
}

bool InventoryEquipmentSetsModule::TrySetEquippedItem(const SetRef& set, const SlotRef& slot,
                                                      const Ref<IItemInstance>& item, DirtyFlag flag) {
    const auto controller = ControllerOf(set);
    return controller && controller->TrySetEquippedItem(slot, item, flag);
}

bool InventoryEquipmentSetsModule::TryUnEquipItem(const SetRef& set, const SlotRef& slot,
                                                  const Ref<IItemInstance>& item, DirtyFlag flag) {
    const auto controller = ControllerOf(set);
    return controller && controller->TryUnEquipItemFromSlot(slot, item, flag);
}

// Returns a reference of its own and not a pointer into the map, so the caller's result stays
// usable after the entry is erased.
Ref<IEquipController> InventoryEquipmentSetsModule::ControllerOf(const SetRef& set) const {
    const auto* controller = setControllers_.Find(set);
    return controller ? *controller : nullptr;
}

} // namespace Qorv
