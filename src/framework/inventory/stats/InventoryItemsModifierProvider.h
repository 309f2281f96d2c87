#pragma once
// Offers the modifiers of all items of one module, and follows the items as they come, change and go. A change of one
// item is passed on with that item as the provider, so that a resolver replaces only its modifiers.

#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/modifiers/ModifierResolver.h"

#include <unordered_set>

namespace Qorv {

template <class TItemInstance> class InventoryItemsModifierProvider : public Object, public virtual IModifierProvider {
    static_assert(std::derived_from<TItemInstance, IItemInstance> &&
                  std::derived_from<TItemInstance, IModifierProvider>);
    using Self = InventoryItemsModifierProvider;

public:
    using Item = Ref<TItemInstance>;

    // The resolver is the one to which the caller adds this provider. Its receivers' records name the items, so
    // without it they keep the modifiers of an item that has gone.
    void Initialize(const Ref<IReadOnlyInventoryItemsModule<TItemInstance>>& module,
                    const Ref<AModifierResolver>& resolver = nullptr) {
        module_ = module;
        resolver_ = resolver;
        module_->ItemAddedEvent().AddListener(Bind<&Self::HandleItemAddedEvent>(this).Weak());
        module_->ItemRemovedEvent().AddListener(Bind<&Self::HandleItemRemovedEvent>(this).Weak());
        for (const Item& item : Items())
            RegisterToCardModifierSignal(item);
    }

    void Dispose() {
        const std::vector<Item> items = Items();
        if (module_) {
            module_->ItemAddedEvent().RemoveListener(Bind<&Self::HandleItemAddedEvent>(this));
            module_->ItemRemovedEvent().RemoveListener(Bind<&Self::HandleItemRemovedEvent>(this));
        }
        for (const Item& item : items)
            UnregisterFromCardModifierSignal(item);
        module_ = nullptr;
        for (const Item& item : items)
            WithdrawModifiersOf(item);
        modifiersUpdatedSignal_.RemoveAllListeners();
    }

    ModifierList GetCurrentModifiers() override {
        ModifierList modifiers;
        for (const Item& item : Items())
            // A module that removes all its items reports each while it still lists them.
            if (followedItems_.contains(item))
                std::ranges::copy(item->GetCurrentModifiers(), std::back_inserter(modifiers));
        return modifiers;
    }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }

private:
    std::vector<Item> Items() const { return module_ ? module_->GetAllItems() : std::vector<Item>(); }

    void HandleItemAddedEvent(const Item& item) { RegisterToCardModifierSignal(item); }
    void HandleItemRemovedEvent(const Item& item) {
        UnregisterFromCardModifierSignal(item);
        WithdrawModifiersOf(item);
    }

    void RegisterToCardModifierSignal(const Item& item) {
        followedItems_.insert(item);
        item->ModifiersUpdatedSignal().AddListener(Bind<&Self::Announce>(this).Weak());
        Announce(*this);
    }
    void UnregisterFromCardModifierSignal(const Item& item) {
        followedItems_.erase(item);
        item->ModifiersUpdatedSignal().RemoveListener(Bind<&Self::Announce>(this));
        Announce(*this);
    }
    void Announce(IModifierProvider& provider) { modifiersUpdatedSignal_.Dispatch(provider); }

    void WithdrawModifiersOf(const Item& item) {
        if (resolver_) resolver_->WithdrawModifiersOf(item);
    }

    Ref<IReadOnlyInventoryItemsModule<TItemInstance>> module_;
    WeakRef<AModifierResolver> resolver_;
    std::unordered_set<Item> followedItems_;
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Qorv
