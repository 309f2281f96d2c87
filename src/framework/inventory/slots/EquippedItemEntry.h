#pragma once
// One occupied slot, as it is saved: the slot and the ID of its item. The item itself is looked up in the inventory
// when it is first needed, and remembered without being kept alive.

#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

namespace Qorv {

class EquippedItemEntry : public Object {
public:
    static void Describe(TypeBuilder<EquippedItemEntry>& type);

    EquippedItemEntry() = default;
    EquippedItemEntry(const Ref<BaseEquipmentSlotDefinition>& slot, int itemID, const Ref<IItemInstance>& item)
        : slotDefinition_(slot), itemID_(itemID), cachedInstance_(item) {}

    // This is of the translator's class, so that it can hold the placeholder of a slot that has left the game.
    const Ref<BaseEquipmentSlotDefinition>& SlotDefinition() const { return slotDefinition_; }

    int ItemID() const { return itemID_; }
    void ItemID(int itemID);
    Ref<IItemInstance> CachedInstance() const { return cachedInstance_.Lock(); }
    void CachedInstance(const Ref<IItemInstance>& item) { cachedInstance_ = item; }

    // False if the inventory has no such item of this class.
    template <class TItem> bool TryGetInstance(Ref<TItem>& item) {
        const auto isWanted = [](const Ref<IItemInstance>& candidate) { return candidate.Is<TItem>(); };
        item = (cachedInstance_ ? CachedInstance() : FindInInventory(isWanted)).template As<TItem>();
        if (item) cachedInstance_ = item;
        return bool(item);
    }

private:
    Ref<IItemInstance> FindInInventory(bool (*isWanted)(const Ref<IItemInstance>&)) const;

    Ref<BaseEquipmentSlotDefinition> slotDefinition_;
    int itemID_ = 0;
    WeakRef<IItemInstance> cachedInstance_;
};

} // namespace Qorv
