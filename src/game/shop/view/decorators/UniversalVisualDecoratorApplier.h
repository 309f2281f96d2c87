#pragma once
// Puts a mark's colours and pictures on a card. They stay there until another mark brings others.

#include "game/shop/offers/decorators/UniversalVisualDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Qorv {
class ColorVisualSwitcher;
class SpriteVisualSwitcher;
} // namespace Qorv

namespace Entities {

class UniversalVisualDecoratorApplier : public AOfferDecoratorWithContextApplier<UniversalVisualDecoratorContext> {
public:
    static void Describe(TypeBuilder<UniversalVisualDecoratorApplier>& type);

private:
    void ApplyContext(UniversalVisualDecoratorContext& context) override;

    Ref<ColorVisualSwitcher> GraphicColors_;
    Ref<SpriteVisualSwitcher> ImageSprites_;
};

} // namespace Entities
