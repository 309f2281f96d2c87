/*
 * Registers the decorator types and their list, and binds the two parts of a config to short saved
 * names.
 */
#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AOfferDecoratorDefinition);
REGISTER_SUBTYPE(OfferDecoratorDefinition, AOfferDecoratorDefinition);
REGISTER_TYPE(OfferDecoratorDefinitionsTranslator);
REGISTER_TYPE(ADecoratorContext);
REGISTER_TYPE(OfferDecoratorConfig);

void OfferDecoratorConfig::Describe(TypeBuilder<OfferDecoratorConfig>& type) {
    type.Field("Decorator", &OfferDecoratorConfig::Decorator).Saved("dec");
    // Stays null for a mark that brings no data, so readers must check it.
    type.Field("Context", &OfferDecoratorConfig::Context).Saved("ctx");
}

} // namespace Entities
