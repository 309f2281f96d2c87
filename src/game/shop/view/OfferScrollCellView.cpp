/*
 * Passes a list entry's offer on to the cell's display.
 */
#include "game/shop/view/OfferScrollCellView.h"

#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/view/OfferController.h"

namespace Entities {

REGISTER_TYPE(OfferScrollCellView);

void OfferScrollCellView::Describe(TypeBuilder<OfferScrollCellView>& type) {
    type.Base<ScrollCellView>();
    type.Field("Display", &OfferScrollCellView::Display_).Required();
}

// Null is passed on as well, which is how ClearData empties the cell.
void OfferScrollCellView::SetData(const Ref<OfferDefinitionProvider>& offer) {
    Display_->SetDefinition(offer);
}

} // namespace Entities
