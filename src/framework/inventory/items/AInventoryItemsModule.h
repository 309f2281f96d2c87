/*
 * Puts a service in front of a save data object, which holds the items, does the adding and
 * removing and raises the typed events. LoadRoutine fetches that object and hooks the relays to
 * its events; OnLoaded then calls Initialize, where a subclass can do its own setup. The relays
 * repeat each item event in an untyped form that also names the module, and the inventory manager
 * listens to those. ResetInventory refills the same object instead of replacing it, so listeners
 * stay connected.
 */
#pragma once
// The base of the services that own one saved list of items. It reads the list at start-up and registers under the key
// TService, by which the inventory manager hears of it. Until then it lists no items, and nothing else may be asked.

#include "framework/core/services/AService.h"
#include "framework/inventory/items/AInventorySaveData.h"

namespace Qorv {

// TItemInstance must derive from IItemInstance, since items are handed out as that type too.
template <class TInventorySaveData, class TItemInstance, class TService>
class AInventoryItemsModule : public ALoadableServiceManager<TService>,
                              public virtual IInventoryItemsModuleOf<TItemInstance> {
public:
    using Item = Ref<TItemInstance>;
    using Items = std::vector<Item>;
    using Variable = InventoryModuleSaveDataVariable<TInventorySaveData, TItemInstance>;

    static void Describe(TypeBuilder<AInventoryItemsModule>& type) {
        type.template Base<ABaseLoadableServiceManager>();
        type.template Implements<IInventoryModule, IInventoryItemsModule>();
        type.Field("ModuleID", &AInventoryItemsModule::ModuleID_);
        type.Field("InventorySaveDataVariable", &AInventoryItemsModule::InventorySaveDataVariable_).Required();
    }

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    const Ref<Variable>& InventorySaveDataVariable() const { return InventorySaveDataVariable_; }
    const Ref<TInventorySaveData>& SaveData() const { return saveData_; }

    // These three signals belong to the save data, so asking for one before LoadRoutine has set
    // saveData_ dereferences null. The three ItemBase events further down are the module's own and
    // exist from the start.
    SignalWithEOF<>& InventoryChangedSignal() override { return saveData_->InventoryChangedSignal(); }
    ItemSignal<TItemInstance>& ItemAddedEvent() override { return saveData_->ItemAddedEvent(); }
    ItemSignal<TItemInstance>& ItemRemovedEvent() override { return saveData_->ItemRemovedEvent(); }
    ItemSignal<TItemInstance>& ItemStateChangedEvent() override { return saveData_->ItemStateChangedEvent(); }
    ModuleItemSignal& ItemBaseAddedEvent() override { return itemBaseAddedEvent_; }
    ModuleItemSignal& ItemBaseRemovedEvent() override { return itemBaseRemovedEvent_; }
    ModuleItemSignal& ItemBaseStateChangedEvent() override { return itemBaseStateChangedEvent_; }

    int ItemCount() const override { return saveData_->ItemCount(); }
    const Items& GetAllItems() const override {
        // The result is a reference, so the empty list has to outlive the call.
        static const Items none;
        return saveData_ ? saveData_->GetAllItems() : none;
    }
    Items GetItems(const ItemFilter<TItemInstance>& filter) const override { return saveData_->GetItems(filter); }
    // The manager asks its modules about items of every kind. One of another type becomes null in
    // the cast, and the save data is then asked about null.
    bool HasItem(const Ref<IItemInstance>& item) const override { return saveData_->HasItem(item.As<TItemInstance>()); }
    bool HasItem(int itemID) const override { return saveData_->HasItem(itemID); }
    bool TryGetItem(int itemID, Item& item) const override { return saveData_->TryGetItem(itemID, item); }
    bool TryGetBaseItem(int itemID, Ref<IItemInstance>& item) const override {
        // A Ref to the base type cannot be filled by the typed search, so a local takes the
        // result. On a miss the caller's item stays as it was.
        Item found;
        if (!TryGetItem(itemID, found)) return false;
        item = found;
        return true;
    }

    bool IsCompatible(const Ref<IItemInstance>& item) const override { return saveData_->IsCompatible(item); }
    bool TryAddItem(const Ref<IItemInstance>& item) override { return saveData_->TryAddItem(item); }
    bool AddItem(const Item& item) override { return saveData_->AddItem(item); }
    bool AddItems(const Items& items) { return saveData_->AddItems(items); }

    bool RemoveItem(const Ref<IItemInstance>& item) override { return saveData_->RemoveItem(item.As<TItemInstance>()); }
    bool RemoveItem(int itemID) override { return saveData_->RemoveItem(itemID); }
    bool RemoveItems(const Items& items) { return saveData_->RemoveItems(items); }
    void RemoveAllItems() { saveData_->RemoveAllItems(); }

    void ResetInventory(DirtyFlag flag) override {
        // The old items are let go before the defaults are written, and Initialize then sets up
        // the new content. Listeners hear of one change to the inventory, not of each item
        // removed.
        saveData_->Terminate();
        saveData_->WriteDefaults();
        saveData_->Initialize();
        OnInventoryChanged();
        // Marked last because DirtyFlag::Immediate saves at once: the save then holds the defaults
        // and whatever the listeners changed in answer.
        saveData_->SetDirty(flag);
    }

protected:
    Task<> LoadRoutine(Action<float> progress) override {
        // Must come first, as the event accessors below go through saveData_.
        saveData_ = InventorySaveDataVariable_->GetValue();
        // Paired with PopReferenceCount in OnDestroy.
        saveData_->PushReferenceCount();
        ItemAddedEvent().AddListener(Bind<&AInventoryItemsModule::RelayItemAdded>(this));
        ItemRemovedEvent().AddListener(Bind<&AInventoryItemsModule::RelayItemRemoved>(this));
        ItemStateChangedEvent().AddListener(Bind<&AInventoryItemsModule::RelayItemStateChanged>(this));
        co_return;
    }

    void OnLoaded() override {
        // The base goes first, so that Initialize finds the module registered.
        ALoadableServiceManager<TService>::OnLoaded();
        Initialize();
    }

    void OnDestroy() override {
        // A module destroyed before it was loaded has no save data to give back.
        if (saveData_) {
            saveData_->PopReferenceCount();
            saveData_->Dispose();
        }
        ALoadableServiceManager<TService>::OnDestroy();
    }

    // Called once the module is loaded and registered.
    virtual void Initialize() {}
    // ResetInventory calls this too. An override that leaves out the dispatch keeps listeners from
    // hearing of a reset.
    virtual void OnInventoryChanged() { InventoryChangedSignal().Dispatch(); }

private:
    // Gives the items as they stand in the save, which can be more than GetAllItems shows: an item
    // whose definition is gone stays saved but unlisted. The manager needs them all, so as not to
    // hand out their IDs again.
    ItemList GetSavedItems() const final {
        // Held in a local so that both iterators come from the same list.
        const Items saved = saveData_->ItemsData()->SavedItems();
        return {saved.begin(), saved.end()};
    }
    ItemList GetBaseItems(const ItemFilter<>& filter) const final {
        ItemList found;
        // Goes through GetAllItems, so it gives an empty list before loading. An empty filter lets
        // every item pass.
        for (const Item& item : GetAllItems())
            if (!filter || filter(item)) found.push_back(item);
        return found;
    }

    // The module passes itself along, because a listener at the manager hears all modules through
    // one event.
    void RelayItemAdded(const Item& item) { itemBaseAddedEvent_.Dispatch(item, this); }
    void RelayItemRemoved(const Item& item) { itemBaseRemovedEvent_.Dispatch(item, this); }
    void RelayItemStateChanged(const Item& item) { itemBaseStateChangedEvent_.Dispatch(item, this); }

    Ref<InventoryModuleID> ModuleID_;
    // Required: LoadRoutine uses it without a check.
    Ref<Variable> InventorySaveDataVariable_;

    // Null until LoadRoutine runs. The module holds one reference count on it from then until
    // OnDestroy.
    Ref<TInventorySaveData> saveData_;
    ModuleItemSignal itemBaseAddedEvent_;
    ModuleItemSignal itemBaseRemovedEvent_;
    ModuleItemSignal itemBaseStateChangedEvent_;
};

} // namespace Qorv
