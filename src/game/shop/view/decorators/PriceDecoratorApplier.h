/*
 * Adds only the drawing step: the typed base checks the context's class and then calls the private
 * override here with a context that is never null.
 */
#pragma once
// Shows the store's price of a mark's product.

#include "game/shop/offers/decorators/PriceDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Qorv {
class ProductPriceDisplay;
}

namespace Entities {

class PriceDecoratorApplier : public AOfferDecoratorWithContextApplier<PriceDecoratorContext> {
public:
    static void Describe(TypeBuilder<PriceDecoratorApplier>& type);

private:
    void ApplyContext(PriceDecoratorContext& context) override;

    Ref<ProductPriceDisplay> ProductPriceDisplay_;
};

} // namespace Entities
