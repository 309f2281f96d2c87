#pragma once
// A list with at most one stack for each definition. An item that is added or removed names a definition and an amount:
// its count goes onto the stack that is held, or comes off it. Removals by ID and of several items take whole stacks.

#include "framework/inventory/items/IItemWithStack.h"
#include "framework/inventory/items/InventoryItemsData.h"

namespace Qorv {

template <class TItemInstance>
class InventoryStackItemsData : public InventoryItemsData<TItemInstance>,
                                public virtual IItemStackInventorySupport<TItemInstance> {
    using Base = InventoryItemsData<TItemInstance>;

public:
    using Item = Ref<TItemInstance>;

    static void Describe(TypeBuilder<InventoryStackItemsData>& type) { type.template Base<Base>(); }

    // Also reports a new stack, with its whole count, but not one that leaves the list.
    StackChangeSignal<TItemInstance>& OnItemStackChangeEvent() override { return onItemStackChangeEvent_; }

    void Initialize() override;
    void Dispose() override;

    using Base::RemoveItem;
    // True only if the stack has left the list. False may well mean that its count went down.
    bool RemoveItem(Item item) override;

protected:
    bool ValidateAndAddItem(const Item& item) override;
    void Attach(const Item& item) override;
    void Detach(const Item& item) override;

private:
    void JoinDuplicateStacks();
    Item StackOf(const Ref<IItemDefinition>& definition) const;
    void ChangeCount(const Item& stack, int change);
    void HandleStackChanged(const Ref<IItemWithStack>& stack, int change);

    StackChangeSignal<TItemInstance> onItemStackChangeEvent_;
};

template <class T> void InventoryStackItemsData<T>::Initialize() {
    Base::Initialize();
    JoinDuplicateStacks();
}

// A save holds two stacks of one definition after a migration has made one item of two.
template <class T> void InventoryStackItemsData<T>::JoinDuplicateStacks() {
    auto& items = this->items_;
    for (auto index = std::ssize(items) - 1; index > 0; --index) {
        const Item later = items[index];
        const Item first = StackOf(later->BaseDefinition());
        if (first == later) continue;
        first->StackCount(first->StackCount() + later->StackCount());
        Detach(later);
        items.erase(items.begin() + index);
    }
}

template <class T> void InventoryStackItemsData<T>::Dispose() {
    onItemStackChangeEvent_.RemoveAllListeners();
    Base::Dispose();
}

template <class T> bool InventoryStackItemsData<T>::ValidateAndAddItem(const Item& item) {
    if (!item || !item->IsValid() || item->StackCount() < 0) return Base::RefuseInvalidItem();
    if (item->StackCount() == 0 && item->DeleteOnZeroStack()) {
        Debug::LogError("[Inventory] Cannot add item with stack 0 when DeleteOnZeroStack == true !");
        return false;
    }
    const int amount = item->StackCount();
    if (const Item stack = StackOf(item->BaseDefinition())) {
        ChangeCount(stack, amount);
    } else {
        this->AddItemInternal(item);
        HandleStackChanged(item, amount);
    }
    return true;
}

template <class T> bool InventoryStackItemsData<T>::RemoveItem(Item item) {
    const Ref<IItemDefinition> definition = item ? item->BaseDefinition() : nullptr;
    if (!definition) return false;
    const Item stack = StackOf(definition);
    if (!stack) {
        Debug::LogErrorFormat("Attempting to remove item ({0}) that isn't owned!", definition.AsObject()->ToString());
        return false;
    }
    const int owned = stack->StackCount();
    if (item->StackCount() > owned)
        Debug::LogErrorFormat("Attempting to remove more items ({0}) than owned ({1} (item: {2})!)", item->StackCount(),
                              owned, definition->UniqueID());

    const int amount = std::min(item->StackCount(), owned);
    const bool isUsedUp = amount == owned && stack->DeleteOnZeroStack();
    if (isUsedUp) {
        this->RemoveItemInternal(stack);
        stack->StackCount(0);
    } else {
        ChangeCount(stack, -amount);
    }
    this->SaveAndDispatchInventoryChanged();
    return isUsedUp;
}

template <class T> auto InventoryStackItemsData<T>::StackOf(const Ref<IItemDefinition>& definition) const -> Item {
    for (const Item& stack : this->items_)
        if (stack->BaseDefinition() == definition) return stack;
    return nullptr;
}

template <class T> void InventoryStackItemsData<T>::ChangeCount(const Item& stack, int change) {
    stack->StackCount(stack->StackCount() + change);
    this->NotifyItemChanged(stack);
}

template <class T> void InventoryStackItemsData<T>::Attach(const Item& item) {
    Base::Attach(item);
    item->OnItemStackChangeEvent().AddListener(Bind<&InventoryStackItemsData::HandleStackChanged>(this).Weak());
}

template <class T> void InventoryStackItemsData<T>::Detach(const Item& item) {
    Base::Detach(item);
    item->OnItemStackChangeEvent().RemoveListener(Bind<&InventoryStackItemsData::HandleStackChanged>(this));
}

template <class T> void InventoryStackItemsData<T>::HandleStackChanged(const Ref<IItemWithStack>& stack, int change) {
    Logger::Guard([&] { onItemStackChangeEvent_.Dispatch(stack.As<T>(), change); });
}

} // namespace Qorv
