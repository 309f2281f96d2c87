/*
 * Fills one row of an item window with a modifier's numbers and its stat's look.
 * SetModifierPreset() picks one pair of numbers from the entry and hands it to SetValues(), which
 * sets the visibility, then the two number texts, then the stat's name, colors and sprites through
 * ShowStat(). The row keeps no copy of the numbers, so a new value shows up when one of these
 * methods is called again. Widgets and formatters come in through the described fields, and each
 * is tested before use, since a row may lack it.
 */
#include "framework/inventory/stats/ItemFloatModifierDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/inventory/stats/BaseModifierDefinition.h"
#include "framework/ui/atomic/AtomicSources.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/visuals/VisualPresets.h"
#include "framework/ui/visuals/VisualSwitchers.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

#include <cmath>

namespace Qorv {
namespace {

// Percentages have been through a fraction, so 60 arrives as 60.000004, and its distance from 62 as 1.999996.
std::string PercentageText(float percentage) {
    // Four decimals are kept: 1.999996 * 1e4 is 19999.96, which rounds to 20000 and gives 2, while
    // 12.5 stays 12.5. The factor is a double, so the product isn't squeezed into a float before
    // it is rounded.
    return Format("{0:G7}%", std::round(percentage * 1e4) / 1e4);
}

} // namespace

REGISTER_TYPE(ItemFloatModifierDisplay);

void ItemFloatModifierDisplay::Describe(TypeBuilder<ItemFloatModifierDisplay>& type) {
    type.Base<AItemFloatModifierDisplay>();
    type.Field("VisibilityToggle", &ItemFloatModifierDisplay::VisibilityToggle_);
    type.Field("ModifierDescriptionText", &ItemFloatModifierDisplay::ModifierDescriptionText_);
    type.Field("CurrentValueText", &ItemFloatModifierDisplay::CurrentValueText_);
    type.Field("CurrentValueFormatter", &ItemFloatModifierDisplay::CurrentValueFormatter_);
    type.Field("LevelUpIncrementText", &ItemFloatModifierDisplay::LevelUpIncrementText_);
    type.Field("LevelUpValueFormatter", &ItemFloatModifierDisplay::LevelUpValueFormatter_);
    type.Field("GraphicColors", &ItemFloatModifierDisplay::GraphicColors_);
    type.Field("ImageSprites", &ItemFloatModifierDisplay::ImageSprites_);
}

void ItemFloatModifierDisplay::SetModifierPreset(const ModifierValueEntry& entry) {
    // Both numbers come from the same pair, so the increase is never worked out between a
    // percentage and a flat value.
    if (entry.HasPercentage())
        SetValues(entry.ModifierDefinition(), entry.CurrentPercentageValue, entry.LevelUpPercentageValue);
    else
        SetValues(entry.ModifierDefinition(), entry.CurrentFlatValue, entry.LevelUpFlatValue);
}

void ItemFloatModifierDisplay::SetValues(const Ref<BaseModifierDefinition>& definition, float current, float next) {
    // This comes before the return, so that a call with a null definition hides the row. With a
    // definition and a value of 0 the row is hidden too, but its texts are still written.
    SetVisible(definition && current > 0);
    if (!definition) return;

    // A stat that has no formatter, or whose formatter is null, leaves the choice to CurrentText()
    // and IncrementText().
    const auto formatted = definition.As<IHasNumberFormatter>();
    const Ref<INumberFormatter> statFormatter = formatted ? formatted->NumberFormatter() : nullptr;
    if (CurrentValueText_) CurrentValueText_->Content(CurrentText(statFormatter, current));
    if (LevelUpIncrementText_) LevelUpIncrementText_->Content(IncrementText(statFormatter, current, next));
    ShowStat(definition);
}

void ItemFloatModifierDisplay::SetVisible(bool visible) {
    if (VisibilityToggle_) VisibilityToggle_->State(visible);
}

std::string ItemFloatModifierDisplay::CurrentText(const Ref<INumberFormatter>& statFormatter, float current) const {
    if (statFormatter) return statFormatter->FormatValue(current);
    return CurrentValueFormatter_ ? CurrentValueFormatter_->FormatValue(current) : PercentageText(current);
}

std::string ItemFloatModifierDisplay::IncrementText(const Ref<INumberFormatter>& statFormatter, float current,
                                                    float next) const {
    // From 50 to 55, the stat's formatter gets 5, while the row's formatter on the next line gets
    // 55. Without either, the text is "5%".
    if (statFormatter) return statFormatter->FormatValue(next - current);
    return LevelUpValueFormatter_ ? LevelUpValueFormatter_->FormatValue(next) : PercentageText(next - current);
}

void ItemFloatModifierDisplay::ShowStat(const Ref<BaseModifierDefinition>& definition) {
    const auto described = definition.As<IDescriptionTextSource>();
    // For a stat that is no IDescriptionTextSource the text stays as it is.
    if (described && ModifierDescriptionText_) ModifierDescriptionText_->Content(described->Description());
    if (GraphicColors_) GraphicColors_->TryApplyPreset(definition->Colors());
    if (ImageSprites_) ImageSprites_->TryApplyPreset(definition->Sprites());
}

} // namespace Qorv
