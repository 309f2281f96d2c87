/*
 * Registers the row display of the currencies section with reflection.
 */
#include "game/heroequip/equipment/InventoryCurrenciesSection.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(InventoryCurrenciesRowDisplay);

} // namespace Entities
