/*
 * Catches the click of an item button on its way up through the views and opens the configured
 * window for that item on the root.
 */
#include "game/inventory/RewardClickHandler.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {

REGISTER_TYPE(RewardClickHandler);

void RewardClickHandler::Describe(TypeBuilder<RewardClickHandler>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("WindowDefinition", &RewardClickHandler::WindowDefinition_);
}

void RewardClickHandler::HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {
    // Both the event's ID and the type of its value must fit. A click that carries something else,
    // such as a number, gives an empty item here and goes on to the base.
    const auto item = param.As<IItemInstance>();
    if (eventID != ItemButtonDisplay::ITEM_CLICKED_EVENT || !item)
        return ParentViewBehaviour::HandleGameEvent(eventID, param, stopPropagation);

    // This stands before the check of the window, so that the tap goes no further in either case.
    stopPropagation = true;
    if (!WindowDefinition_) return;
    const auto context = New<InventoryWindowContext<>>(item, /*showButtons=*/false);
    AGame::Service<WindowManager>()->OpenWindowOnRoot(WindowDefinition_, context);
}

} // namespace Entities
