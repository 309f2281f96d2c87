/*
 * Ties an optional button to the item set last. Without a button the display isn't interactable
 * and hears no clicks; with one it listens from OnShow to OnHide.
 */
#include "framework/inventory/displays/ItemButtonDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Qorv {

REGISTER_TYPE(ItemButtonDisplay);

void ItemButtonDisplay::Describe(TypeBuilder<ItemButtonDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IItemButtonDisplay>();
    type.Implements<IItemInstanceDisplay>();
    type.Field("Button", &ItemButtonDisplay::Button_);
    type.Field("IsClickedGameEventEnabled", &ItemButtonDisplay::IsClickedGameEventEnabled_);
}

bool ItemButtonDisplay::Interactable() const {
    return Button_ && Button_->Interactable();
}

void ItemButtonDisplay::Interactable(bool isInteractable) {
    if (Button_) Button_->Interactable(isInteractable);
}

void ItemButtonDisplay::OnShow() {
    AViewBehaviour::OnShow();
    // AddUnique keeps one listener even if OnShow runs twice, so a tap isn't reported twice.
    if (Button_) Button_->OnClick().AddUnique(Bind<&ItemButtonDisplay::OnClick>(this));
}

void ItemButtonDisplay::OnHide() {
    AViewBehaviour::OnHide();
    if (Button_) Button_->OnClick().Remove(Bind<&ItemButtonDisplay::OnClick>(this));
}

void ItemButtonDisplay::OnClick() {
    // A listener may refill the list, which gives this display another item before the next listener has heard.
    const Ref<IItemInstance> tapped = item_;
    // The view event goes out before the display's own, and switching it off leaves the latter in
    // place. The item may be none.
    if (IsClickedGameEventEnabled_) SendGameEvent(ITEM_CLICKED_EVENT, tapped);
    onItemClick_.Invoke(this, tapped);
}

} // namespace Qorv
