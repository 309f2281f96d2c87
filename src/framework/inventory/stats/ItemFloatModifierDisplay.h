#pragma once
// A row with one stat's name and look, a bonus on it, and what the next level adds. All its parts are optional.
// A number is written by the stat's own formatter, else by the row's, else as a percentage.

#include "framework/inventory/stats/AItemFloatModifierDisplay.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class ABaseNumberFormatterDefinition;
class AToggleableBehaviour;
class ColorVisualSwitcher;
class INumberFormatter;
class SpriteVisualSwitcher;

class ItemFloatModifierDisplay : public AItemFloatModifierDisplay {
public:
    static void Describe(TypeBuilder<ItemFloatModifierDisplay>& type);

    // Shows the entry's percentages if it has any, and its flat values otherwise.
    void SetModifierPreset(const ModifierValueEntry& entry) override;
    // The row is hidden without a definition, and unless the current value is above 0.
    virtual void SetValues(const Ref<BaseModifierDefinition>& definition, float current, float next);
    virtual void SetVisible(bool visible);

private:
    std::string CurrentText(const Ref<INumberFormatter>& statFormatter, float current) const;
    std::string IncrementText(const Ref<INumberFormatter>& statFormatter, float current, float next) const;
    void ShowStat(const Ref<BaseModifierDefinition>& definition);

    Ref<AToggleableBehaviour> VisibilityToggle_;
    Ref<TextBlock> ModifierDescriptionText_;
    Ref<TextBlock> CurrentValueText_;
    Ref<ABaseNumberFormatterDefinition> CurrentValueFormatter_;
    Ref<TextBlock> LevelUpIncrementText_;
    Ref<ABaseNumberFormatterDefinition> LevelUpValueFormatter_; // It is given the next value, not the increase.
    Ref<ColorVisualSwitcher> GraphicColors_;
    Ref<SpriteVisualSwitcher> ImageSprites_;
};

} // namespace Qorv
