/*
 * Shows currency definitions as an amount or a range, along with what the random base display
 * adds, and filters presets by currency. A definition arrives through the general method, which
 * passes it to the currency overload if it is of that kind and then on to the base. The amount
 * type is found by trying int and then double.
 */
#include "framework/rewards/display/definitions/CurrencyRewardDefinitionDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(CurrencyRewardDefinitionDisplay);
REGISTER_TYPE(RandomMultiCurrencyRewDefDisplay);
REGISTER_TYPE(CurrencyRewardDefinitionDisplayPreset);

void CurrencyRewardDefinitionDisplay::Describe(TypeBuilder<CurrencyRewardDefinitionDisplay>& type) {
    type.Base<RandomRewardDefinitionDisplay>();
    type.Field("CurrencyDisplay", &CurrencyRewardDefinitionDisplay::CurrencyDisplay_);
    type.Field("CurrencyValueDisplay", &CurrencyRewardDefinitionDisplay::CurrencyValueDisplay_);
    type.Field("RandomAmountDisplay", &CurrencyRewardDefinitionDisplay::RandomAmountDisplay_);
}

bool CurrencyRewardDefinitionDisplay::CanDisplay(const Ref<IRewardDefinition>& definition) const {
    return definition.Is<ACurrencyRewardDefinition>();
}

void CurrencyRewardDefinitionDisplay::DisplayRewardDefinition(const Ref<IRewardDefinition>& definition,
                                                              float totalWeight) {
    // Calls the overload that takes a currency definition; the base call below runs in either
    // case, even after a missing CurrencyDisplay was logged.
    if (const auto currency = definition.As<ACurrencyRewardDefinition>())
        DisplayRewardDefinition(*currency, totalWeight);
    RandomRewardDefinitionDisplay::DisplayRewardDefinition(definition, totalWeight);
}

void CurrencyRewardDefinitionDisplay::DisplayRewardDefinition(const ACurrencyRewardDefinition& definition, float) {
    // Without the main display neither the optional value display nor the range is updated.
    if (!CurrencyDisplay_)
        return Debug::LogErrorFormat("{0}CurrencyDisplay is null (from preset '{1}')", Log::I(this),
                                     DisplayPreset() ? DisplayPreset()->Name() : "");
    if (CurrencyValueDisplay_) CurrencyValueDisplay_->SetAmount(definition.CompareCurrencyAmount());
    CurrencyDisplay_->SetAmount(definition.CompareCurrencyAmount());
    // A definition over double fails the int try and is shown by the second. One of any other
    // amount type throws, after the single amounts have already been set.
    if (!TryShowAmountAs<int>(definition) && !TryShowAmountAs<double>(definition))
        throw ArgumentOutOfRangeException("rewardDefinition");
}

// The casts match only this exact T. A fixed value gives one number and a random one its two
// bounds; false means that nothing was updated.
template <class T>
bool CurrencyRewardDefinitionDisplay::TryShowAmountAs(const ACurrencyRewardDefinition& definition) const {
    const auto* fixed = dynamic_cast<const CurrencyRewardDefinition<T>*>(&definition);
    const auto* range = dynamic_cast<const ARandomCurrencyRewardDefinition<T>*>(&definition);
    if (fixed) RandomAmountDisplay_.UpdateDisplay(fixed->Value());
    if (range) RandomAmountDisplay_.UpdateDisplay(range->GetMin(), range->GetMax());
    return fixed || range;
}

bool RandomMultiCurrencyRewDefDisplay::CanDisplay(const Ref<IRewardDefinition>& definition) const {
    return definition.Is<RandomMultiCurrencyRewardDefinition>();
}

void CurrencyRewardDefinitionDisplayPreset::Describe(TypeBuilder<CurrencyRewardDefinitionDisplayPreset>& type) {
    type.Base<RewardDefinitionDisplayPreset>();
    type.Field("FilterMode", &CurrencyRewardDefinitionDisplayPreset::FilterMode_);
    type.Field("Currencies", &CurrencyRewardDefinitionDisplayPreset::Currencies_);
}

bool CurrencyRewardDefinitionDisplayPreset::CanDisplayRewardDefinition(const Ref<IRewardDefinition>& definition) const {
    const auto ofCurrency = definition.As<ACurrencyRewardDefinition>();
    // A definition of no single currency goes into the filter as null. The template is asked only
    // after the filter passes, and both must agree.
    return PassesFilter(ofCurrency ? ofCurrency->CurrencyDefinition() : nullptr, FilterMode_, Currencies_) &&
           RewardDefinitionDisplayPreset::CanDisplayRewardDefinition(definition);
}

} // namespace Qorv
