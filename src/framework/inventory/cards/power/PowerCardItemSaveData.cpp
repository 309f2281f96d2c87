/*
 * Registers the classes of both save trees, three of them under a short name that a rename of the
 * class leaves alone.
 */
#include "framework/inventory/cards/power/PowerCardItemSaveData.h"

namespace Qorv {

REGISTER_TYPE_AS("PCStkItD", PowerCardStackItemsData);
REGISTER_TYPE(PowerCardItemSaveData);
REGISTER_TYPE(PowerCardItemInventorySaveVariable);

REGISTER_TYPE_AS("EqpPowCardsSlD", PowerCardSlotsSaveDataNode);
REGISTER_TYPE_AS("EqPowCardsSlSR", PowerCardSlotsSaveData);
REGISTER_TYPE(PowerCardsEquipDataVariable);

} // namespace Qorv
