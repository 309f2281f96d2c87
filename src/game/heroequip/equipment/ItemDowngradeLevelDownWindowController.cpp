/*
 * Hands the piece of an opening window to its item displays and its tabs, and ends the tabs' work
 * when the window closes. The two calls are a pair: in between, the tabs listen to the piece, and
 * Terminate makes them stop.
 */
#include "game/heroequip/equipment/ItemDowngradeLevelDownWindowController.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/utils/logging/Debug.h"
#include "game/heroequip/equipment/ItemDowngradeLevelDownTabs.h"

namespace Entities {

REGISTER_TYPE(ItemDowngradeLevelDownWindowController);

void ItemDowngradeLevelDownWindowController::Describe(TypeBuilder<ItemDowngradeLevelDownWindowController>& type) {
    type.Base<AWindowController>();
    type.Field("ItemDisplays", &ItemDowngradeLevelDownWindowController::ItemDisplays_);
    type.Field("SubViews", &ItemDowngradeLevelDownWindowController::SubViews_);
}

void ItemDowngradeLevelDownWindowController::PrepareToOpenWindow(const HeroEquipItemRef& item) {
    for (const Ref<AItemMasterDisplay>& display : ItemDisplays_) {
        if (display)
            display->DisplayItemInstance(item);
        else
            Debug::LogError("An ItemDisplay is null", this);
    }
    ForEachTab([&](AItemDowngradeLevelDownTab& tab) { tab.Initialize(item); });
}

void ItemDowngradeLevelDownWindowController::OnWindowClosed(bool onPreload) {
    ForEachTab([](AItemDowngradeLevelDownTab& tab) { tab.Terminate(); });
}

// An empty entry is logged and skipped, so that the tabs after it still get their step. For
// Terminate this matters most, since a tab left out would go on listening to the piece.
void ItemDowngradeLevelDownWindowController::ForEachTab(FunctionRef<void(AItemDowngradeLevelDownTab&)> step) const {
    for (const Ref<AItemDowngradeLevelDownTab>& tab : SubViews_) {
        if (tab)
            step(*tab);
        else
            Debug::LogError("A SubView is null", this);
    }
}

} // namespace Entities
