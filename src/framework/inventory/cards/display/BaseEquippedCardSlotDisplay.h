#pragma once
// Shows the card in one slot for equipped cards, from the moment that it joins the view tree.

#include "framework/inventory/cards/equipped/EquippedCardSlotDefinition.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"

namespace Qorv {

class BaseEquippedCardSlotDisplay : public ALinkedItemSlotDisplay<AItemMasterDisplay> {
public:
    static void Describe(TypeBuilder<BaseEquippedCardSlotDisplay>& type);

    const Ref<EquippedCardSlotDefinition>& SlotDefinition() const { return EquippedCardSlotDefinition_; }
    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;

private:
    Ref<EquippedCardSlotDefinition> EquippedCardSlotDefinition_;
};

} // namespace Qorv
