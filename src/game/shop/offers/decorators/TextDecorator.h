#pragma once
// The mark that writes a few signs on an offer, such as "+20%". They are not translated.

#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Entities {

struct TextDecoratorContext : ADecoratorContext {
    static void Describe(TypeBuilder<TextDecoratorContext>& type);

    std::string Text;
};

class TextDecorator : public OfferDecoratorWithContext<TextDecoratorContext> {};

} // namespace Entities
