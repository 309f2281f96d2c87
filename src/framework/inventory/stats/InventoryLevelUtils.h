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

} // namespace InventoryLevelUtils
} // namespace Qorv
