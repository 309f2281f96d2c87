#pragma once
// The asset of one slot for equipped cards.

#include "framework/inventory/cards/ACardSlotDefinition.h"
#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"

namespace Qorv {

class EquippedCardSlotDefinition : public ACardSlotDefinition<IEquippedCardItemInstance> {};

} // namespace Qorv
