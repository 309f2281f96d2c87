#pragma once
// The saved list of one items module. It checks items before it takes them, passes their dirty marks up the save tree,
// and reports every addition, removal and change. Listeners must not add or remove while it reports a RemoveAllItems.
//
// A saved item that is not valid any more is set aside: no query finds it, but it is written back, and returns with
// whatever it lacked.

#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/persistence/variables/SaveTree.h"

namespace Qorv {

template <class TItemInstance> class InventoryItemsData : public APersistentSaveNode {
public:
    using Item = Ref<TItemInstance>;
    using Items = std::vector<Item>;

    static void Describe(TypeBuilder<InventoryItemsData>& type) {
        type.template Base<APersistentSaveNode>();
        type.Saved("Items", &InventoryItemsData::SavedItems, &InventoryItemsData::TakeSavedItems).Replace();
    }

    SignalWithEOF<>& InventoryChangedSignal() { return inventoryChangedSignal_; }
    ItemSignal<TItemInstance>& OnItemAddedEvent() { return onItemAddedEvent_; }
    ItemSignal<TItemInstance>& OnItemRemovedEvent() { return onItemRemovedEvent_; }
    ItemSignal<TItemInstance>& OnItemChangeEvent() { return onItemChangeEvent_; }

    // The save root calls these around every load and reset. None of them reports anything.
    void WriteDefaults() { TakeSavedItems({}); }
    virtual void Initialize();
    virtual void Terminate();
    void Dispose() override;

    int ItemCount() const { return static_cast<int>(items_.size()); }
    const Items& GetAllItems() const { return items_; }
    // Together with those that are set aside.
    Items SavedItems() const;
    Items GetItems(const ItemFilter<TItemInstance>& filter) const;
    bool HasItem(const Item& item) const { return std::ranges::find(items_, item) != items_.end(); }
    bool HasItem(int itemID) const { return FindID(itemID) != items_.end(); }
    bool TryGetItem(int itemID, Item& item) const;
    virtual bool IsCompatible(const Ref<IItemInstance>& item) const { return item.Is<TItemInstance>(); }

    // The result says that this list is the place for the item, not that it has taken it.
    virtual bool TryAddItem(const Ref<IItemInstance>& item);
    // Items are passed by value wherever the caller's reference could point into the list that is about to change.
    virtual bool AddItem(Item item) { return SaveAndDispatchIf(ValidateAndAddItem(item)); }
    virtual bool AddItems(Items items);

    virtual bool RemoveItem(Item item) { return SaveAndDispatchIf(RemoveItemInternal(item)); }
    bool RemoveItem(int itemID) { return SaveAndDispatchIf(RemoveItemAtInternal(FindID(itemID))); }
    virtual bool RemoveItems(Items items);
    void RemoveAllItems();

protected:
    virtual bool ValidateAndAddItem(const Item& item);
    virtual void AddItemInternal(const Item& item);
    bool RemoveItemInternal(const Item& item) { return RemoveItemAtInternal(std::ranges::find(items_, item)); }
    virtual void OnItemRemoved(const Item& item);

    // Start and end the listening to an item, however it comes or goes.
    virtual void Attach(const Item& item);
    virtual void Detach(const Item& item);

    void NotifyItemChanged(const Item& item) { onItemChangeEvent_.Dispatch(item); }
    void SaveAndDispatchInventoryChanged();
    static bool RefuseInvalidItem();

    Items items_;

private:
    using Position = typename Items::const_iterator;

    void TakeSavedItems(const Items& saved);
    Position FindID(int itemID) const;
    bool RemoveItemAtInternal(Position position);
    bool SaveAndDispatchIf(bool hasChanged);
    void HandleItemChanged(const Ref<IItemInstance>& item);

    Items setAsideItems_;
    SignalWithEOF<> inventoryChangedSignal_;
    ItemSignal<TItemInstance> onItemAddedEvent_;
    ItemSignal<TItemInstance> onItemRemovedEvent_;
    ItemSignal<TItemInstance> onItemChangeEvent_;
};

template <class T> auto InventoryItemsData<T>::SavedItems() const -> Items {
    Items saved = items_;
    saved.insert(saved.end(), setAsideItems_.begin(), setAsideItems_.end());
    return saved;
}

template <class T> void InventoryItemsData<T>::TakeSavedItems(const Items& saved) {
    items_.clear();
    setAsideItems_.clear();
    for (const Item& item : saved)
        if (item) (item->IsValid() ? items_ : setAsideItems_).push_back(item);
}

template <class T> void InventoryItemsData<T>::Initialize() {
    for (const Item& item : items_)
        Attach(item);
}

template <class T> void InventoryItemsData<T>::Terminate() {
    for (const Item& item : items_)
        Detach(item);
}

template <class T> void InventoryItemsData<T>::Dispose() {
    Terminate();
    WriteDefaults();
    inventoryChangedSignal_.RemoveAllListeners();
    onItemAddedEvent_.RemoveAllListeners();
    onItemRemovedEvent_.RemoveAllListeners();
    onItemChangeEvent_.RemoveAllListeners();
    APersistentSaveNode::Dispose();
}

template <class T> auto InventoryItemsData<T>::GetItems(const ItemFilter<T>& filter) const -> Items {
    if (!filter) return items_;
    Items found;
    std::ranges::copy_if(items_, std::back_inserter(found), filter);
    return found;
}

template <class T> bool InventoryItemsData<T>::TryGetItem(int itemID, Item& item) const {
    const Position position = FindID(itemID);
    item = position == items_.end() ? nullptr : *position;
    return static_cast<bool>(item);
}

// IDs only grow and items are appended, so bisecting nearly always finds the item. Nothing enforces that order, though.
template <class T> auto InventoryItemsData<T>::FindID(int itemID) const -> Position {
    Position low = items_.begin();
    for (Position high = items_.end(); low < high;) {
        const Position middle = low + (high - low) / 2;
        if ((*middle)->UniqueID() < itemID)
            low = middle + 1;
        else
            high = middle;
    }
    if (low != items_.end() && (*low)->UniqueID() == itemID) return low;
    return std::ranges::find_if(items_, [=](const Item& item) { return item->UniqueID() == itemID; });
}

template <class T> bool InventoryItemsData<T>::TryAddItem(const Ref<IItemInstance>& item) {
    const Item typed = item.As<T>();
    if (typed) AddItem(typed);
    return static_cast<bool>(typed);
}

template <class T> bool InventoryItemsData<T>::AddItems(Items items) {
    bool isAnyTaken = false;
    for (const Item& item : items)
        isAnyTaken |= ValidateAndAddItem(item);
    return SaveAndDispatchIf(isAnyTaken);
}

template <class T> bool InventoryItemsData<T>::ValidateAndAddItem(const Item& item) {
    if (!item || !item->IsValid()) return RefuseInvalidItem();
    Item twin;
    if (TryGetItem(item->UniqueID(), twin))
        Debug::LogErrorFormat(
            "[Inventory] Already contains an item with UniqueID {0}! Equal? {1}. Will add copy instead.",
            item->UniqueID(), twin == item);
    AddItemInternal(twin ? item->template GetCopyAs<T>() : item);
    return true;
}

template <class T> bool InventoryItemsData<T>::RefuseInvalidItem() {
    Debug::LogError("[Inventory] Cannot add invalid item!");
    return false;
}

template <class T> void InventoryItemsData<T>::AddItemInternal(const Item& item) {
    if (!item) return;
    items_.push_back(item);
    Attach(item);
    onItemAddedEvent_.Dispatch(item);
}

template <class T> bool InventoryItemsData<T>::RemoveItems(Items items) {
    bool isAnyRemoved = false;
    for (const Item& item : items)
        isAnyRemoved |= RemoveItemInternal(item);
    return SaveAndDispatchIf(isAnyRemoved);
}

template <class T> void InventoryItemsData<T>::RemoveAllItems() {
    for (const Item& item : Items(items_.rbegin(), items_.rend()))
        OnItemRemoved(item);
    items_.clear();
    SaveAndDispatchInventoryChanged();
}

template <class T> bool InventoryItemsData<T>::RemoveItemAtInternal(Position position) {
    if (position == items_.end()) return false;
    // This reference keeps the item alive for the listeners, some of whom hold it only weakly.
    const Item item = *position;
    items_.erase(position);
    OnItemRemoved(item);
    return true;
}

template <class T> void InventoryItemsData<T>::OnItemRemoved(const Item& item) {
    Detach(item);
    onItemRemovedEvent_.Dispatch(item);
}

template <class T> void InventoryItemsData<T>::Attach(const Item& item) {
    RegisterNode(item);
    item->OnItemChangeSignal().AddListener(Bind<&InventoryItemsData::HandleItemChanged>(this).Weak());
}

template <class T> void InventoryItemsData<T>::Detach(const Item& item) {
    UnregisterNode(item);
    item->OnItemChangeSignal().RemoveListener(Bind<&InventoryItemsData::HandleItemChanged>(this));
}

// The item has marked the tree dirty already.
template <class T> void InventoryItemsData<T>::HandleItemChanged(const Ref<IItemInstance>& item) {
    NotifyItemChanged(item.As<T>());
    inventoryChangedSignal_.Dispatch();
}

template <class T> bool InventoryItemsData<T>::SaveAndDispatchIf(bool hasChanged) {
    if (hasChanged) SaveAndDispatchInventoryChanged();
    return hasChanged;
}

template <class T> void InventoryItemsData<T>::SaveAndDispatchInventoryChanged() {
    SetDirty(DirtyFlag::OnEndOfFrame);
    inventoryChangedSignal_.Dispatch();
}

} // namespace Qorv
