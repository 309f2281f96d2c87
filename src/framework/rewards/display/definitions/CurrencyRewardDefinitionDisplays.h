#pragma once
// The displays of currency definitions, and a preset that takes only some currencies.

#include "framework/rewards/currency/CurrencyFilterMode.h"
#include "framework/rewards/display/definitions/RandomRewardDefinitionDisplays.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayPreset.h"

namespace Qorv {

class ACurrencyRewardDefinition;
class CurrencyDisplay;

class CurrencyRewardDefinitionDisplay : public RandomRewardDefinitionDisplay {
public:
    static void Describe(TypeBuilder<CurrencyRewardDefinitionDisplay>& type);

    bool CanDisplay(const Ref<IRewardDefinition>& definition) const override;

protected:
    void DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) override;
    virtual void DisplayRewardDefinition(const ACurrencyRewardDefinition& definition, float totalWeight);

private:
    template <class T> bool TryShowAmountAs(const ACurrencyRewardDefinition& definition) const;

    // Both get a single amount, which for a range is its minimum without the factor. The second is optional.
    Ref<CurrencyDisplay> CurrencyDisplay_;
    Ref<CurrencyDisplay> CurrencyValueDisplay_;
    DoubleMinMaxDisplay RandomAmountDisplay_;
};

// For a definition that draws one of several currencies. It shows only the chance; the rest is its template's look.
class RandomMultiCurrencyRewDefDisplay : public RandomAmountRewardDefinitionDisplay {
public:
    bool CanDisplay(const Ref<IRewardDefinition>& definition) const override;
};

class CurrencyRewardDefinitionDisplayPreset : public RewardDefinitionDisplayPreset {
public:
    static void Describe(TypeBuilder<CurrencyRewardDefinitionDisplayPreset>& type);

    // A definition that isn't of one currency counts as not listed.
    bool CanDisplayRewardDefinition(const Ref<IRewardDefinition>& definition) const override;

private:
    CurrencyFilterMode FilterMode_ = CurrencyFilterMode::NoFilter;
    std::vector<CurrencyRef> Currencies_;
};

} // namespace Qorv
