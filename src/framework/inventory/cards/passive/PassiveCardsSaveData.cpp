/*
 * Registers the save types of the passive cards.
 */
#include "framework/inventory/cards/passive/PassiveCardsSaveData.h"

namespace Qorv {

REGISTER_TYPE_AS("PassiveCardStkItD", PassiveCardStackItemsData);
REGISTER_TYPE_AS("PsvCardsSD", PassiveCardsSaveData);
REGISTER_TYPE(PassiveCardsInventorySaveVariable);

void PassiveCardStackItemsData::Describe(TypeBuilder<PassiveCardStackItemsData>& type) {
    type.Base<InventoryStackItemsData>();
    // The two literals join into a single .NET generic type name, so brackets, commas and spaces
    // all have to stay exact.
    type.Was("Entities.Inventory.Core.InventoryStackItemsData`1"
             "[[Entities.Inventory.Core.PassiveCards.PassiveCardItemInstance, Entities.Inventory.Core]]");
}

} // namespace Qorv
