/*
 * Gives the display a slot state of its own on the first link, made from the slot asset and the
 * display's position.
 */
#include "framework/inventory/cards/display/BaseEquippedCardSlotDisplay.h"

#include "framework/inventory/cards/display/CardSlotStateData.h"

namespace Qorv {

REGISTER_TYPE(BaseEquippedCardSlotDisplay);

void BaseEquippedCardSlotDisplay::Describe(TypeBuilder<BaseEquippedCardSlotDisplay>& type) {
    type.Base<ALinkedItemSlotDisplay<AItemMasterDisplay>>();
    type.Field("EquippedCardSlotDefinition", &BaseEquippedCardSlotDisplay::EquippedCardSlotDefinition_);
}

void BaseEquippedCardSlotDisplay::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    ALinkedItemSlotDisplay::OnLinked(parentViewBehaviour);
    if (LinkedSlotState()) return; // A view is linked again whenever it gets another parent.
    // With autoUpdate on, the constructor already looks up the card module and starts to follow
    // the slot.
    LinkOwnState(New<EquippedCardSlotStateData>(EquippedCardSlotDefinition_, OwnPosition(), /*autoUpdate=*/true));
}

} // namespace Qorv
