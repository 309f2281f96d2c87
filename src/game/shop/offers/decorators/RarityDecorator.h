#pragma once
// The mark that names the rarity of what an offer gives.

#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Qorv {
class BaseRarityDefinition;
}

namespace Entities {

struct RarityDecoratorContext : ADecoratorContext {
    static void Describe(TypeBuilder<RarityDecoratorContext>& type);

    Ref<BaseRarityDefinition> RarityDefinition;
};

class RarityDecorator : public OfferDecoratorWithContext<RarityDecoratorContext> {};

} // namespace Entities
