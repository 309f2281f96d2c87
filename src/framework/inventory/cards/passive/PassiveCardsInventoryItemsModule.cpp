/*
 * Adapts how the passive card module counts copies and announces cards.
 */
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"

#include "framework/inventory/cards/CardEvents.h"

namespace Qorv {

REGISTER_TYPE(PassiveCardsInventoryItemsModule);

void PassiveCardsInventoryItemsModule::Describe(TypeBuilder<PassiveCardsInventoryItemsModule>& type) {
    type.Base<ACardsModule>();
    type.Field("AllRarityDefinitions", &PassiveCardsInventoryItemsModule::AllRarityDefinitions_);
}

// A change of 3 reaches the base count, while 0 or -2 is dropped here.
void PassiveCardsInventoryItemsModule::CountCopies(int change) {
    if (change > 0) ACardsModule::CountCopies(change);
}

// Passes the change on unfiltered, unlike the count above.
void PassiveCardsInventoryItemsModule::AnnounceCard(const Ref<Card>& card, int change) {
    AGame::GlobalEventAggregator()->Trigger(PassiveCardAddedEvent{.PassiveCard = card, .Change = change});
}

} // namespace Qorv
