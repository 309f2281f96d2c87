#pragma once
// A card module that hands the modifiers of every owned card to the ModifierManager, whether it sits in a slot or not.
// A change of one card is passed on with that card as the provider, so that only its modifiers are replaced.

#include "framework/inventory/cards/ACardsModule.h"

namespace Qorv {

template <class TSaveData, class TCard, class TDefinition, class TService>
class ALeveledCardsModule : public ACardsModule<TSaveData, TCard, TDefinition, TService>,
                            public virtual IModifierProvider {
    using Base = ACardsModule<TSaveData, TCard, TDefinition, TService>;
    using Self = ALeveledCardsModule;

public:
    ModifierList GetCurrentModifiers() override {
        ModifierList modifiers;
        for (const Ref<TCard>& card : this->GetAllItems())
            std::ranges::move(card->GetCurrentModifiers(), std::back_inserter(modifiers));
        return modifiers;
    }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }

    void ResetInventory(DirtyFlag flag) override {
        const std::vector<Ref<TCard>> cards = this->GetAllItems();
        Base::ResetInventory(flag);
        for (const Ref<TCard>& card : cards)
            Withdraw(card);
        Relay(*this);
    }

protected:
    void Initialize() override {
        Base::Initialize();
        for (const Ref<TCard>& card : this->GetAllItems())
            Offer(card);
        AGame::Service<ModifierManager>()->AddProvider(this);
    }

    void OnDestroy() override {
        if (const auto manager = AGame::Service<ModifierManager>()) manager->RemoveProvider(this);
        for (const Ref<TCard>& card : this->GetAllItems())
            Withdraw(card);
        Base::OnDestroy();
    }

    void HandleCardAdded(const Ref<TCard>& card) override {
        Offer(card);
        Base::HandleCardAdded(card);
    }

    void HandleCardRemoved(const Ref<TCard>& card) override {
        Withdraw(card);
        // RemoveAllItems reports its cards while they are still listed, so the manager has to ask again afterwards.
        if (this->HasItem(card)) this->InventoryChangedSignal().AddOnce(Bind<&Self::RefreshManager>(this));
    }

private:
    void Offer(const Ref<TCard>& card) {
        card->ModifiersUpdatedSignal().AddListener(Bind<&Self::Relay>(this));
        Relay(*this);
    }

    // The receivers' records name the card, so announcing the module would leave them in place.
    void Withdraw(const Ref<TCard>& card) {
        card->ModifiersUpdatedSignal().RemoveListener(Bind<&Self::Relay>(this));
        if (const auto manager = AGame::Service<ModifierManager>()) manager->WithdrawModifiersOf(card);
    }

    void Relay(IModifierProvider& provider) { modifiersUpdatedSignal_.Dispatch(provider); }

    void RefreshManager() {
        if (const auto manager = AGame::Service<ModifierManager>()) manager->RefreshCurrentModifiers();
    }

    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

} // namespace Qorv
