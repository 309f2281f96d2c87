#pragma once
// The service through which the controller of an equipment set is found. The module that owns a set registers it.

#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/slots/IEquipController.h"

namespace Qorv {

class IInventoryEquipmentSetsModule : public virtual IService, public virtual IInventoryModule {
public:
    using SetRef = Ref<IEquipmentSetDefinition>;
    using SlotRef = Ref<IEquipmentSlotDefinition>;
    // Listeners must not register or unregister sets.
    using SetSignal = Signal<const SetRef&, const Ref<IEquipController>&>;

    virtual SetSignal& OnEquipmentSetRegistered() = 0;
    virtual SetSignal& OnEquipmentSetUnregistered() = 0;

    // The set's present controller is unregistered first, even if it is the same. None only does that.
    virtual void RegisterSetController(const SetRef& set, const Ref<IEquipController>& controller) = 0;
    virtual bool UnRegisterSetController(const SetRef& set) = 0;

    virtual bool TryGetEquipmentSetController(const SetRef& set, Ref<IEquipController>& controller) const = 0;
    template <class TItem>
    bool TryGetTypedEquipmentSetController(const SetRef& set, Ref<IEquipControllerOf<TItem>>& controller) const {
        Ref<IEquipController> found;
        TryGetEquipmentSetController(set, found);
        return bool(controller = found.As<IEquipControllerOf<TItem>>());
    }

    // The sets are asked in the order of their registration.
    virtual bool TryGetBaseSlotWithEquippedItem(int itemID, SetRef& set, SlotRef& slot) const = 0;
    virtual bool TryGetBaseSlotWithEquippedItem(const Ref<IItemInstance>& item, SetRef& set, SlotRef& slot) const = 0;

    virtual bool TrySetEquippedItem(const SetRef& set, const SlotRef& slot, const Ref<IItemInstance>& item,
                                    DirtyFlag flag) = 0;
    // Only if the slot holds this item.
    virtual bool TryUnEquipItem(const SetRef& set, const SlotRef& slot, const Ref<IItemInstance>& item,
                                DirtyFlag flag) = 0;
};

} // namespace Qorv
