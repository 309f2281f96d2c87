/*
 * Copies the text of a mark to the card as it stands, with no formatting. If no text is assigned,
 * the mark is accepted without effect.
 */
#include "game/shop/view/decorators/TextDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities {

REGISTER_TYPE(TextDecoratorApplier);

void TextDecoratorApplier::Describe(TypeBuilder<TextDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("Text", &TextDecoratorApplier::Text_);
}

void TextDecoratorApplier::ApplyContext(TextDecoratorContext& context) {
    if (Text_) Text_->Content(context.Text);
}

} // namespace Entities
