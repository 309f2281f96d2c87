/*
 * Finds the leading hero by going from the services to the hero's equipment set, from there to the
 * item in her slot, and from the item to its unit. A step that finds nothing ends in null.
 */
#include "game/battle/hero/EquippedHero.h"

#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "game/battle/hero/HeroItemInstance.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/inventory/EquipmentGlobalData.h"
#include "game/inventory/InventoryManager.h"

namespace Entities {
namespace {

Ref<IItemInstance> ItemInHeroSlot(const IInventoryEquipmentSetsModule& sets) {
    const auto equipment = EquipmentGlobalData::Instance();
    Ref<IEquipController> controller;
    Ref<IItemInstance> item;
    if (sets.TryGetEquipmentSetController(equipment->HeroEquipDefinition(), controller))
        controller->TryGetEquippedItem(equipment->HeroSlotDefinition(), item);
    return item;
}

} // namespace

Ref<HeroUnitDefinition> EquippedHero() {
    Ref<InventoryManager> inventory;
    Ref<IInventoryEquipmentSetsModule> sets;
    if (!AGame::TryGetServices(inventory, sets) || !inventory->HeroEquipUnlocked()) return nullptr;
    // An item of another class in the slot fails this cast and counts as no hero, even if its
    // definition is a hero's.
    const auto hero = ItemInHeroSlot(*sets).As<HeroItemInstance>();
    return hero ? hero->UnitDefinition() : nullptr;
}

} // namespace Entities
