/*
 * Sets the item of a slot in two steps: a silent item only answers Item, while ShowItem clears it
 * and updates the picture and the toggle.
 */
#include "framework/inventory/displays/AItemSlotDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("AItemSlotDisplay", AItemSlotDisplay<>);

void AItemSlotDisplay<>::Describe(TypeBuilder<AItemSlotDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("IsOccupiedToggleState", &AItemSlotDisplay::IsOccupiedToggleState_);
}

Ref<IItemInstance> AItemSlotDisplay<>::Item() const {
    if (tempItem_) return tempItem_;
    const Ref<IItemMasterDisplay> display = BaseItemMasterDisplay();
    return display ? display->Item() : nullptr;
}

void AItemSlotDisplay<>::ShowItem(Ref<IItemInstance> item) {
    // The item shown is expected to be the one entered silently. If it isn't, this is logged and
    // the new item is shown all the same.
    if (tempItem_ && tempItem_ != item)
        Debug::LogErrorFormat(this, "[AItemSlotDisplay] Possible state desynchronization");
    // From here on Item asks the display again.
    tempItem_ = nullptr;
    if (const Ref<IItemMasterDisplay> display = BaseItemMasterDisplay()) display->DisplayItemInstance(item);
    if (IsOccupiedToggleState_) IsOccupiedToggleState_->State(item != nullptr);
}

} // namespace Qorv
