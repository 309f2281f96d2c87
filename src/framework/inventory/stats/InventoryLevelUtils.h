#pragma once
// Works out the numbers that item windows show of an item's modifiers.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/stats/ModifierValueEntry.h"

namespace Qorv {

class AModifiedValueDefinitions;

namespace InventoryLevelUtils {

// One entry for each float stat of the asset, in its order; multipliers don't show in them. The list is empty without
// an asset, and for an item that is no ILeveledModifierProvider.
std::vector<ModifierValueEntry> GetModifierValuesForItem(const Ref<AModifiedValueDefinitions>& definitions,
                                                         const Ref<IItemInstance>& item);

// Fills the gap "STAT" in the description of a skill with the first flat value among its modifiers. All cards of a kind
// share that text, so a window does this right before it shows a card.
void WriteStrengthIntoDescription(const Ref<AModifiedValueDefinitions>& definitions, const Ref<IItemInstance>& item);

} // namespace InventoryLevelUtils
} // namespace Qorv
