/*
 * Relies on the typed base for the cast, so the override here gets a context that is already a
 * TextDecoratorContext.
 */
#pragma once
// Writes a mark's text.

#include "game/shop/offers/decorators/TextDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Engine {
class Text;
}

namespace Entities {

class TextDecoratorApplier : public AOfferDecoratorWithContextApplier<TextDecoratorContext> {
public:
    static void Describe(TypeBuilder<TextDecoratorApplier>& type);

private:
    void ApplyContext(TextDecoratorContext& context) override;

    Ref<Text> Text_;
};

} // namespace Entities
