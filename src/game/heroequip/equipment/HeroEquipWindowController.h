/*
 * Binds the generic equipment window to the modules and item types of hero equipment.
 */
#pragma once
// The game's equipment window.

#include "framework/heroequip/gear/HeroEquipItemsModule.h"
#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "game/heroequip/equipment/EquipmentWindowController.h"

namespace Entities {

// It adds no member, so its behaviour comes from the base template.
class HeroEquipWindowController
    : public EquipmentWindowController<HeroEquipItemsModule, HeroEquipMaterialModule, HeroEquipItemInstance,
                                       HeroEquipMaterialItemInstance> {};

} // namespace Entities
