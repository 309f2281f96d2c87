/*
 * Holds the colour and sprite presets that abilities of one type share, and a provider that
 * singles out one of these types as the passive one. Views read the presets by const reference and
 * apply them to their own switchers.
 */
#pragma once
// A family of abilities, which gives them their colour and their mark.

#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/data/definitions/SavedDefinition.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Entities {

class AbilityTypeDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<AbilityTypeDefinition>& type);

    static Ref<AbilityTypeDefinition> Passive();

    const ColorVisualPreset& Colors() const { return Colors_; }
    const SpriteVisualPreset& Sprites() const { return Sprites_; }

private:
    ColorVisualPreset Colors_;
    SpriteVisualPreset Sprites_;
};

class AbilityTypeDefinitionsProvider
    : public ADefinitionsProvider<AbilityTypeDefinition, AbilityTypeDefinitionsProvider> {
public:
    static void Describe(TypeBuilder<AbilityTypeDefinitionsProvider>& type);

    // Goes through the provider's instance without a check, so the provider has to be there before
    // the first call.
    static Ref<AbilityTypeDefinition> PassiveAbility() { return Instance()->PassiveAbility_; }

private:
    Ref<AbilityTypeDefinition> PassiveAbility_;
};

} // namespace Entities
