/*
 * Registers the price mark and its context with the reflection system, and saves the context's
 * product under the name "price".
 */
#include "game/shop/offers/decorators/PriceDecorator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(PriceDecoratorContext);
REGISTER_SUBTYPE(PriceDecorator, AOfferDecoratorDefinition);

void PriceDecoratorContext::Describe(TypeBuilder<PriceDecoratorContext>& type) {
    type.Base<ADecoratorContext>();
    type.Field("Product", &PriceDecoratorContext::Product).Saved("price");
}

} // namespace Entities
