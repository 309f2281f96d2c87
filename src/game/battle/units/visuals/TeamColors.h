#pragma once
// The older way to give something a side's colours. New assets use VisualPresetDefinition and VisualPresetDisplay.

#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitchers.h"

namespace Entities {

struct TeamColorsDefinition : DataAsset {
    static void Describe(TypeBuilder<TeamColorsDefinition>& type);

    Ref<ColorVisualPreset> ColorPreset;
    Ref<SpriteVisualPreset> SpritePreset;
    Ref<MaterialVisualPreset> MaterialPreset;
};

class TeamColorsApplier : public Component {
public:
    static void Describe(TypeBuilder<TeamColorsApplier>& type);

    void Apply(const Ref<TeamColorsDefinition>& definition) const;

private:
    Ref<SpriteRendererColorVisualSwitcher> SpriteRendererColors_;
    Ref<ParticleSystemColorVisualSwitcher> ParticleSystemColors_;
    Ref<SpriteRendererSpriteVisualSwitcher> Sprites_;
    Ref<RendererMaterialVisualSwitcher> Materials_;
};

} // namespace Entities
