/*
 * Applies the two halves of a visual preset, colours and sprites, each through its own optional
 * switcher, so a card can take one without the other.
 */
#include "game/shop/view/decorators/UniversalVisualDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitchers.h"

namespace Entities {

REGISTER_TYPE(UniversalVisualDecoratorApplier);

void UniversalVisualDecoratorApplier::Describe(TypeBuilder<UniversalVisualDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("GraphicColors", &UniversalVisualDecoratorApplier::GraphicColors_);
    type.Field("ImageSprites", &UniversalVisualDecoratorApplier::ImageSprites_);
}

void UniversalVisualDecoratorApplier::ApplyContext(UniversalVisualDecoratorContext& context) {
    // A mark without a preset changes nothing, and the card keeps the look it had.
    if (!context.Preset) return;
    if (GraphicColors_) GraphicColors_->TryApplyPreset(context.Preset->Colors);
    if (ImageSprites_) ImageSprites_->TryApplyPreset(context.Preset->Sprites);
}

} // namespace Entities
