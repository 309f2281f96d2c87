/*
 * Puts the shop's panel under a screen's own root and sends it back. The panel is looked up when
 * none is held and then kept, even after a release, so later calls work on the same one.
 */
#include "game/shop/screen/ShopPanelAssigner.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shop/screen/ShopPanelController.h"

namespace Entities {

void ShopPanelAssigner::Describe(TypeBuilder<ShopPanelAssigner>& type) {
    type.Field("ShopPanelRoot", &ShopPanelAssigner::ShopPanelRoot_).Required();
}

void ShopPanelAssigner::Assign() {
    // The lookup waits until now because the panel may register after this object is made; if
    // there is still none, the next call looks again.
    if (const auto views = AGame::Service<ViewExtensions>(); views && !panel_) panel_ = views->ShopPanelController();
    if (panel_) panel_->AssignTo(*ShopPanelRoot_);
}

void ShopPanelAssigner::Release() {
    if (panel_) panel_->Release();
}

} // namespace Entities
