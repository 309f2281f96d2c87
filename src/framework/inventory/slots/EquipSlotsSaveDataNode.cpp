/*
 * Keeps which item sits in which slot as a saved list of entries, with two maps beside it that
 * find an entry by slot or by item ID. OnRegistered fills the maps from the list, and operations
 * that call CheckInitialized refuse with an error until then. Changes go through
 * TrySetEquippedItem and TryUnEquipSlot, which bring list and maps up to date before they tell the
 * item and the signal, so whoever is told can already query the new state.
 */
#include "framework/inventory/slots/EquipSlotsSaveDataNode.h"

#include "framework/inventory/slots/IEquipItem.h"

namespace Qorv {

REGISTER_TYPE(EquipSlotsSaveDataNode<>);

void EquipSlotsSaveDataNode<>::Describe(TypeBuilder<EquipSlotsSaveDataNode>& type) {
    type.Base<APersistentSaveNode>();
    type.Implements<IEquipController>();
    // Only the list is saved; Initialize derives both maps from it.
    type.Saved("EqpEnt", &EquipSlotsSaveDataNode::equippedItemIds_).Replace();
}

void EquipSlotsSaveDataNode<>::OnRegistered() {
    // Runs before the base class, so that whatever its registration sets off finds the maps
    // filled.
    Initialize();
    APersistentSaveNode::OnRegistered();
}

void EquipSlotsSaveDataNode<>::Initialize() {
    // Entries without a usable slot are left out of the maps but stay in the list, and so in the
    // save.
    for (const Entry& entry : equippedItemIds_)
        if (HasSlot(entry)) AddToLookUps(entry);
    initialized_ = true;
}

bool EquipSlotsSaveDataNode<>::IsItemEquipped(int itemID) const {
    return CheckInitialized("IsItemEquipped") && equippedItemsCache_.contains(itemID);
}

bool EquipSlotsSaveDataNode<>::IsSlotFree(const SlotRef& slot) const {
    // A slot that this node doesn't serve is reported as not free.
    return ServesSlot(slot) && !EntryOf(slot);
}

bool EquipSlotsSaveDataNode<>::TryGetEquippedItemID(const SlotRef& slot, int& itemID) const {
    const Entry entry = EntryOf(slot);
    // Always written, with 0 for an empty slot, so the caller is never left with an old ID.
    itemID = entry ? entry->ItemID() : 0;
    return bool(entry);
}

bool EquipSlotsSaveDataNode<>::TryGetEquippedItem(const SlotRef& slot, Ref<IItemInstance>& item) const {
    item = nullptr;
    if (!ServesSlot(slot) || !CheckInitialized("TryGetEquippedItem")) return false;
    // An entry whose item can't be had gives false here, while TryGetEquippedItemID still gives
    // true for the same slot.
    if (const Entry entry = EntryOf(slot)) item = ItemOf(*entry);
    return bool(item);
}

bool EquipSlotsSaveDataNode<>::TryGetBaseSlotWithEquippedItem(int itemID, SlotRef& slot) const {
    slot = nullptr;
    if (!CheckInitialized("TryGetSlotWithEquippedItem")) return false;
    const auto found = equippedItemsCache_.find(itemID);
    if (found != equippedItemsCache_.end()) slot = found->second->SlotDefinition();
    return bool(slot);
}

std::vector<EquipSlotItemPair<>> EquipSlotsSaveDataNode<>::GetAllBaseEquipped() const {
    std::vector<EquipSlotItemPair<>> pairs;
    for (const Entry& entry : equippedItemIds_) {
        if (!HasSlot(entry)) continue;
        if (const auto item = ItemOf(*entry)) pairs.push_back({entry->SlotDefinition(), item});
    }
    return pairs;
}

bool EquipSlotsSaveDataNode<>::TrySetEquippedItem(const SlotRef& slot, const Ref<IItemInstance>& item, DirtyFlag flag) {
    // Every refusal comes before the first change, so false means that nothing was touched.
    if (!ServesSlot(slot) || !ServesItem(item) || !CheckInitialized("TrySetEquippedItem")) return false;
    if (!slot->IsItemEquippable(item)) {
        Debug::LogWarningFormat("[{0}].TrySetEquippedItem() Item is not equippable!", TypeName());
        return false;
    }
    Equip(slot, item, flag);
    return true;
}

// Takes slot and item by value, so both stay valid while entries change and listeners run. When an
// item is replaced, the old one's leaving is announced before the new one's arrival.
void EquipSlotsSaveDataNode<>::Equip(SlotRef slot, Ref<IItemInstance> item, DirtyFlag flag) {
    if (const Entry entry = EntryOf(slot))
        ReplaceItem(entry, item);
    else
        AddEntry(slot, item);
    SetDirty(flag);
    TellItem(item, slot, /*isEquipped=*/true);
    onEquippedItemChangeEvent_.Dispatch(slot, item, /*isEquipped=*/true);
}

void EquipSlotsSaveDataNode<>::AddEntry(const SlotRef& slot, const Ref<IItemInstance>& item) {
    const auto entry = New<EquippedItemEntry>(slot.As<BaseEquipmentSlotDefinition>(), item->UniqueID(), item);
    equippedItemIds_.push_back(entry);
    AddToLookUps(entry);
}

void EquipSlotsSaveDataNode<>::ReplaceItem(const Entry& entry, const Ref<IItemInstance>& item) {
    // Has to be read before the entry is overwritten, as the old item is announced at the end.
    const auto oldItem = ItemOf(*entry);
    // The old ID must go while the entry still has it. When item 9 replaces item 7, key 7 is
    // erased, the entry takes 9, and AddToLookUps files it under 9.
    equippedItemsCache_.erase(entry->ItemID());
    entry->ItemID(item->UniqueID());
    entry->CachedInstance(item);
    AddToLookUps(entry);
    AnnounceLeaving(entry->SlotDefinition(), oldItem);
}

bool EquipSlotsSaveDataNode<>::TryUnEquipItem(int itemID, DirtyFlag flag) {
    SlotRef slot;
    return TryGetBaseSlotWithEquippedItem(itemID, slot) && TryUnEquipSlot(slot, flag);
}

bool EquipSlotsSaveDataNode<>::TryUnEquipItemFromSlot(const SlotRef& slot, int itemID, DirtyFlag flag) {
    const Entry entry = EntryOf(slot);
    // Protects an item that has come in since: if the slot holds 9, a request to take off 7
    // returns false and leaves 9 there.
    return entry && entry->ItemID() == itemID && TryUnEquipSlot(slot, flag);
}

bool EquipSlotsSaveDataNode<>::TryUnEquipSlot(const SlotRef& slot, DirtyFlag flag) {
    if (!ServesSlot(slot) || !CheckInitialized("TrySetEquippedItem")) return false;
    if (const Entry entry = EntryOf(slot)) RemoveEntry(entry, flag);
    // An empty slot is a success as well, without an event, so true doesn't prove that something
    // was taken off.
    return true;
}

// The caller must pass a reference of its own, as TryUnEquipSlot does. One that lies in the list
// or a map would be destroyed by the erasing here.
void EquipSlotsSaveDataNode<>::RemoveEntry(const Entry& entry, DirtyFlag flag) {
    if (std::erase(equippedItemIds_, entry) > 0) SetDirty(flag);
    slotsWithEquipCache_.erase(entry->SlotDefinition());
    equippedItemsCache_.erase(entry->ItemID());
    // An entry that holds no instance leaves without an announcement.
    if (const auto item = entry->CachedInstance()) AnnounceLeaving(entry->SlotDefinition(), item);
}

// The signal goes first and the item second, the reverse of the order in Equip.
void EquipSlotsSaveDataNode<>::AnnounceLeaving(const SlotRef& slot, const Ref<IItemInstance>& item) {
    onEquippedItemChangeEvent_.Dispatch(slot, item, /*isEquipped=*/false);
    TellItem(item, slot, /*isEquipped=*/false);
}

void EquipSlotsSaveDataNode<>::TellItem(const Ref<IItemInstance>& item, const SlotRef& slot, bool isEquipped) {
    // Items that don't implement IEquipItem are passed over.
    if (const auto listening = item.As<IEquipItem>()) listening->HandleEquipStateChange(this, slot, isEquipped);
}

void EquipSlotsSaveDataNode<>::AddToLookUps(const Entry& entry) {
    slotsWithEquipCache_[entry->SlotDefinition()] = entry;
    equippedItemsCache_[entry->ItemID()] = entry;
}

// Returns a copy of the reference, which stays good when the maps change.
auto EquipSlotsSaveDataNode<>::EntryOf(const SlotRef& slot) const -> Entry {
    const auto found = slotsWithEquipCache_.find(slot);
    return found == slotsWithEquipCache_.end() ? nullptr : found->second;
}

bool EquipSlotsSaveDataNode<>::HasSlot(const Entry& entry) const {
    // The null check has to come first, since a loaded list may hold empty entries.
    return entry && ServesSlot(entry->SlotDefinition()) && entry->SlotDefinition()->IsValid();
}

bool EquipSlotsSaveDataNode<>::CheckInitialized(std::string_view operation) const {
    if (!initialized_) Debug::LogErrorFormat("[{0}].{1}() Not initialized!", TypeName(), operation);
    return initialized_;
}

} // namespace Qorv
