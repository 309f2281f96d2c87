#pragma once
// Walks down a chain of rarities to the base grade of a tier: from "Epic +2" over "Epic +1" to "Epic".

#include "framework/inventory/rarities/IRarityOrderInventoryModule.h"

namespace Qorv::RarityGradeUtils {

// The nearest rarity of grade 0 at or below this one.
bool TryGetBaseGradeRarity(const IRarityOrderInventoryModule& module, const RarityRef& rarity,
                           RarityRef& baseGradeRarity);

// The grades that a downgrade passes through, the nearest first and the base grade last. Only an enhanced grade has
// any.
RarityList YieldDowngradeRarities(const IRarityOrderInventoryModule& module, const RarityRef& rarity);

} // namespace Qorv::RarityGradeUtils
