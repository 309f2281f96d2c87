#pragma once
// The three faces of a module that holds items: for those who don't know the class of its items, for views that only
// show them, and for those who also change them. The typed faces exist for the module's own item class alone, not for
// that class's bases or interfaces.

#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {

template <class TItemInstance> using ItemSignal = Signal<const Ref<TItemInstance>&>;

class IInventoryItemsModule : public virtual IInventoryModule {
public:
    // Dispatched at every change of the list or of an item in it.
    virtual SignalWithEOF<>& InventoryChangedSignal() = 0;
    virtual ModuleItemSignal& ItemBaseAddedEvent() = 0;
    virtual ModuleItemSignal& ItemBaseRemovedEvent() = 0;
    virtual ModuleItemSignal& ItemBaseStateChangedEvent() = 0;

    virtual bool IsCompatible(const Ref<IItemInstance>& item) const = 0;
    // True for every compatible item, even if it is refused as not valid.
    virtual bool TryAddItem(const Ref<IItemInstance>& item) = 0;
    // A module of stacks takes away as many units as the item has, and answers true only if the stack is gone then.
    virtual bool RemoveItem(const Ref<IItemInstance>& item) = 0;
    virtual bool RemoveItem(int itemID) = 0;
    // Empties the module without a removed event.
    virtual void ResetInventory(DirtyFlag flag) = 0;

    virtual int ItemCount() const = 0;
    virtual bool HasItem(const Ref<IItemInstance>& item) const = 0;
    virtual bool HasItem(int itemID) const = 0;
    virtual bool TryGetBaseItem(int itemID, Ref<IItemInstance>& item) const = 0;
    ItemList GetItems(const ItemFilter<>& filter) const { return GetBaseItems(filter); }
    ItemList GetAllItems() const { return GetBaseItems(nullptr); }
    // Also those that are set aside until their definitions are back in the game. No other query finds them.
    virtual ItemList GetSavedItems() const = 0;

private:
    // It has a name of its own, so that the typed faces can give the two above other results.
    virtual ItemList GetBaseItems(const ItemFilter<>& filter) const = 0;
};

template <class TItemInstance> class IReadOnlyInventoryItemsModule : public virtual IInventoryModule {
public:
    virtual SignalWithEOF<>& InventoryChangedSignal() = 0;
    virtual ItemSignal<TItemInstance>& ItemAddedEvent() = 0;
    virtual ItemSignal<TItemInstance>& ItemRemovedEvent() = 0;
    virtual ItemSignal<TItemInstance>& ItemStateChangedEvent() = 0;

    // The live list, in the order of adding. Copy it before a walk that adds or removes.
    virtual const std::vector<Ref<TItemInstance>>& GetAllItems() const = 0;
};

template <class TItemInstance>
class IInventoryItemsModuleOf : public virtual IInventoryItemsModule,
                                public virtual IReadOnlyInventoryItemsModule<TItemInstance> {
public:
    using IInventoryItemsModule::InventoryChangedSignal;
    using IReadOnlyInventoryItemsModule<TItemInstance>::GetAllItems;

    virtual bool AddItem(const Ref<TItemInstance>& item) = 0;
    virtual bool TryGetItem(int itemID, Ref<TItemInstance>& item) const = 0;
    virtual std::vector<Ref<TItemInstance>> GetItems(const ItemFilter<TItemInstance>& filter) const = 0;
};

} // namespace Qorv
