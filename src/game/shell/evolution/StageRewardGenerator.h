#pragma once
// The reward for completing an age or a timeline, which grows with the index of that stage. Ask it with a
// RewardIndexContext.

#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/rewards/generators/ARewardGenerator.h"

namespace Entities {

class RewardIndexContext : public Object, public virtual IRewardGeneratorContext {
public:
    explicit RewardIndexContext(int index) : index_(index) {}

    int Index() const { return index_; }

private:
    int index_;
};

// One amount, of a currency that is drawn from a pool.
class StageRewardEntry {
public:
    enum class Purpose { Claim, Display };

    static void Describe(TypeBuilder<StageRewardEntry>& type);

    // False for an amount below 1, or without a currency.
    bool TryGetRewardForIndex(int index, Purpose purpose, Ref<IRewardInstance>& reward) const;

private:
    int AmountAt(int index) const;

    std::vector<Ref<CurrencyDefinitionInt>> BaseCurrencyDefinitionPool_;
    bool OverrideDisplayCurrency_ = false; // A preview then shows the following instead of a draw.
    Ref<CurrencyDefinitionInt> BaseVisualCurrencyDefinition_;
    int BaseCurrencyAmount_ = 0;
    float CurrencyChangePerLevel_ = 0;
    std::vector<float> PatternMultiplier_; // By index, repeating.
};

class StageRewardGenerator : public ARewardGenerator {
public:
    static void Describe(TypeBuilder<StageRewardGenerator>& type);

    // Both always give a multi reward, never simplified, and are false if it is empty.
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
    bool TryGenerateDisplayReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward);

private:
    bool TryGenerate(StageRewardEntry::Purpose purpose, const GeneratorContext& context,
                     Ref<IRewardInstance>& reward) const;

    std::vector<StageRewardEntry> Entries_;
};

} // namespace Entities
