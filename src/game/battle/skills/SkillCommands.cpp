// The debug command that puts skills into the bar, to see them without opening packs.

#include "engine/app/DebugCommands.h"
#include "framework/inventory/cards/equipped/EquippedCardSlotDefinition.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "game/battle/skills/CardDefinitions.h"

#include <sstream>

namespace Entities {
namespace {

// Adds a card of level 1, then looks through the owned items for the one to equip, matching by
// definition. The slot gets an item that the inventory holds, not the instance passed to it.
void EquipSkill(const std::string& name, int slotNumber) {
    const auto definition = Assets::Load<EquippedCardDefinition>("inventory/items/skills/" + name);
    const auto slot = Assets::Load<EquippedCardSlotDefinition>(Format("inventory/slots/skills/skill-{0}", slotNumber));
    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    skills->AddItem(definition->GenerateItemInstance(definition->ItemRarity(), /*level=*/1));
    for (const auto& owned : skills->GetAllItems())
        if (owned->Definition() == definition)
            skills->EquipController()->TrySetEquippedItem(slot, owned, DirtyFlag::OnEndOfFrame);
}

// The position in the list decides the slot: "frost,mend" puts frost into skill-1 and mend into
// skill-2. An empty list equips nothing. Names are used as they are, so a space after a comma
// would become part of the asset's path.
void EquipSkills(const std::string& names) {
    std::istringstream list(names);
    int slotNumber = 0;
    for (std::string name; std::getline(list, name, ',');)
        EquipSkill(name, ++slotNumber);
}

} // namespace

DEBUG_COMMAND("skills:NAMES", "own and equip up to three skills, such as war-cry,frost,mend", EquipSkills);

} // namespace Entities
