/*
 * Splits a currency preset into a base, which owns the currency and the steps of making a reward,
 * and subclasses that supply NextAmount. Setters store what they are given, and rounding happens
 * only on reading or generating, so the fraction is never lost from the fields. The modifier
 * stands apart from both and works on rewards of any preset that carries one.
 */
#pragma once
// The presets that give a currency, and the modifier that multiplies it. They keep amounts as doubles for either kind
// of currency; for one that is counted in ints, the getters give the nearest whole number.

#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/generators/RewardPresets.h"
#include "framework/utils/random/RandomDistribution.h"

namespace Qorv {

class ACurrencyRewardPreset : public AModifiedRewardPreset {
public:
    static void Describe(TypeBuilder<ACurrencyRewardPreset>& type);

    const CurrencyRef& Currency() const { return Currency_; }
    bool IsIntAmount() const;
    bool IsDoubleAmount() const { return !IsIntAmount(); }

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

protected:
    // For an int currency, a fraction is cut off.
    virtual double NextAmount() const = 0;
    // For an int currency 2.7 becomes 3; for any other it stays 2.7.
    double RoundedIfInt(double amount) const;

private:
    CurrencyRef Currency_;
};

class CurrencyRewardPreset : public ACurrencyRewardPreset {
public:
    static void Describe(TypeBuilder<CurrencyRewardPreset>& type);

    double Amount() const { return RoundedIfInt(Amount_); }
    void Amount(double amount) { Amount_ = amount; }
    int IntAmount() const;
    void IntAmount(int amount) { Amount_ = amount; }
    // The stored amount as it is, even for an int currency, where Amount would round it.
    double DoubleAmount() const { return Amount_; }
    void DoubleAmount(double amount) { Amount_ = amount; }

protected:
    // Left unrounded, as the base cuts the fraction: 12.7 gives a reward of 12, though IntAmount
    // says 13.
    double NextAmount() const override { return Amount_; }

private:
    double Amount_ = 0;
};

class RangeCurrencyRewardPreset : public ACurrencyRewardPreset {
public:
    static void Describe(TypeBuilder<RangeCurrencyRewardPreset>& type);

    // Rounded for the reader only; the draw in NextAmount uses the stored bounds.
    double MinAmount() const { return RoundedIfInt(MinAmount_); }
    void MinAmount(double amount) { MinAmount_ = amount; }
    double MaxAmount() const { return RoundedIfInt(MaxAmount_); }
    void MaxAmount(double amount) { MaxAmount_ = amount; }
    RandomDistribution Distribution() const { return Distribution_; }

protected:
    double NextAmount() const override;

private:
    double MinAmount_ = 0;
    double MaxAmount_ = 0;
    RandomDistribution Distribution_ = RandomDistribution::Uniform;
};

// Holds nothing but its factor, so one modifier can serve each of several rolls in turn.
class CurrencyRewardMultiplierModifier : public ARewardModifier {
public:
    static void Describe(TypeBuilder<CurrencyRewardMultiplierModifier>& type);

    void ModifyReward(const Ref<IRewardInstance>& reward, const GeneratorContext& context) const override;
    bool TryModifyDisplayValue(int& baseValue) const override;
    std::string ToString() const override { return "Currency Multiplier"; }

private:
    // A factor of 1, so a modifier without a value leaves amounts as they are.
    double Multiplier_ = 1;
};

} // namespace Qorv
