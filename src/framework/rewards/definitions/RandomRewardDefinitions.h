#pragma once
// The bases of definitions that leave something to chance: whether they give anything, how much, and how often.

#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv {

// What a definition's probability means. A weighted one never passes by itself: a multi definition draws among them.
enum class RandomMode { WithoutRandom, PercentChance, ZeroToOneChance, WeightedChance };

// The number of a normal mode says how many percent of its bell curve lie between the bounds.
enum class RandomAmountMode {
    One,
    Linear,
    Normal_60,
    Normal_80,
    Normal_90,
    Normal_95,
    Normal_98,
    Normal_99,
    Normal_998,
    Normal_999,
};

class IRandomRewardDefinition : public virtual IRewardDefinition {
public:
    virtual Qorv::RandomMode RandomMode() const = 0;
    virtual void RandomMode(Qorv::RandomMode mode) = 0;
    virtual float Probability() const = 0;
    virtual void Probability(float probability) = 0;
};

// The last argument of constructors: `{RandomMode::PercentChance, 25}`.
struct RewardChance {
    RandomMode mode = RandomMode::WithoutRandom;
    float probability = 1;
};

class ARandomRewardDefinition : public ARewardDefinition, public virtual IRandomRewardDefinition {
public:
    static void Describe(TypeBuilder<ARandomRewardDefinition>& type);

    explicit ARandomRewardDefinition(RewardChance chance = {})
        : RandomMode_(chance.mode), Probability_(chance.probability) {}

    Qorv::RandomMode RandomMode() const override { return RandomMode_; }
    void RandomMode(Qorv::RandomMode mode) override { RandomMode_ = mode; }
    float Probability() const override { return Probability_; }
    void Probability(float probability) override { Probability_ = probability; }

protected:
    bool ShouldPass() const override;

private:
    Qorv::RandomMode RandomMode_;
    float Probability_;
};

class ABaseRandomAmountRewardDefinition : public ARandomRewardDefinition {
public:
    static void Describe(TypeBuilder<ABaseRandomAmountRewardDefinition>& type);

    ABaseRandomAmountRewardDefinition() = default;
    ABaseRandomAmountRewardDefinition(int min, int max, RewardChance chance = {})
        : ARandomRewardDefinition(chance), Min(min), Max(max) {}

    virtual int GetAmount() const;

    // The bounds are both included, and count only in a mode other than One.
    Qorv::RandomAmountMode RandomAmountMode = Qorv::RandomAmountMode::One;
    int Min = 1;
    int Max = 1;
};

// Its amount is a number of draws. Several results come as one multi reward.
class ARandomAmountRewardDefinition : public ABaseRandomAmountRewardDefinition {
public:
    using ABaseRandomAmountRewardDefinition::ABaseRandomAmountRewardDefinition;

protected:
    Ref<IRewardInstance> GetRewardInstance() override;
    // May give none.
    virtual Ref<IRewardInstance> GetSingleRewardInstance() = 0;
};

} // namespace Qorv
