#pragma once
// The inventory is a set of modules, which find each other through the manager. Some hold items, and the manager
// answers questions about items by asking those in the order of their registration.

#include "framework/core/game/AGame.h"
#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/items/InventoryModuleID.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

class IInventoryModule {
public:
    // The manager's TryGetModule; false while there is no manager.
    template <class T> static bool TryGet(const Ref<IInventoryModuleID>& id, Ref<T>& module);

    virtual ~IInventoryModule() = default;
    virtual Ref<IInventoryModuleID> ModuleID() const = 0;
};

// Carries an item, and the module in which something has happened to it.
using ModuleItemSignal = Signal<const Ref<IItemInstance>&, const Ref<IInventoryModule>&>;

class IInventoryManager : public virtual IService {
public:
    // Dispatched at the end of a frame, once for each items module that has changed in it. Its own end-of-frame
    // listeners therefore run a frame later.
    virtual SignalWithEOF<>& InventoryChangedSignal() = 0;
    virtual ModuleItemSignal& ItemAddedEvent() = 0;
    virtual ModuleItemSignal& ItemRemovedEvent() = 0;
    virtual ModuleItemSignal& ItemStateChangedEvent() = 0;
    virtual Signal<const Ref<IInventoryModule>&>& ModuleRegisteredEvent() = 0;

    // Modules. Those that are services need not register, and a second registration changes nothing.
    virtual void RegisterModule(const Ref<IInventoryModule>& module) = 0;
    virtual void UnregisterModule(const Ref<IInventoryModule>& module) = 0;
    virtual const std::vector<Ref<IInventoryModule>>& Modules() const = 0;
    template <class T> std::vector<Ref<T>> GetModules() const;
    template <class T> bool TryGetModule(Ref<T>& module) const;
    template <class T> bool TryGetModule(const Ref<IInventoryModuleID>& id, Ref<T>& module) const;

    // Items.
    virtual bool IsCompatible(const Ref<IItemInstance>& item) const = 0;
    // True if a module is the place for the item, even if that module refuses it as not valid.
    virtual bool TryAddItem(const Ref<IItemInstance>& item) = 0;
    virtual bool HasItem(const Ref<IItemInstance>& item) const = 0;
    virtual bool HasItem(int itemID) const = 0;
    virtual bool TryGetItem(int itemID, Ref<IItemInstance>& item) const = 0;
    // An item leaves every module that holds it, an ID only the first.
    virtual bool RemoveItem(const Ref<IItemInstance>& item) = 0;
    virtual bool RemoveItem(int itemID) = 0;
    virtual ItemList GetAllItems(const ItemFilter<>& filter = nullptr) const = 0;
    virtual void ResetInventory(DirtyFlag flag) = 0;
    // IDs only grow, also across restarts.
    virtual int TakeNextItemID() = 0;

    // Definitions.
    virtual std::vector<Ref<IItemDefinition>> GetAllItemDefinitions() const = 0;
    template <class T = IItemDefinition>
    std::vector<Ref<T>> GetItemDefinitions(const std::type_identity_t<ItemFilter<T>>& filter = nullptr) const;
};

template <class T> bool IInventoryModule::TryGet(const Ref<IInventoryModuleID>& id, Ref<T>& module) {
    module = nullptr;
    const auto manager = AGame::Service<IInventoryManager>();
    return manager && manager->TryGetModule(id, module);
}

template <class T> std::vector<Ref<T>> IInventoryManager::GetModules() const {
    std::vector<Ref<T>> found;
    for (const Ref<IInventoryModule>& module : Modules())
        if (Ref<T> match = module.As<T>()) found.push_back(std::move(match));
    return found;
}

template <class T> bool IInventoryManager::TryGetModule(Ref<T>& module) const {
    module = nullptr;
    for (const Ref<IInventoryModule>& candidate : Modules())
        if ((module = candidate.As<T>())) return true;
    return false;
}

template <class T> bool IInventoryManager::TryGetModule(const Ref<IInventoryModuleID>& id, Ref<T>& module) const {
    module = nullptr;
    for (const Ref<IInventoryModule>& candidate : Modules())
        if (candidate && candidate->ModuleID() == id && (module = candidate.As<T>())) return true;
    return false;
}

template <class T>
std::vector<Ref<T>> IInventoryManager::GetItemDefinitions(const std::type_identity_t<ItemFilter<T>>& filter) const {
    std::vector<Ref<T>> found;
    for (const Ref<IItemDefinition>& definition : GetAllItemDefinitions())
        if (Ref<T> match = definition.As<T>(); match && (!filter || filter(match))) found.push_back(std::move(match));
    return found;
}

} // namespace Qorv
