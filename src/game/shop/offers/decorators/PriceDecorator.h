#pragma once
// The mark that shows the store's price of another product beside the offer's own.

#include "framework/purchasing/ProductID.h"
#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Entities {

struct PriceDecoratorContext : ADecoratorContext {
    static void Describe(TypeBuilder<PriceDecoratorContext>& type);

    ProductID Product;
};

class PriceDecorator : public OfferDecoratorWithContext<PriceDecoratorContext> {};

} // namespace Entities
