#pragma once
// The mark that shows what an offer cost before, and how much the player saves. Both follow from the store's prices.

#include "framework/purchasing/ProductID.h"
#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Entities {

struct IAPDiscountDecoratorContext : ADecoratorContext {
    static void Describe(TypeBuilder<IAPDiscountDecoratorContext>& type);

    ProductID OriginalProduct;
    ProductID CurrentProduct;
};

class IAPDiscountDecorator : public OfferDecoratorWithContext<IAPDiscountDecoratorContext> {};

} // namespace Entities
