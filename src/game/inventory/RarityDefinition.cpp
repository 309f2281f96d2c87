/*
 * Registers the rarity, which adds nothing to its base, for use in assets.
 */
#include "game/inventory/RarityDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(RarityDefinition);

} // namespace Entities
