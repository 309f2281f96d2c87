/*
 * Registers the save types and the slot asset of the equipped cards. Those with an explicit name
 * keep it even if their class is renamed.
 */
#include "framework/inventory/cards/equipped/EquippedCardsSaveData.h"

namespace Qorv {

REGISTER_TYPE_AS("EqpCardsStkItD", EquippedCardStackItemsData);
REGISTER_TYPE_AS("EqpCardsSD", EquippedCardsSaveData);
REGISTER_TYPE(EquippedCardsInventorySaveVariable);

REGISTER_TYPE(EquippedCardSlotDefinition);
REGISTER_TYPE_AS("EqpCardsSlD", EquipCardsSlotsSaveDataNode);
REGISTER_TYPE_AS("EqCardsSlSR", EquipCardsSlotsSaveData);
REGISTER_TYPE(EquippedCardsEquipDataVariable);

} // namespace Qorv
