/*
 * Holds one item and follows its changes while shown. An item set while the display is hidden
 * reaches the children at once, but its change signal is heard only from the next OnShow.
 */
#include "framework/inventory/displays/AItemMasterDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/ItemMasterDisplay.h"

namespace Qorv {

REGISTER_TYPE(AItemMasterDisplay);
REGISTER_TYPE_AS("ItemMasterDisplay", ItemMasterDisplay<>);

void AItemMasterDisplay::Describe(TypeBuilder<AItemMasterDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IItemMasterDisplay>();
    type.Implements<IItemInstanceDisplay>();
    type.Field("ChildDisplays", &AItemMasterDisplay::ChildDisplays_);
}

void AItemMasterDisplay::DisplayItemInstance(const Ref<IItemInstance>& item) {
    // Must come before the assignment, as the listener sits on the old item.
    StopFollowingItem();
    item_ = item;
    PushItemToChildren();
    if (item_ && IsVisible()) StartFollowingItem();
}

void AItemMasterDisplay::OnShow() {
    AViewBehaviour::OnShow();
    StartFollowingItem();
}

void AItemMasterDisplay::OnHide() {
    AViewBehaviour::OnHide();
    StopFollowingItem();
}

void AItemMasterDisplay::PushItemToChildren() {
    for (const Ref<Component>& child : ChildDisplays_)
        if (const auto display = child.As<IItemInstanceDisplay>()) display->DisplayItemInstance(item_);
}

void AItemMasterDisplay::StartFollowingItem() {
    // Changes made while the display was hidden were not heard, so the data is brought up to date
    // first.
    RefreshDynamicData(item_);
    if (item_) item_->OnItemChangeSignal().AddEOFListener(Bind<&AItemMasterDisplay::OnItemChanged>(this));
}

void AItemMasterDisplay::StopFollowingItem() {
    if (item_) item_->OnItemChangeSignal().RemoveEOFListener(Bind<&AItemMasterDisplay::OnItemChanged>(this));
}

void AItemMasterDisplay::OnItemChanged(const Ref<IItemInstance>& item) {
    // The flag is read at each change, so it can be switched while the listener stays. It doesn't
    // hold back the refresh in OnShow.
    if (AutoUpdateOnItemChangeEnabled()) RefreshDynamicData(item);
}

} // namespace Qorv
