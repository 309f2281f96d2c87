#pragma once
// What the equipment window and an item's window hand each other. The latter changes no slot: it closes with a request.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/slots/IEquipmentSlotDefinition.h"

namespace Entities {

struct ItemDetailsWindowContext {
    Ref<IItemInstance> Item;
    Ref<IItemMasterDisplay> ClickedDisplay;
    Ref<IEquipmentSetDefinition> EquipmentSetDefinition;
};

struct EquipItemRequest {
    HeroEquipItemRef Item;
    Ref<AItemMasterDisplay> ClickedDisplay; // The item flies from there. It may be none.
};

struct UnequipItemRequest {
    HeroEquipItemRef Item;
};

} // namespace Entities
