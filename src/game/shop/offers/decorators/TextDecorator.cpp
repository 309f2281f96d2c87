/*
 * Registers the text mark and its context for reflection, describing the context's one field
 * without marking it as saved.
 */
#include "game/shop/offers/decorators/TextDecorator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(TextDecoratorContext);
REGISTER_SUBTYPE(TextDecorator, AOfferDecoratorDefinition);

void TextDecoratorContext::Describe(TypeBuilder<TextDecoratorContext>& type) {
    type.Base<ADecoratorContext>();
    type.Field("Text", &TextDecoratorContext::Text);
}

} // namespace Entities
