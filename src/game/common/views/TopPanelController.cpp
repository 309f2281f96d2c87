#include "game/common/views/TopPanelController.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(TopPanelController);
REGISTER_TYPE(HexDynamicCurrencyOverlayItem);

void TopPanelController::Describe(TypeBuilder<TopPanelController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Root", &TopPanelController::Root_).Required();
}

// Not in the start hook: start-up is so quick that the first screen may have shown the panel by then.
void TopPanelController::OnCreate() {
    ParentViewBehaviour::OnCreate();
    SetVisibility(false);
}

} // namespace Entities
