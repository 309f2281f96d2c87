/*
 * Holds what a modifier is worth as a percentage and as a flat amount, each for the current level
 * and for the next, and lets callers ask through HasPercentage which of the two applies.
 */
#pragma once
// What an item adds to one stat, now and at its next level. The level-up values are totals, not increases.

#include "engine/Engine.h"

namespace Qorv {

class BaseModifierDefinition;

class IModifierValueEntry {
public:
    virtual ~IModifierValueEntry() = default;
    virtual const Ref<BaseModifierDefinition>& ModifierDefinition() const = 0;
};

class ModifierValueEntry final : public virtual IModifierValueEntry {
public:
    // The second number is the flat value here, but the level-up percentage in the longer form.
    // Both level-up totals become 0.
    ModifierValueEntry(Ref<BaseModifierDefinition> definition, float currentPercentage, float currentFlat)
        : ModifierValueEntry(std::move(definition), currentPercentage, 0, currentFlat, 0) {}
    ModifierValueEntry(Ref<BaseModifierDefinition> definition, float currentPercentage, float levelUpPercentage,
                       float currentFlat, float levelUpFlat)
        : CurrentPercentageValue(currentPercentage), LevelUpPercentageValue(levelUpPercentage),
          CurrentFlatValue(currentFlat), LevelUpFlatValue(levelUpFlat), modifierDefinition_(std::move(definition)) {}

    const Ref<BaseModifierDefinition>& ModifierDefinition() const override { return modifierDefinition_; }
    // A percentage at either level is enough: 0 now and 5 at the next level counts, whatever the
    // flat values are.
    bool HasPercentage() const { return CurrentPercentageValue > 0 || LevelUpPercentageValue > 0; }

    float CurrentPercentageValue;
    float LevelUpPercentageValue;
    float CurrentFlatValue;
    float LevelUpFlatValue;

private:
    Ref<BaseModifierDefinition> modifierDefinition_;
};

} // namespace Qorv
