#pragma once
// A rarity that only cards have. Unlike those of the hero's equipment, it has no grade and caps no level.

#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Entities {

class RarityDefinition : public BaseRarityDefinition {};

} // namespace Entities
