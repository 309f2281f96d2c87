/*
 * Registers the three card displays, whose behaviour comes entirely from the template they derive
 * from.
 */
#include "framework/inventory/cards/display/CardMasterDisplays.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(EquippedCardItemMasterDisplay);
REGISTER_TYPE(PassiveCardItemMasterDisplay);
REGISTER_TYPE(PowerCardItemMasterDisplay);

} // namespace Qorv
