#pragma once
// The mark that gives an offer's card other colours and pictures.

#include "game/shop/offers/decorators/OfferDecoratorConfig.h"

namespace Qorv {
class ColorVisualPreset;
class SpriteVisualPreset;
} // namespace Qorv

namespace Entities {

struct UniversalVisualDecoratorPreset : DataAsset {
    static void Describe(TypeBuilder<UniversalVisualDecoratorPreset>& type);

    // Either may be none.
    Ref<ColorVisualPreset> Colors;
    Ref<SpriteVisualPreset> Sprites;
};

struct UniversalVisualDecoratorContext : ADecoratorContext {
    static void Describe(TypeBuilder<UniversalVisualDecoratorContext>& type);

    Ref<UniversalVisualDecoratorPreset> Preset;
};

class UniversalVisualDecorator : public OfferDecoratorWithContext<UniversalVisualDecoratorContext> {};

} // namespace Entities
