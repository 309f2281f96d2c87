#pragma once
// The shop's screen. It takes the panel in, and scrolls it as the AShopOpenContext among its parameters asks.

#include "game/common/screens/ScreenController.h"
#include "game/shop/screen/ShopPanelAssigner.h"

namespace Entities {

class ShopScreenController : public ScreenController {
public:
    static void Describe(TypeBuilder<ShopScreenController>& type);

    void PrepareScreen(std::span<const Any> paramList) override;

private:
    ShopPanelAssigner ShopPanelAssigner_;
};

} // namespace Entities
