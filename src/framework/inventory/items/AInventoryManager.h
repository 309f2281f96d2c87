/*
 * Gives callers one place to add, find and remove items without knowing which module holds them. A
 * question about an item goes from module to module until one answers true. In the other
 * direction, the modules' item events reach the Handle methods with both the item and its module,
 * so a listener here learns where a change happened. IDs come from a single counter, which keeps
 * them distinct across modules.
 */
#pragma once
// The inventory's service. It owns no items: it keeps the list of modules, passes on what they report, and hands out
// the items' IDs. A module that is a service joins it whichever of the two registers first.

#include "framework/core/services/AService.h"
#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {

class PersistentIntVariable;

class AInventoryManager : public ALoadableServiceManager<IInventoryManager>,
                          public virtual IInventoryManager,
                          public virtual IServiceRegistrationHandler {
public:
    static void Describe(TypeBuilder<AInventoryManager>& type);

    SignalWithEOF<>& InventoryChangedSignal() override { return inventoryChangedSignal_; }
    ModuleItemSignal& ItemAddedEvent() override { return itemAddedEvent_; }
    ModuleItemSignal& ItemRemovedEvent() override { return itemRemovedEvent_; }
    ModuleItemSignal& ItemStateChangedEvent() override { return itemStateChangedEvent_; }
    Signal<const Ref<IInventoryModule>&>& ModuleRegisteredEvent() override { return moduleRegisteredEvent_; }

    void RegisterModule(const Ref<IInventoryModule>& module) override;
    void UnregisterModule(const Ref<IInventoryModule>& module) override;
    // This is the live list, and it can grow while a caller walks it, for instance when a handler
    // registers another module. Such a walk needs an index and its own copy of each Ref.
    const std::vector<Ref<IInventoryModule>>& Modules() const override { return inventoryModules_; }

    bool IsCompatible(const Ref<IItemInstance>& item) const override;
    bool TryAddItem(const Ref<IItemInstance>& item) override;
    bool HasItem(const Ref<IItemInstance>& item) const override;
    bool HasItem(int itemID) const override;
    // A miss leaves item null, whatever it held before.
    bool TryGetItem(int itemID, Ref<IItemInstance>& item) const override;
    bool RemoveItem(const Ref<IItemInstance>& item) override;
    bool RemoveItem(int itemID) override;
    ItemList GetAllItems(const ItemFilter<>& filter = nullptr) const override;
    void ResetInventory(DirtyFlag flag) override;
    int TakeNextItemID() override;

    std::vector<Ref<IItemDefinition>> GetAllItemDefinitions() const override;

    void OnServiceRegistered(const Ref<Object>& service, std::type_index key) override;
    void OnServiceUnregistered(const Ref<Object>& service, std::type_index key) override;

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

    virtual void Initialize();
    virtual void OnInventoryChanged();
    virtual void HandleItemAddedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module);
    virtual void HandleItemRemovedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module);
    virtual void HandleItemStateChangedEvent(const Ref<IItemInstance>& item, const Ref<IInventoryModule>& module);

private:
    // Moves the counter past IDs that loaded items already carry, so that a new item can't get one
    // of them. With 5 as the last ID and a saved item 40, the next ID is 41.
    void PassOverIDsOf(const ItemList& items);
    // Stops at the first that answers true.
    template <class Question> bool AskItemsModules(const Question& question) const;

    Ref<PersistentIntVariable> UniqueIDProviderVariable_; // The last ID that was handed out.

    std::vector<Ref<IInventoryModule>> inventoryModules_;
    SignalWithEOF<> inventoryChangedSignal_;
    ModuleItemSignal itemAddedEvent_;
    ModuleItemSignal itemRemovedEvent_;
    ModuleItemSignal itemStateChangedEvent_;
    Signal<const Ref<IInventoryModule>&> moduleRegisteredEvent_;
};

} // namespace Qorv
