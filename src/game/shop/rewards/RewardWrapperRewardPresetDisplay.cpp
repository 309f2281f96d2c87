/*
 * Shows the look of a preset's wrapper and, if the text is switched on, its amount. Both come from
 * the preset on each call, and neither depends on the other.
 */
#include "game/shop/rewards/RewardWrapperRewardPresetDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Entities {

REGISTER_TYPE(RewardWrapperRewardPresetDisplay);

void RewardWrapperRewardPresetDisplay::Describe(TypeBuilder<RewardWrapperRewardPresetDisplay>& type) {
    type.Base<ABaseRewardPresetDisplay>();
    type.Field("VisualSwitcher", &RewardWrapperRewardPresetDisplay::VisualSwitcher_);
    type.Field("AmountText", &RewardWrapperRewardPresetDisplay::AmountText_);
    type.Field("NumberFormatter", &RewardWrapperRewardPresetDisplay::NumberFormatter_);
}

void RewardWrapperRewardPresetDisplay::DisplayRewardInternal(RewardWrapperRewardPreset& preset) {
    // A preset may lack a definition. The look then stays as it was, but the amount is still
    // written.
    if (preset.Definition()) VisualSwitcher_.ApplyPresets(preset.Definition()->VisualBundle());
    if (!AmountText_.IsToggled()) return;
    // The formatter is optional; without it the plain number is shown.
    AmountText_.Field()->Content(NumberFormatter_ ? NumberFormatter_->FormatValue(preset.Amount())
                                                  : ToText(preset.Amount()));
}

} // namespace Entities
