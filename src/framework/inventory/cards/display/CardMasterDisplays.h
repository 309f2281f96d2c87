#pragma once
// The master displays that each accept one kind of card.

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/cards/power/PowerCardItemInstance.h"
#include "framework/inventory/displays/ItemMasterDisplay.h"

namespace Qorv {

class EquippedCardItemMasterDisplay : public ItemMasterDisplay<EquippedCardItemInstance> {};
class PassiveCardItemMasterDisplay : public ItemMasterDisplay<PassiveCardItemInstance> {};
class PowerCardItemMasterDisplay : public ItemMasterDisplay<PowerCardItemInstance> {};

} // namespace Qorv
