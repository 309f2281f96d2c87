/*
 * Forwards the queries, changes and events of equipping to whatever BaseEquipController returns,
 * and holds no state but the module ID. The controller is asked for anew in each call, so a
 * subclass has to be able to supply it before the first call arrives. Listeners attach to the
 * controller's own signal and therefore stay with that controller if the subclass later returns
 * another.
 */
#pragma once
// For a game with a single equipment set: a service that stands in for the controller which its subclass supplies.

#include "framework/core/services/AService.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/slots/IEquipController.h"

namespace Qorv {

// Joins the three roles under one type, by which the service can be asked for.
class IGlobalEquipManager : public virtual IService,
                            public virtual IInventoryModule,
                            public virtual IEquipController {};

// The using declarations keep the overloads of IEquipController visible, which the overrides of
// the same names would otherwise hide.
class ASharedEquipManager : public AServiceManager<IGlobalEquipManager>, public virtual IGlobalEquipManager {
public:
    using IEquipController::IsItemEquipped, IEquipController::TryGetBaseSlotWithEquippedItem,
        IEquipController::TryUnEquipItem, IEquipController::TryUnEquipItemFromSlot;

    static void Describe(TypeBuilder<ASharedEquipManager>& type);

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    SlotChangeSignal& OnEquippedItemChangeEvent() override {
        return BaseEquipController()->OnEquippedItemChangeEvent();
    }

    bool IsItemEquipped(int itemID) const override { return BaseEquipController()->IsItemEquipped(itemID); }
    bool IsSlotFree(const SlotRef& slot) const override { return BaseEquipController()->IsSlotFree(slot); }
    bool TryGetEquippedItemID(const SlotRef& slot, int& itemID) const override {
        return BaseEquipController()->TryGetEquippedItemID(slot, itemID);
    }
    bool TryGetEquippedItem(const SlotRef& slot, Ref<IItemInstance>& item) const override {
        return BaseEquipController()->TryGetEquippedItem(slot, item);
    }
    bool TryGetBaseSlotWithEquippedItem(int itemID, SlotRef& slot) const override {
        return BaseEquipController()->TryGetBaseSlotWithEquippedItem(itemID, slot);
    }

    bool TrySetEquippedItem(const SlotRef& slot, const Ref<IItemInstance>& item, DirtyFlag flag) override {
        return BaseEquipController()->TrySetEquippedItem(slot, item, flag);
    }
    bool TryUnEquipItem(int itemID, DirtyFlag flag) override {
        return BaseEquipController()->TryUnEquipItem(itemID, flag);
    }
    bool TryUnEquipItemFromSlot(const SlotRef& slot, int itemID, DirtyFlag flag) override {
        return BaseEquipController()->TryUnEquipItemFromSlot(slot, itemID, flag);
    }
    bool TryUnEquipSlot(const SlotRef& slot, DirtyFlag flag) override {
        return BaseEquipController()->TryUnEquipSlot(slot, flag);
    }

protected:
    // Must not return null, since callers use the result at once, nor this manager itself, since
    // the forwarding would then never end.
    virtual Ref<IEquipController> BaseEquipController() const = 0;

private:
    std::vector<EquipSlotItemPair<>> GetAllBaseEquipped() const override {
        return BaseEquipController()->GetAllEquipped();
    }

    // Nothing in this class assigns it: the value comes in through the field that Describe
    // registers.
    Ref<InventoryModuleID> ModuleID_;
};

} // namespace Qorv
