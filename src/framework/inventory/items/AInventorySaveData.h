#pragma once
// The root of an items module's save tree, and the variable that stores it. The root owns the list of items and repeats
// what the list reports, so that listeners outlast a reset, which replaces the list.

#include "framework/inventory/items/InventoryItemsData.h"

namespace Qorv {

template <class TItemInstance> class AInventorySaveData : public APersistentSaveRoot {
public:
    using List = InventoryItemsData<TItemInstance>;
    using Item = Ref<TItemInstance>;
    using Items = std::vector<Item>;

    static void Describe(TypeBuilder<AInventorySaveData>& type) {
        type.template Base<APersistentSaveRoot>();
        // A save that doesn't name the list's class still fills the right one.
        type.template BeforeDeserialize<&AInventorySaveData::CreateMissingList>();
        type.Saved("ItmsDat", &AInventorySaveData::inventoryItemsData_);
    }

    // None between Terminate and Initialize.
    const Ref<List>& ItemsData() const { return inventoryItemsData_; }

    int ItemCount() const { return ItemsData()->ItemCount(); }
    const Items& GetAllItems() const { return ItemsData()->GetAllItems(); }
    Items GetItems(const ItemFilter<TItemInstance>& filter) const { return ItemsData()->GetItems(filter); }
    bool HasItem(const Item& item) const { return ItemsData()->HasItem(item); }
    bool HasItem(int itemID) const { return ItemsData()->HasItem(itemID); }
    bool TryGetItem(int itemID, Item& item) const { return ItemsData()->TryGetItem(itemID, item); }
    bool IsCompatible(const Ref<IItemInstance>& item) const { return ItemsData()->IsCompatible(item); }
    bool TryAddItem(const Ref<IItemInstance>& item) { return ItemsData()->TryAddItem(item); }
    bool AddItem(const Item& item) { return ItemsData()->AddItem(item); }
    bool AddItems(const Items& items) { return ItemsData()->AddItems(items); }
    bool RemoveItem(const Item& item) { return ItemsData()->RemoveItem(item); }
    bool RemoveItem(int itemID) { return ItemsData()->RemoveItem(itemID); }
    bool RemoveItems(const Items& items) { return ItemsData()->RemoveItems(items); }
    void RemoveAllItems() { ItemsData()->RemoveAllItems(); }

    SignalWithEOF<>& InventoryChangedSignal() { return inventoryChangedSignal_; }
    ItemSignal<TItemInstance>& ItemAddedEvent() { return itemAddedEvent_; }
    ItemSignal<TItemInstance>& ItemRemovedEvent() { return itemRemovedEvent_; }
    ItemSignal<TItemInstance>& ItemStateChangedEvent() { return itemStateChangedEvent_; }

    void WriteDefaults() override {
        CreateMissingList();
        inventoryItemsData_->WriteDefaults();
    }

    void Initialize() override {
        CreateMissingList();
        List& list = *inventoryItemsData_;
        RegisterNode(&list);
        list.Initialize();
        list.InventoryChangedSignal().AddListener(RelayTo(inventoryChangedSignal_));
        list.OnItemAddedEvent().AddListener(RelayTo(itemAddedEvent_));
        list.OnItemRemovedEvent().AddListener(RelayTo(itemRemovedEvent_));
        list.OnItemChangeEvent().AddListener(RelayTo(itemStateChangedEvent_));
    }

    // Lets go of the list and its items.
    void Terminate() {
        DetachList();
        inventoryItemsData_ = nullptr;
    }

    // The list stays, since the variable writes a change that is still unsaved only after this.
    void Dispose() override {
        DetachList();
        APersistentSaveRoot::Dispose();
    }

protected:
    virtual Ref<List> CreateInventoryItemsData() const = 0;

private:
    // Even if a listener fails, the list has to be saved, and the reward that brought an item has to be claimed.
    template <class... Arguments> static Action<Arguments...> RelayTo(Signal<Arguments...>& signal) {
        return Bind(&signal, [](Signal<Arguments...>& target, Arguments... arguments) {
            Logger::Guard([&] { target.Dispatch(arguments...); });
        });
    }

    void CreateMissingList() {
        if (!inventoryItemsData_) inventoryItemsData_ = CreateInventoryItemsData();
    }

    void DetachList() {
        if (!inventoryItemsData_) return;
        List& list = *inventoryItemsData_;
        UnregisterNode(&list);
        list.InventoryChangedSignal().RemoveListener(RelayTo(inventoryChangedSignal_));
        list.OnItemAddedEvent().RemoveListener(RelayTo(itemAddedEvent_));
        list.OnItemRemovedEvent().RemoveListener(RelayTo(itemRemovedEvent_));
        list.OnItemChangeEvent().RemoveListener(RelayTo(itemStateChangedEvent_));
        list.Terminate();
    }

    Ref<List> inventoryItemsData_;
    SignalWithEOF<> inventoryChangedSignal_;
    ItemSignal<TItemInstance> itemAddedEvent_;
    ItemSignal<TItemInstance> itemRemovedEvent_;
    ItemSignal<TItemInstance> itemStateChangedEvent_;
};

template <class TInventorySaveData, class TItemInstance>
class InventoryModuleSaveDataVariable : public APersistentTreeVariable<TInventorySaveData> {
    static_assert(std::derived_from<TInventorySaveData, AInventorySaveData<TItemInstance>>);

public:
    static void Describe(TypeBuilder<InventoryModuleSaveDataVariable>& type) {
        type.template Base<APersistentTreeVariable<TInventorySaveData>>();
    }

    // One damaged entry must not cost the player all the others.
    InventoryModuleSaveDataVariable() { this->DontThrowSerializationExceptions_ = true; }
};

} // namespace Qorv
