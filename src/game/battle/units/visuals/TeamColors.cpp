/*
 * Hands the presets of one definition to the switchers of an object, each kind of preset to the
 * switchers that can use it. The definition holds only data; the applier knows the renderers.
 */
#include "game/battle/units/visuals/TeamColors.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(TeamColorsDefinition);
void TeamColorsDefinition::Describe(TypeBuilder<TeamColorsDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("ColorPreset", &TeamColorsDefinition::ColorPreset);
    type.Field("SpritePreset", &TeamColorsDefinition::SpritePreset);
    type.Field("MaterialPreset", &TeamColorsDefinition::MaterialPreset);
}

REGISTER_TYPE(TeamColorsApplier);
void TeamColorsApplier::Describe(TypeBuilder<TeamColorsApplier>& type) {
    type.Base<Component>();
    type.Field("SpriteRendererColors", &TeamColorsApplier::SpriteRendererColors_);
    type.Field("ParticleSystemColors", &TeamColorsApplier::ParticleSystemColors_);
    type.Field("Sprites", &TeamColorsApplier::Sprites_);
    type.Field("Materials", &TeamColorsApplier::Materials_);
}

void TeamColorsApplier::Apply(const Ref<TeamColorsDefinition>& definition) const {
    if (!definition) return;
    // Switcher and preset are both optional. Where either is missing, that part of the look stays
    // as it was and is not reset, so a second definition with fewer presets leaves traces of the
    // first.
    const auto apply = [](const Ref<IVisualSwitcher>& switcher, const Ref<IVisualPreset>& preset) {
        if (switcher && preset) switcher->TryApplyPreset(preset);
    };
    // Sprites and particles share the one colour preset, so they cannot be given different colours
    // by a definition.
    apply(SpriteRendererColors_, definition->ColorPreset);
    apply(ParticleSystemColors_, definition->ColorPreset);
    apply(Sprites_, definition->SpritePreset);
    apply(Materials_, definition->MaterialPreset);
}

} // namespace Entities
