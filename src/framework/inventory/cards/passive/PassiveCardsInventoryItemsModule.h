#pragma once
// The service that owns the passive cards. Its count of received cards only ever rises.

#include "framework/inventory/cards/ALeveledCardsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsSaveData.h"

namespace Qorv {

class PassiveCardsInventoryItemsModule
    : public ALeveledCardsModule<PassiveCardsSaveData, PassiveCardItemInstance, APassiveCardDefinition,
                                 PassiveCardsInventoryItemsModule>,
      public virtual IItemRarityDefinitionsProviderOf<BaseRarityDefinition> {
public:
    static void Describe(TypeBuilder<PassiveCardsInventoryItemsModule>& type);

    std::vector<Ref<BaseRarityDefinition>> AllTypedRarityDefinitions() const override { return AllRarityDefinitions_; }

private:
    void CountCopies(int change) override;
    void AnnounceCard(const Ref<Card>& card, int change) override;

    std::vector<Ref<BaseRarityDefinition>> AllRarityDefinitions_;
};

} // namespace Qorv
