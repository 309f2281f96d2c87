/*
 * Each definition describes a reward without granting it; the reward comes from GetRewardInstance,
 * and the random ones draw anew at each call. Definitions with one currency share a base that
 * keeps it and can name a single amount for comparison. The one with several takes its amount from
 * another base and meets the others in ICurrencyRewardDefinition. The templates hold what int and
 * double amounts have in common, and small classes on top fix the number type.
 */
#pragma once
// Definitions of currency rewards: a fixed amount, an amount between two bounds, or one of several currencies.

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/rewards/definitions/RandomRewardDefinitions.h"

namespace Qorv {

class ICurrencyRewardDefinition : public virtual IRewardDefinition {
public:
    // May be null, as for a definition made without arguments. With several currencies it doesn't
    // tell which one will be drawn.
    virtual CurrencyRef CurrencyDefinition() const = 0;
};

class ACurrencyRewardDefinition : public ARandomRewardDefinition, public virtual ICurrencyRewardDefinition {
public:
    static void Describe(TypeBuilder<ACurrencyRewardDefinition>& type);

    CurrencyRef CurrencyDefinition() const override { return CurrencyDefinition_; }
    // Stands for the definition where a single amount is needed.
    virtual Ref<ICurrencyAmount> CompareCurrencyAmount() const = 0;

protected:
    ACurrencyRewardDefinition(CurrencyRef currency, RewardChance chance)
        : ARandomRewardDefinition(chance), CurrencyDefinition_(std::move(currency)) {}

private:
    CurrencyRef CurrencyDefinition_;
};

// The member functions defined in the source file are instantiated there for int and double, so
// another T would not link.
template <class T> class CurrencyRewardDefinition : public ACurrencyRewardDefinition {
public:
    static void Describe(TypeBuilder<CurrencyRewardDefinition>& type);

    CurrencyRewardDefinition() : CurrencyRewardDefinition(nullptr, 0) {}
    CurrencyRewardDefinition(CurrencyRef currency, T value, RewardChance chance = {})
        : ACurrencyRewardDefinition(std::move(currency), chance), Value_(value) {}
    explicit CurrencyRewardDefinition(const Qorv::CurrencyAmount<T>& amount, RewardChance chance = {})
        : CurrencyRewardDefinition(amount.CurrencyDefinition(), amount.Value(), chance) {}

    T Value() const { return Value_; }
    // Both the comparison and the reward are built from this, so an override changes the two
    // together.
    virtual Ref<Qorv::CurrencyAmount<T>> CurrencyAmount() const;
    Ref<ICurrencyAmount> CompareCurrencyAmount() const override { return CurrencyAmount(); }

protected:
    Ref<IRewardInstance> GetRewardInstance() override;

private:
    T Value_;
};

class CurrencyIntRewardDefinition : public CurrencyRewardDefinition<int> {
    using CurrencyRewardDefinition::CurrencyRewardDefinition;
};
class CurrencyDoubleRewardDefinition : public CurrencyRewardDefinition<double> {
    using CurrencyRewardDefinition::CurrencyRewardDefinition;
};

// Draws from Min to Max, both included, and multiplies by Factor: 1 to 3 times 50 gives 50, 100 or 150.
template <class T> class ARandomCurrencyRewardDefinition : public ACurrencyRewardDefinition {
public:
    static void Describe(TypeBuilder<ARandomCurrencyRewardDefinition>& type);

    ARandomCurrencyRewardDefinition() : ARandomCurrencyRewardDefinition(nullptr, 1) {}
    // Equal bounds make the draw certain: 5 to 5 can only give 5, times the factor.
    ARandomCurrencyRewardDefinition(const Ref<ACurrencyDefinition<T>>& currency, T exactValue)
        : ARandomCurrencyRewardDefinition(currency, exactValue, exactValue) {}
    // Asks for a currency of the number type T, so an int range for a double currency doesn't
    // compile.
    ARandomCurrencyRewardDefinition(const Ref<ACurrencyDefinition<T>>& currency, T min, T max, RewardChance chance = {})
        : ACurrencyRewardDefinition(currency, chance), Min(min), Max(max) {}

    // Min alone, without the factor.
    Ref<ICurrencyAmount> CompareCurrencyAmount() const override;
    // Both getters for the bounds include the factor, unlike the fields Min and Max.
    T GetMax() const { return Max * Factor; }
    T GetMin() const { return Min * Factor; }
    T GetFactor() const { return Factor; }

    T Min;
    T Max;
    // Applied after the draw, so an int reward moves in steps of it: a factor of 50 never gives
    // 75.
    T Factor = 1;
};

class RandomCurrencyIntRewardDefinition : public ARandomCurrencyRewardDefinition<int> {
    using ARandomCurrencyRewardDefinition::ARandomCurrencyRewardDefinition;
    Ref<IRewardInstance> GetRewardInstance() override;
};
class RandomCurrencyDoubleRewardDefinition : public ARandomCurrencyRewardDefinition<double> {
    using ARandomCurrencyRewardDefinition::ARandomCurrencyRewardDefinition;
    Ref<IRewardInstance> GetRewardInstance() override;
};

// Gives its amount in one currency, drawn by weight.
class RandomMultiCurrencyRewardDefinition : public ABaseRandomAmountRewardDefinition,
                                            public virtual ICurrencyRewardDefinition {
public:
    struct WeightedDefinitions {
        static void Describe(TypeBuilder<WeightedDefinitions>& type);

        // An int or a double currency; GetRewardInstance throws for another kind.
        CurrencyRef CurrencyDefinition;
        // Counts in relation to the other entries: weights 1 and 3 give chances of 1/4 and 3/4.
        float Weight = 1;
    };
    using Entries = std::vector<WeightedDefinitions>;

    static void Describe(TypeBuilder<RandomMultiCurrencyRewardDefinition>& type);

    explicit RandomMultiCurrencyRewardDefinition(Entries entries = {}, int amount = 1)
        : RandomMultiCurrencyRewardDefinition(std::move(entries), amount, amount) {}
    RandomMultiCurrencyRewardDefinition(Entries entries, int min, int max, RewardChance chance = {});

    // The first of the list.
    CurrencyRef CurrencyDefinition() const override;

    // The first entry is what CurrencyDefinition() reports, so the order matters.
    Entries CurrencyDefinitions;

protected:
    Ref<IRewardInstance> GetRewardInstance() override;
};

} // namespace Qorv
