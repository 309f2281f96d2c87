/*
 * Makes the rarity mark and its context known to the reflection system; the context's reference to
 * a rarity is saved as "rarity", not under its field name.
 */
#include "game/shop/offers/decorators/RarityDecorator.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Entities {

REGISTER_TYPE(RarityDecoratorContext);
REGISTER_SUBTYPE(RarityDecorator, AOfferDecoratorDefinition);

void RarityDecoratorContext::Describe(TypeBuilder<RarityDecoratorContext>& type) {
    type.Base<ADecoratorContext>();
    type.Field("RarityDefinition", &RarityDecoratorContext::RarityDefinition).Saved("rarity");
}

} // namespace Entities
