/*
 * Announces a card through a global event that carries the card but not the change.
 */
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"

namespace Qorv {

REGISTER_TYPE(EquippedCardsInventoryItemsModule);

void EquippedCardsInventoryItemsModule::AnnounceCard(const Ref<Card>& card, int) {
    AGame::GlobalEventAggregator()->Trigger(EventEquippedCardAcquired{.EquippedCard = card});
}

} // namespace Qorv
