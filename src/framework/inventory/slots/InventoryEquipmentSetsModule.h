/*
 * Declares the inventory module that hands out equip controllers by equipment set. Others register
 * a controller for a set, then look it up, search all sets for an item, or equip through it. Two
 * signals report controllers that come and go. A replacement raises the unregistered signal first
 * and the registered one second.
 */
#pragma once
// Keeps the controller of every equipment set. It never removes one by itself.

#include "framework/core/services/AService.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"

namespace Qorv {

class InventoryEquipmentSetsModule : public AServiceManager<IInventoryEquipmentSetsModule>,
                                     public virtual IInventoryEquipmentSetsModule {
public:
    static void Describe(TypeBuilder<InventoryEquipmentSetsModule>& type);

    // This comes from a described field, not from code in the class.
    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    SetSignal& OnEquipmentSetRegistered() override { return onEquipmentSetRegistered_; }
    SetSignal& OnEquipmentSetUnregistered() override { return onEquipmentSetUnregistered_; }

    void RegisterSetController(const SetRef& set, const Ref<IEquipController>& controller) override;
    bool UnRegisterSetController(const SetRef& set) override;

    // The output is overwritten in either case, and is null when the result is false.
    bool TryGetEquipmentSetController(const SetRef& set, Ref<IEquipController>& controller) const override;
    bool TryGetBaseSlotWithEquippedItem(int itemID, SetRef& set, SlotRef& slot) const override;
    bool TryGetBaseSlotWithEquippedItem(const Ref<IItemInstance>& item, SetRef& set, SlotRef& slot) const override;

    // False means either that the set has no controller or that its controller refused. The result
    // doesn't tell which.
    bool TrySetEquippedItem(const SetRef& set, const SlotRef& slot, const Ref<IItemInstance>& item,
                            DirtyFlag flag) override;
    bool TryUnEquipItem(const SetRef& set, const SlotRef& slot, const Ref<IItemInstance>& item,
                        DirtyFlag flag) override;

protected:
    void OnCreate() override;

private:
    void Join(const Ref<IInventoryManager>& manager);
    Ref<IEquipController> ControllerOf(const SetRef& set) const;

    Ref<InventoryModuleID> ModuleID_;

    // Holds neither null sets nor null controllers, since RegisterSetController returns before
    // storing them.
    OrderedMap<SetRef, Ref<IEquipController>> setControllers_;
    SetSignal onEquipmentSetRegistered_;
    SetSignal onEquipmentSetUnregistered_;
};

} // namespace Qorv
