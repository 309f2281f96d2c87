#pragma once
// The controller of one equipment set, and at the same time its saved record: one entry for each occupied slot.
// EquipSlotsSaveDataNode<> does the work, and EquipSlotsSaveDataNode<Slot, Item> says which classes it serves. Given a
// slot or an item of another class, every operation answers false.
//
// A saved entry whose slot has left the game is written back, but its item doesn't count as equipped.

#include "framework/inventory/slots/EquippedItemEntry.h"
#include "framework/inventory/slots/IEquipController.h"
#include "framework/persistence/variables/SaveTree.h"

#include <unordered_map>

namespace Qorv {

template <class...> class EquipSlotsSaveDataNode;

template <> class EquipSlotsSaveDataNode<> : public APersistentSaveNode, public virtual IEquipController {
public:
    using IEquipController::IsItemEquipped, IEquipController::TryGetBaseSlotWithEquippedItem,
        IEquipController::TryUnEquipItem, IEquipController::TryUnEquipItemFromSlot;

    static void Describe(TypeBuilder<EquipSlotsSaveDataNode>& type);

    // Builds the look-ups. Until then every slot is free, and nothing can be equipped.
    void Initialize();
    void OnRegistered() override;
    // Empties the saved list, but not the look-ups.
    void WriteDefaults() { equippedItemIds_.clear(); }

    SlotChangeSignal& OnEquippedItemChangeEvent() override { return onEquippedItemChangeEvent_; }

    bool IsItemEquipped(int itemID) const override;
    bool IsSlotFree(const SlotRef& slot) const override;
    bool TryGetEquippedItemID(const SlotRef& slot, int& itemID) const override;
    bool TryGetEquippedItem(const SlotRef& slot, Ref<IItemInstance>& item) const override;
    bool TryGetBaseSlotWithEquippedItem(int itemID, SlotRef& slot) const override;

    bool TrySetEquippedItem(const SlotRef& slot, const Ref<IItemInstance>& item, DirtyFlag flag) override;
    bool TryUnEquipItem(int itemID, DirtyFlag flag) override;
    bool TryUnEquipItemFromSlot(const SlotRef& slot, int itemID, DirtyFlag flag) override;
    // An item that nobody has asked for since it was loaded leaves without being announced.
    bool TryUnEquipSlot(const SlotRef& slot, DirtyFlag flag) override;

private:
    using Entry = Ref<EquippedItemEntry>;

    virtual bool ServesSlot(const SlotRef& slot) const = 0;
    virtual bool ServesItem(const Ref<IItemInstance>& item) const = 0;
    virtual Ref<IItemInstance> ItemOf(EquippedItemEntry& entry) const = 0;

    std::vector<EquipSlotItemPair<>> GetAllBaseEquipped() const final;

    // This takes references of its own, since a listener may change what the caller's refer to.
    void Equip(SlotRef slot, Ref<IItemInstance> item, DirtyFlag flag);
    void AddEntry(const SlotRef& slot, const Ref<IItemInstance>& item);
    void ReplaceItem(const Entry& entry, const Ref<IItemInstance>& item);
    void RemoveEntry(const Entry& entry, DirtyFlag flag);
    void AnnounceLeaving(const SlotRef& slot, const Ref<IItemInstance>& item);
    void TellItem(const Ref<IItemInstance>& item, const SlotRef& slot, bool isEquipped);

    void AddToLookUps(const Entry& entry);
    Entry EntryOf(const SlotRef& slot) const;
    bool HasSlot(const Entry& entry) const;
    bool CheckInitialized(std::string_view operation) const;

    std::vector<Entry> equippedItemIds_;
    SlotChangeSignal onEquippedItemChangeEvent_;
    bool initialized_ = false;
    std::unordered_map<SlotRef, Entry> slotsWithEquipCache_;
    std::unordered_map<int, Entry> equippedItemsCache_;
};

template <class TSlot, class TItem>
class EquipSlotsSaveDataNode<TSlot, TItem> : public EquipSlotsSaveDataNode<>,
                                             public virtual IEquipControllerOf<TSlot, TItem> {
    static_assert(std::derived_from<TSlot, BaseEquipmentSlotDefinition>);

public:
    using IEquipControllerOf<TSlot, TItem>::TryGetEquippedItem;
    using EquipSlotsSaveDataNode<>::TrySetEquippedItem;

    // Unlike the untyped form, this one clears the slot when it is given no item.
    bool TrySetEquippedItem(const Ref<TSlot>& slot, const Ref<TItem>& item, DirtyFlag flag) {
        return item ? TrySetEquippedItem(SlotRef(slot), Ref<IItemInstance>(item), flag) : TryUnEquipSlot(slot, flag);
    }

private:
    bool ServesSlot(const SlotRef& slot) const final { return slot.Is<TSlot>(); }
    bool ServesItem(const Ref<IItemInstance>& item) const final { return item.Is<TItem>(); }
    Ref<IItemInstance> ItemOf(EquippedItemEntry& entry) const final {
        Ref<TItem> item;
        entry.TryGetInstance(item);
        return item;
    }
};

} // namespace Qorv
