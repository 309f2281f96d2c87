#pragma once
// The base of the three card modules. It knows all cards of its kind, counts the copies that the player has received,
// and has its subclass announce a card when that joins and whenever its count changes. A new card does both.

#include "framework/inventory/items/AInventoryItemsModule.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {

template <class TSaveData, class TCard, class TDefinition, class TService>
class ACardsModule : public AInventoryItemsModule<TSaveData, TCard, TService>,
                     public virtual IItemDefinitionsProviderOf<TDefinition> {
    using Base = AInventoryItemsModule<TSaveData, TCard, TService>;

public:
    using Card = TCard;

    static void Describe(TypeBuilder<ACardsModule>& type) {
        type.template Base<Base>();
        type.Field("ReceivedCardCounterVariable", &ACardsModule::ReceivedCardCounterVariable_).Required();
        type.Field("AllItemDefinitions", &ACardsModule::AllItemDefinitions_);
    }

    std::vector<Ref<TDefinition>> AllItemDefinitions() const override { return AllItemDefinitions_; }

    int ReceivedCards() const { return ReceivedCardCounterVariable_->GetValue(); }
    void ReceivedCards(int count) { ReceivedCardCounterVariable_->SetValue(count, DirtyFlag::OnEndOfFrame); }

    void ResetInventory(DirtyFlag flag) override {
        this->SaveData()->OnItemStackChangeEvent().RemoveListener(Bind<&ACardsModule::HandleStackChanged>(this));
        Base::ResetInventory(flag);
        ListenToStacks();
    }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override {
        Base::PopulateDependencies(dependencies);
        dependencies.Add<ModifierManager>();
    }

    void Initialize() override {
        this->ItemAddedEvent().AddListener(Bind<&ACardsModule::HandleCardAdded>(this));
        this->ItemRemovedEvent().AddListener(Bind<&ACardsModule::HandleCardRemoved>(this));
        ListenToStacks();
    }

    virtual void HandleCardAdded(const Ref<TCard>& card) { AnnounceCard(card, 0); }
    virtual void HandleCardRemoved(const Ref<TCard>& card) {}
    // The change is negative for copies that were spent or removed.
    virtual void CountCopies(int change) { ReceivedCards(ReceivedCards() + change); }
    // Triggers the event of this kind of card on the bus.
    virtual void AnnounceCard(const Ref<TCard>& card, int change) = 0;

private:
    void ListenToStacks() {
        this->SaveData()->OnItemStackChangeEvent().AddListener(Bind<&ACardsModule::HandleStackChanged>(this));
    }

    void HandleStackChanged(const Ref<TCard>& card, int change) {
        CountCopies(change);
        AnnounceCard(card, change);
    }

    Ref<PersistentIntVariable> ReceivedCardCounterVariable_;
    std::vector<Ref<TDefinition>> AllItemDefinitions_;
};

} // namespace Qorv
