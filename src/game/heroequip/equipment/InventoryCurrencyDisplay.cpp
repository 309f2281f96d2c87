/*
 * Shows a currency as a tile that can be tapped. The tile remembers the handler that it last added
 * to its button.
 */
#include "game/heroequip/equipment/InventoryCurrencyDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Entities {

REGISTER_TYPE(InventoryCurrencyDisplay);

void InventoryCurrencyDisplay::Describe(TypeBuilder<InventoryCurrencyDisplay>& type) {
    type.Base<Component>();
    type.Field("Button", &InventoryCurrencyDisplay::Button_).Required();
    type.Field("CurrencyDisplay", &InventoryCurrencyDisplay::CurrencyDisplay_).Required();
    type.Field("InfoBubbleTransform", &InventoryCurrencyDisplay::InfoBubbleTransform_);
}

Ref<Transform> InventoryCurrencyDisplay::InfoBubbleTransform() const {
    if (InfoBubbleTransform_) return InfoBubbleTransform_;
    // Without a transform set for the bubble, the tile's own serves.
    return &GetTransform();
}

void InventoryCurrencyDisplay::SetClickHandler(const Action<>& handler) {
    // The old handler is removed before the field is overwritten, since it can't be found
    // afterwards.
    if (clickHandler_) Button_->OnClick().Remove(clickHandler_);
    clickHandler_ = handler;
    Button_->OnClick().Add(clickHandler_);
}

} // namespace Entities
