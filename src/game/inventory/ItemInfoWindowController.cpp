#include "game/inventory/ItemInfoWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"

namespace Entities {

REGISTER_TYPE(ItemInfoWindowController);

void ItemInfoWindowController::Describe(TypeBuilder<ItemInfoWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("ItemDisplays", &ItemInfoWindowController::ItemDisplays_);
}

void ItemInfoWindowController::PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) {
    WindowController::PrepareToOpenWindow(context);
    for (const Ref<AItemMasterDisplay>& display : ItemDisplays_)
        display->DisplayItemInstance(context->ItemInstance());
}

} // namespace Entities
