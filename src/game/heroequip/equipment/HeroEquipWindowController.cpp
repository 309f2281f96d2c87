/*
 * Registers the equipment window's controller with the engine's reflection.
 */
#include "game/heroequip/equipment/HeroEquipWindowController.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(HeroEquipWindowController);

} // namespace Entities
