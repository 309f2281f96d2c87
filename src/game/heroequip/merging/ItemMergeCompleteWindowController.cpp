/*
 * Fills a window with the outcome of a finished merge, taken entirely from the context that it is
 * opened with. The old and the new piece go to their displays, each consumed component gets a
 * slot, and MergeGains shows what the new piece has over the old one.
 */
#include "game/heroequip/merging/ItemMergeCompleteWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/heroequip/merging/MergeGains.h"

namespace Entities {

REGISTER_TYPE(ItemMergeCompleteWindowController);

void ItemMergeCompleteWindowController::Describe(TypeBuilder<ItemMergeCompleteWindowController>& type) {
    using Self = ItemMergeCompleteWindowController;
    type.Base<AWindowController>();
    type.Field("OldItemMasterDisplays", &Self::OldItemMasterDisplays_);
    type.Field("MergeComponentDisplays", &Self::MergeComponentDisplays_);
    type.Field("NewItemMasterDisplays", &Self::NewItemMasterDisplays_);
    type.Field("AttributeUpgradeDisplays", &Self::AttributeUpgradeDisplays_);
    type.Field("AbilityName", &Self::AbilityName_);
    type.Field("NewAbilityUnlockedToggle", &Self::NewAbilityUnlockedToggle_);
}

void ItemMergeCompleteWindowController::PrepareToOpenWindow(const Ref<ItemMergeResultContext>& merge) {
    WindowController::PrepareToOpenWindow(merge);
    for (const Ref<AItemMasterDisplay>& display : OldItemMasterDisplays_)
        display->DisplayItemInstance(merge->OldItem);
    for (const Ref<AItemMasterDisplay>& display : NewItemMasterDisplays_)
        display->DisplayItemInstance(merge->NewItem);

    const int count = static_cast<int>(merge->MergeComponents.size());
    // The list is brought to the right size before the loop indexes it. If the last merge had two
    // components and this one has three, a third slot is created.
    MergeComponentDisplays_.UpdateActiveState(count, MissingItems::Create);
    for (int index = 0; index < count; ++index)
        MergeComponentDisplays_[index]->ShowItem(merge->MergeComponents[index]);

    // The two pieces must be separate objects, or both sides would show the same values.
    MergeGains::ShowAttributes(AttributeUpgradeDisplays_, merge->OldItem, merge->NewItem);
    MergeGains::ShowNewAbility(NewAbilityUnlockedToggle_, AbilityName_, *merge->NewItem);
}

} // namespace Entities
