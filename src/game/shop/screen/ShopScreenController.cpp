/*
 * Prepares the shop's screen by attaching the panel first and handing it the context afterwards.
 * That order matters, because the panel measures its scrolling from the layout it has under this
 * screen.
 */
#include "game/shop/screen/ShopScreenController.h"

#include "engine/reflection/Describe.h"
#include "game/shop/screen/ShopOpenContext.h"
#include "game/shop/screen/ShopPanelController.h"

namespace Entities {

REGISTER_TYPE(ShopScreenController);

void ShopScreenController::Describe(TypeBuilder<ShopScreenController>& type) {
    type.Base<ScreenController>();
    type.Field("ShopPanelAssigner", &ShopScreenController::ShopPanelAssigner_);
}

void ShopScreenController::PrepareScreen(std::span<const Any> paramList) {
    ScreenController::PrepareScreen(paramList);
    ShopPanelAssigner_.Assign();
    // Without a panel there is nothing to scroll, and the screen is prepared all the same.
    if (const auto panel = ShopPanelAssigner_.ShopPanelController())
        panel->SetContext(GetParam<AShopOpenContext>(paramList));
}

} // namespace Entities
