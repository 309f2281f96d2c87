#pragma once
// A screen's place for the shop's panel, and its hold on that panel.

#include "engine/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Entities {

class ShopPanelController;

class ShopPanelAssigner {
public:
    static void Describe(TypeBuilder<ShopPanelAssigner>& type);

    const Ref<Entities::ShopPanelController>& ShopPanelController() const { return panel_; }
    void ShopPanelController(Ref<Entities::ShopPanelController> panel) { panel_ = std::move(panel); }

    // Moves the panel here. Unless it holds one, it takes the one that is registered, if there is any.
    void Assign();
    void Release();

private:
    Ref<RectTransform> ShopPanelRoot_;

    Ref<Entities::ShopPanelController> panel_;
};

} // namespace Entities
