#pragma once
// How the player sees one stat that modifiers change. A subclass that is an IDescriptionTextSource also names it, and
// one that is an IHasNumberFormatter says how its numbers are written.

#include "framework/data/definitions/SavedDefinition.h"

namespace Qorv {

class ColorVisualPreset;
class SpriteVisualPreset;

class IModifierDefinition : public virtual IUniqueDefinition {
public:
    // False for the placeholder of a definition that has left the game.
    virtual bool IsValid() const = 0;
};

class BaseModifierDefinition : public SavedDefinition, public virtual IModifierDefinition {
public:
    static void Describe(TypeBuilder<BaseModifierDefinition>& type);

    bool IsValid() const override { return SavedDefinition::IsValid(); }
    const Ref<ColorVisualPreset>& Colors() const { return Colors_; }
    const Ref<SpriteVisualPreset>& Sprites() const { return Sprites_; }

private:
    Ref<ColorVisualPreset> Colors_;
    Ref<SpriteVisualPreset> Sprites_;
};

} // namespace Qorv
