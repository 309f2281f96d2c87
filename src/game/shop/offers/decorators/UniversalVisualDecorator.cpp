/*
 * Registers a mark whose look is kept in an asset of its own. The context refers to a preset and
 * the preset to its colours and sprites, so several offers can share one preset and change their
 * look together.
 */
#include "game/shop/offers/decorators/UniversalVisualDecorator.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Entities {

REGISTER_TYPE(UniversalVisualDecoratorPreset);
REGISTER_TYPE(UniversalVisualDecoratorContext);
REGISTER_SUBTYPE(UniversalVisualDecorator, AOfferDecoratorDefinition);

void UniversalVisualDecoratorPreset::Describe(TypeBuilder<UniversalVisualDecoratorPreset>& type) {
    type.Base<DataAsset>();
    type.Field("Colors", &UniversalVisualDecoratorPreset::Colors).Saved();
    type.Field("Sprites", &UniversalVisualDecoratorPreset::Sprites).Saved();
}

void UniversalVisualDecoratorContext::Describe(TypeBuilder<UniversalVisualDecoratorContext>& type) {
    type.Base<ADecoratorContext>();
    type.Field("Preset", &UniversalVisualDecoratorContext::Preset).Saved();
}

} // namespace Entities
