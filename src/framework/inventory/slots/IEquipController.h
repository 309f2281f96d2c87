#pragma once
// The controller of one equipment set records which item sits in which slot, and announces every change. It has three
// faces: IEquipController for those who don't know its classes, IEquipControllerOf<Item>, and
// IEquipControllerOf<Slot, Item>. The typed ones exist for the controller's own classes alone.

#include "framework/inventory/slots/IEquipmentSlotDefinition.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

// The slot, the item, and whether it has come or gone. One that has gone is none if the inventory doesn't know it.
using SlotChangeSignal = Signal<const Ref<IEquipmentSlotDefinition>&, const Ref<IItemInstance>&, bool>;
using SlotEquippedItemChange = SlotChangeSignal::Listener;

template <class TItem = IItemInstance> struct EquipSlotItemPair {
    Ref<IEquipmentSlotDefinition> Slot;
    Ref<TItem> Item;
};

class IEquipController {
public:
    using SlotRef = Ref<IEquipmentSlotDefinition>;

    virtual ~IEquipController() = default;

    virtual SlotChangeSignal& OnEquippedItemChangeEvent() = 0;

    // A slot whose item has left the inventory still has that item's ID, and is not free.
    virtual bool IsItemEquipped(int itemID) const = 0;
    virtual bool IsSlotFree(const SlotRef& slot) const = 0;
    virtual bool TryGetEquippedItemID(const SlotRef& slot, int& itemID) const = 0;
    virtual bool TryGetEquippedItem(const SlotRef& slot, Ref<IItemInstance>& item) const = 0;
    virtual bool TryGetBaseSlotWithEquippedItem(int itemID, SlotRef& slot) const = 0;
    // The slots whose items can be found, in the order in which they were filled.
    std::vector<EquipSlotItemPair<>> GetAllEquipped() const { return GetAllBaseEquipped(); }

    // Replaces what was in the slot. It doesn't look at other slots: take a worn item out before you move it.
    virtual bool TrySetEquippedItem(const SlotRef& slot, const Ref<IItemInstance>& item, DirtyFlag flag) = 0;
    virtual bool TryUnEquipItem(int itemID, DirtyFlag flag) = 0;
    // Only if the slot holds this item.
    virtual bool TryUnEquipItemFromSlot(const SlotRef& slot, int itemID, DirtyFlag flag) = 0;
    // True also for a slot that was empty.
    virtual bool TryUnEquipSlot(const SlotRef& slot, DirtyFlag flag) = 0;

    // An item stands for its ID, and none gives false.
    bool IsItemEquipped(const Ref<IItemInstance>& item) const { return item && IsItemEquipped(item->UniqueID()); }
    bool TryGetBaseSlotWithEquippedItem(const Ref<IItemInstance>& item, SlotRef& slot) const {
        slot = nullptr;
        return item && TryGetBaseSlotWithEquippedItem(item->UniqueID(), slot);
    }
    bool TryUnEquipItem(const Ref<IItemInstance>& item, DirtyFlag flag) {
        return item && TryUnEquipItem(item->UniqueID(), flag);
    }
    bool TryUnEquipItemFromSlot(const SlotRef& slot, const Ref<IItemInstance>& item, DirtyFlag flag) {
        return item && TryUnEquipItemFromSlot(slot, item->UniqueID(), flag);
    }

private:
    // It has a name of its own, so that the typed faces can give GetAllEquipped another result.
    virtual std::vector<EquipSlotItemPair<>> GetAllBaseEquipped() const = 0;
};

template <class...> class IEquipControllerOf;

template <class TItem> class IEquipControllerOf<TItem> : public virtual IEquipController {
public:
    std::vector<EquipSlotItemPair<TItem>> GetAllEquipped() const {
        std::vector<EquipSlotItemPair<TItem>> pairs;
        for (const EquipSlotItemPair<>& pair : IEquipController::GetAllEquipped())
            pairs.push_back({pair.Slot, pair.Item.As<TItem>()});
        return pairs;
    }
};

template <class TSlot, class TItem> class IEquipControllerOf<TSlot, TItem> : public virtual IEquipControllerOf<TItem> {
public:
    bool TryGetSlotWithEquippedItem(int itemID, Ref<TSlot>& slot) const {
        Ref<IEquipmentSlotDefinition> found;
        this->TryGetBaseSlotWithEquippedItem(itemID, found);
        return bool(slot = found.As<TSlot>());
    }
    bool TryGetSlotWithEquippedItem(const Ref<TItem>& item, Ref<TSlot>& slot) const {
        slot = nullptr;
        return item && TryGetSlotWithEquippedItem(item->UniqueID(), slot);
    }

    using IEquipController::TryGetEquippedItem;
    bool TryGetEquippedItem(const Ref<TSlot>& slot, Ref<TItem>& item) const {
        Ref<IItemInstance> found;
        TryGetEquippedItem(slot, found);
        return bool(item = found.As<TItem>());
    }
};

} // namespace Qorv
