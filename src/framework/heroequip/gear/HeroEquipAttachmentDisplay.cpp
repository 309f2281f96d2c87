/*
 * Takes the equip controller from the inventory module for hero equipment, and gives null if there
 * is no inventory manager or no such module.
 */
#include "framework/heroequip/gear/HeroEquipAttachmentDisplay.h"

#include "framework/heroequip/gear/HeroEquipItemsModule.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipAttachmentDisplay);

Ref<IEquipController> HeroEquipAttachmentDisplay::DefaultEquipController() const {
    const auto manager = AGame::Service<IInventoryManager>();
    Ref<HeroEquipItemsModule> gear;
    return manager && manager->TryGetModule(gear) ? gear->EquipController() : nullptr;
}

} // namespace Qorv
