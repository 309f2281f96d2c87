#pragma once
// The merge window for the hero's equipment and its materials.

#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "game/heroequip/merging/ItemMergeWindowController.h"

namespace Entities {

class HeroEquipMergeWindowController
    : public ItemMergeWindowController<IHeroEquipItemsModule, HeroEquipMaterialModule, IBaseHeroEquipItemInstance,
                                       HeroEquipMaterialItemInstance> {};

} // namespace Entities
