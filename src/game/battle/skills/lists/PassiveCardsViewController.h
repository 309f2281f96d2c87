#pragma once
// The grid of the artefacts that the player owns.

#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/displays/lists/GenericInventoryItemsViewController.h"

namespace Entities {

class PassiveCardsViewController : public GenericInventoryItemsViewController<PassiveCardItemInstance> {};

} // namespace Entities
