/*
 * Turns the index of a completed stage into currency rewards. Claim and preview share one path:
 * TryGenerate reads the index from the context and asks the entries for their parts. The purpose
 * passed down affects only which currency an entry names, while the amount is worked out the same
 * way for both. An entry that yields nothing is left out instead of failing the whole reward.
 */
#include "game/shell/evolution/StageRewardGenerator.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/utils/random/RandomHelper.h"

namespace Entities {

REGISTER_TYPE(StageRewardEntry);
REGISTER_TYPE(StageRewardGenerator);

void StageRewardEntry::Describe(TypeBuilder<StageRewardEntry>& type) {
    type.Field("BaseCurrencyDefinitionPool", &StageRewardEntry::BaseCurrencyDefinitionPool_);
    type.Field("OverrideDisplayCurrency", &StageRewardEntry::OverrideDisplayCurrency_);
    type.Field("BaseVisualCurrencyDefinition", &StageRewardEntry::BaseVisualCurrencyDefinition_);
    type.Field("BaseCurrencyAmount", &StageRewardEntry::BaseCurrencyAmount_);
    type.Field("CurrencyChangePerLevel", &StageRewardEntry::CurrencyChangePerLevel_);
    type.Field("PatternMultiplier", &StageRewardEntry::PatternMultiplier_);
}

bool StageRewardEntry::TryGetRewardForIndex(int index, Purpose purpose, Ref<IRewardInstance>& reward) const {
    const int amount = AmountAt(index);
    const CurrencyRef currency = purpose == Purpose::Display && OverrideDisplayCurrency_
                                     ? BaseVisualCurrencyDefinition_
                                     : RandomHelper::RandomItem(BaseCurrencyDefinitionPool_);
    reward = nullptr;
    if (amount < 1 || !currency) return false;
    reward = New<CurrencyIntRewardInstance>(currency, amount);
    return true;
}

int StageRewardEntry::AmountAt(int index) const {
    // The pattern starts over at its end: with [1, 1, 2], index 2 takes 2 and index 3 takes 1
    // again. An empty pattern must be caught first, as the modulo would divide by zero.
    const float multiplier = PatternMultiplier_.empty() ? 1 : PatternMultiplier_[index % PatternMultiplier_.size()];
    const float amount = CurrencyChangePerLevel_ * static_cast<float>(index) + static_cast<float>(BaseCurrencyAmount_);
    // Rounds down after multiplying: 100 plus 50 per level, doubled at index 2, gives 2 * 200 =
    // 400.
    return Numbers::FloorToInt(multiplier * amount);
}

void StageRewardGenerator::Describe(TypeBuilder<StageRewardGenerator>& type) {
    type.Base<ARewardGenerator>();
    type.Field("Entries", &StageRewardGenerator::Entries_);
}

bool StageRewardGenerator::TryGenerateReward(Simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) {
    return TryGenerate(StageRewardEntry::Purpose::Claim, context, reward);
}

bool StageRewardGenerator::TryGenerateDisplayReward(Simplify, const GeneratorContext& context,
                                                    Ref<IRewardInstance>& reward) {
    return TryGenerate(StageRewardEntry::Purpose::Display, context, reward);
}

bool StageRewardGenerator::TryGenerate(StageRewardEntry::Purpose purpose, const GeneratorContext& context,
                                       Ref<IRewardInstance>& reward) const {
    const auto rewards = New<MultiRewardInstance>();
    // Set before the context is checked, so that a failed call also hands back an empty multi
    // reward and not null.
    reward = rewards;
    const auto stage = context.As<RewardIndexContext>();
    if (!stage) return false;
    for (const StageRewardEntry& entry : Entries_)
        if (Ref<IRewardInstance> part; entry.TryGetRewardForIndex(stage->Index(), purpose, part))
            rewards->AddReward(part);
    return !rewards->Rewards().empty();
}

} // namespace Entities
