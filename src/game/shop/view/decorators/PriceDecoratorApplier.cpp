/*
 * Passes the product of a price mark on to a price display, which does the lookup and the drawing.
 * Without a display the mark is accepted and nothing is drawn.
 */
#include "game/shop/view/decorators/PriceDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/view/ProductPriceDisplay.h"

namespace Entities {

REGISTER_TYPE(PriceDecoratorApplier);

void PriceDecoratorApplier::Describe(TypeBuilder<PriceDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("ProductPriceDisplay", &PriceDecoratorApplier::ProductPriceDisplay_);
}

void PriceDecoratorApplier::ApplyContext(PriceDecoratorContext& context) {
    if (ProductPriceDisplay_) ProductPriceDisplay_->SetProduct(context.Product);
}

} // namespace Entities
