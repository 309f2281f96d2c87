/*
 * Makes currency rewards from a fixed amount or a random range, and multiplies those already made.
 * The base preset picks the int or double kind of reward by the currency's definition, asks the
 * subclass for the next amount and lets the modifier change the finished reward. The kind of
 * currency isn't stored but asked for at each use.
 */
#include "framework/rewards/generators/CurrencyRewardPresets.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Qorv {

REGISTER_TYPE(ACurrencyRewardPreset);
REGISTER_TYPE_AS("CrcRewPres", CurrencyRewardPreset);
REGISTER_TYPE_AS("RngCrcRewPres", RangeCurrencyRewardPreset);
REGISTER_TYPE(CurrencyRewardMultiplierModifier);

void ACurrencyRewardPreset::Describe(TypeBuilder<ACurrencyRewardPreset>& type) {
    type.Base<AModifiedRewardPreset>();
    type.Field("Currency", &ACurrencyRewardPreset::Currency_).Saved("Crc");
}

bool ACurrencyRewardPreset::IsIntAmount() const {
    return Currency_.Is<ACurrencyDefinition<int>>();
}

bool ACurrencyRewardPreset::TryGenerateReward(Simplify, const GeneratorContext& context,
                                              Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    // Tested before the kind of currency is asked for. The failure makes a bundle skip this
    // record.
    if (!Currency_) return false;
    // A fixed amount of 12.7 becomes 12 here. A range has already rounded its draw, so there the
    // cut changes nothing.
    if (IsIntAmount())
        reward = New<CurrencyIntRewardInstance>(Currency_, Numbers::TruncateToInt(NextAmount()));
    else
        reward = New<CurrencyDoubleRewardInstance>(Currency_, NextAmount());
    // Comes last because the modifier works on the finished instance, not on the amount.
    ModifyReward(reward, context);
    return true;
}

double ACurrencyRewardPreset::RoundedIfInt(double amount) const {
    return IsIntAmount() ? Numbers::Round(amount) : amount;
}

void CurrencyRewardPreset::Describe(TypeBuilder<CurrencyRewardPreset>& type) {
    type.Base<ACurrencyRewardPreset>();
    type.Field("Amount", &CurrencyRewardPreset::Amount_);
    // Saved through the getter rather than from the field, so 12.7 of an int currency is saved as
    // 13.
    type.Saved("Amt", &CurrencyRewardPreset::Amount, &CurrencyRewardPreset::Amount);
}

int CurrencyRewardPreset::IntAmount() const {
    return Numbers::RoundToInt(Amount_);
}

void RangeCurrencyRewardPreset::Describe(TypeBuilder<RangeCurrencyRewardPreset>& type) {
    type.Base<ACurrencyRewardPreset>();
    type.Field("MinAmount", &RangeCurrencyRewardPreset::MinAmount_);
    type.Field("MaxAmount", &RangeCurrencyRewardPreset::MaxAmount_);
    type.Field("Distribution", &RangeCurrencyRewardPreset::Distribution_).Saved("Distr");
    type.Saved("Min", &RangeCurrencyRewardPreset::MinAmount, &RangeCurrencyRewardPreset::MinAmount);
    type.Saved("Max", &RangeCurrencyRewardPreset::MaxAmount, &RangeCurrencyRewardPreset::MaxAmount);
}

double RangeCurrencyRewardPreset::NextAmount() const {
    // Rounds the draw and not the bounds: between 3.6 and 4.4, a draw of 3.9 gives 4 of an int
    // currency.
    return RoundedIfInt(RandomDistributionExtensions::Evaluate(Distribution_, float(MinAmount_), float(MaxAmount_)));
}

void CurrencyRewardMultiplierModifier::Describe(TypeBuilder<CurrencyRewardMultiplierModifier>& type) {
    type.Base<ARewardModifier>();
    type.Field("Multiplier", &CurrencyRewardMultiplierModifier::Multiplier_).Saved("Mult");
}

void CurrencyRewardMultiplierModifier::ModifyReward(const Ref<IRewardInstance>& reward, const GeneratorContext&) const {
    // Sets the new amounts on the instances inside the reward, so the caller sees them through the
    // ref it already holds. A reward without currencies stays as it was.
    for (const auto& currency : RewardUtils::ExtractRewardInstanceType<ICurrencyRewardInstance>(reward))
        currency->CurrencyAmount(currency->CurrencyAmount()->Multiply(Multiplier_));
}

bool CurrencyRewardMultiplierModifier::TryModifyDisplayValue(int& baseValue) const {
    baseValue = Numbers::TruncateToInt(Multiplier_ * baseValue);
    return false;
}

} // namespace Qorv
