#pragma once
// Shows a mark's rarity. Give the display the link type External, or it hides its rarity whenever it is shown.

#include "game/shop/offers/decorators/RarityDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Qorv {
class ItemRarityDisplay;
}

namespace Entities {

class RarityDecoratorApplier : public AOfferDecoratorWithContextApplier<RarityDecoratorContext> {
public:
    static void Describe(TypeBuilder<RarityDecoratorApplier>& type);

private:
    void ApplyContext(RarityDecoratorContext& context) override;

    Ref<ItemRarityDisplay> RarityDisplay_;
};

} // namespace Entities
