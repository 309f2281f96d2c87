/*
 * Registers the tab enum, its button and its controller with the engine's reflection.
 */
#include "game/heroequip/equipment/InventoryTabs.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_ENUM(InventoryTabType, Items, Materials, Blueprints);
REGISTER_TYPE(HeroEquipInventoryTabButton);
REGISTER_TYPE(HeroEquipInventoryTabController);

} // namespace Entities
