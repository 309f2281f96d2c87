/*
 * Registers the discount mark and binds the two products of its context to their saved names.
 */
#include "game/shop/offers/decorators/IAPDiscountDecorator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(IAPDiscountDecoratorContext);
REGISTER_SUBTYPE(IAPDiscountDecorator, AOfferDecoratorDefinition);

void IAPDiscountDecoratorContext::Describe(TypeBuilder<IAPDiscountDecoratorContext>& type) {
    type.Base<ADecoratorContext>();
    // Saved data finds the products by these keys, so changing one also means changing the data.
    type.Field("OriginalProduct", &IAPDiscountDecoratorContext::OriginalProduct).Saved("origProduct");
    type.Field("CurrentProduct", &IAPDiscountDecoratorContext::CurrentProduct).Saved("currentProduct");
}

} // namespace Entities
