#pragma once
// Shows the earlier price, and the saving as "50%". That text stays as it is while the store lacks either price.

#include "game/shop/offers/decorators/IAPDiscountDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Engine {
class Text;
}

namespace Qorv {
class ProductPriceDisplay;
}

namespace Entities {

class IAPDiscountDecoratorApplier : public AOfferDecoratorWithContextApplier<IAPDiscountDecoratorContext> {
public:
    static void Describe(TypeBuilder<IAPDiscountDecoratorApplier>& type);

private:
    void ApplyContext(IAPDiscountDecoratorContext& context) override;

    Ref<ProductPriceDisplay> OriginalPriceDisplay_;
    Ref<Text> DiscountText_;
};

} // namespace Entities
