/*
 * Prepares the item window on opening: the item's strength goes into the description first, and
 * then the item goes to the displays that the asset lists.
 */
#include "game/inventory/ItemInfoWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/InventoryLevelUtils.h"

namespace Entities {

REGISTER_TYPE(ItemInfoWindowController);

void ItemInfoWindowController::Describe(TypeBuilder<ItemInfoWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("ItemDisplays", &ItemInfoWindowController::ItemDisplays_);
    type.Field("ModifiedValueDefinitions", &ItemInfoWindowController::ModifiedValueDefinitions_);
}

void ItemInfoWindowController::PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) {
    WindowController::PrepareToOpenWindow(context);
    // Keep this ahead of the loop, since a display that reads the description while it shows the
    // item would otherwise find it without this item's strength.
    InventoryLevelUtils::WriteStrengthIntoDescription(ModifiedValueDefinitions_, context->ItemInstance());
    for (const Ref<AItemMasterDisplay>& display : ItemDisplays_)
        display->DisplayItemInstance(context->ItemInstance());
}

} // namespace Entities
