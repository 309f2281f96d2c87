/*
 * Registers the two presets as data assets, each with the single field that holds its shared
 * value.
 */
#include "framework/data/values/StylePresets.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ColorStylePreset);
void ColorStylePreset::Describe(TypeBuilder<ColorStylePreset>& type) {
    type.Base<DataAsset>();
    type.Field("Color", &ColorStylePreset::Color_);
}

// Registered on its own, since ISingleStylePreset is not named to the type system as a base here.
REGISTER_TYPE(SpriteStylePreset);
void SpriteStylePreset::Describe(TypeBuilder<SpriteStylePreset>& type) {
    type.Base<DataAsset>();
    type.Field("Sprite", &SpriteStylePreset::Sprite_);
}

} // namespace Qorv
