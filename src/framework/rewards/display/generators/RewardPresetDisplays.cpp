/*
 * Fills the views that stand for a record's preset. The caller first asks the template whether it
 * can show the preset, then instantiates it and calls DisplayReward on the new view.
 */
#include "framework/rewards/display/generators/RewardPresetDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/ABaseCurrencyDisplay.h"
#include "framework/rewards/generators/CurrencyRewardPresets.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ABaseRewardPresetDisplay);
REGISTER_SUBTYPE(BundlePresetDisplay, ABaseRewardPresetDisplay);
REGISTER_TYPE(CurrencyRewardPresetDisplay);

// ARewardPresetDisplay ends here when its preset is not of class T, and leaves the view as it was.
void ABaseRewardPresetDisplay::LogInvalid(const Ref<ARewardPreset>& preset) {
    Debug::LogErrorFormat("Trying to display invalid reward preset {0}", preset);
}

void CurrencyRewardPresetDisplay::Describe(TypeBuilder<CurrencyRewardPresetDisplay>& type) {
    type.Base<ABaseRewardPresetDisplay>();
    type.Field("CurrencyDisplay", &CurrencyRewardPresetDisplay::CurrencyDisplay_).Required();
    type.Field("ValueDisplay", &CurrencyRewardPresetDisplay::ValueDisplay_);
}

bool CurrencyRewardPresetDisplay::CanDisplayReward(const Ref<ARewardPreset>& preset) const {
    // DisplayReward needs a branch for each class accepted here, since an accepted preset is not
    // offered to the views further down the list.
    return preset.Is<CurrencyRewardPreset>() || preset.Is<RangeCurrencyRewardPreset>();
}

void CurrencyRewardPresetDisplay::DisplayReward(const Ref<ARewardPreset>& preset) {
    if (const auto fixed = preset.As<CurrencyRewardPreset>()) {
        CurrencyDisplay_->CurrencyDefinition(fixed->Currency());
        ValueDisplay_.UpdateDisplay(fixed->Amount());
    } else if (const auto range = preset.As<RangeCurrencyRewardPreset>()) {
        CurrencyDisplay_->CurrencyDefinition(range->Currency());
        ValueDisplay_.UpdateDisplay(range->MinAmount(), range->MaxAmount());
    }
}

} // namespace Qorv
