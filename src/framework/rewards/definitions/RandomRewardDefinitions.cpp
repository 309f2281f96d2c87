/*
 * Decides by chance whether a definition gives a reward and how large it is. ShouldPass reads the
 * mode and probability, while GetAmount turns the amount mode and the bounds into a whole number.
 * GetRewardInstance takes that number as a count of draws and joins what they gave into one
 * reward.
 */
#include "framework/rewards/definitions/RandomRewardDefinitions.h"

#include "engine/base/Numbers.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardUtils.h"
#include "framework/utils/random/RandomDistribution.h"

namespace Qorv {

// Saved data holds a mode as its number, so the order of the values must stay: 1 is PercentChance
// and 2 is ZeroToOneChance.
REGISTER_ENUM(RandomMode, WithoutRandom, PercentChance, ZeroToOneChance, WeightedChance);
REGISTER_ENUM(RandomAmountMode, One, Linear, Normal_60, Normal_80, Normal_90, Normal_95, Normal_98, Normal_99,
              Normal_998, Normal_999);
REGISTER_TYPE(ARandomRewardDefinition);
REGISTER_TYPE(ABaseRandomAmountRewardDefinition);
REGISTER_TYPE(ARandomAmountRewardDefinition);

namespace {

// A full chance passes without drawing, so it is certain even if the draw could equal outOf. The
// strict comparison makes a chance of 0 fail even when 0 is drawn. With 25 out of 100, draws below
// 25 pass.
bool Roll(float chance, float outOf) {
    return chance >= outOf || Random::Range(0.0f, outOf) < chance;
}

// Both enumerations list the levels in the same order.
RandomFromDistribution::ConfidenceLevel_e ConfidenceOf(RandomAmountMode mode) {
    // One and Linear come before Normal_60 and would otherwise turn into negative levels.
    if (mode < RandomAmountMode::Normal_60 || mode > RandomAmountMode::Normal_999)
        throw ArgumentOutOfRangeException("There is no such amount mode.");
    // Normal_60 becomes level 0 and Normal_99 becomes level 5.
    return RandomFromDistribution::ConfidenceLevel_e(int(mode) - int(RandomAmountMode::Normal_60));
}

} // namespace

void ARandomRewardDefinition::Describe(TypeBuilder<ARandomRewardDefinition>& type) {
    type.Base<ARewardDefinition>();
    type.Implements<IRandomRewardDefinition>();
    // The saved name is the key in stored JSON, so changing it would cut off existing data.
    type.Field("RandomMode", &ARandomRewardDefinition::RandomMode_).Saved("RM");
    type.Field("Probability", &ARandomRewardDefinition::Probability_).Saved("Prob");
}

bool ARandomRewardDefinition::ShouldPass() const {
    switch (RandomMode_) {
    case RandomMode::WithoutRandom: return true;
    case RandomMode::PercentChance: return Roll(Probability_, 100);
    case RandomMode::ZeroToOneChance: return Roll(Probability_, 1);
    case RandomMode::WeightedChance: return false;
    }
    // Reached only by a number outside the enumeration.
    throw ArgumentOutOfRangeException("There is no such random mode.");
}

void ABaseRandomAmountRewardDefinition::Describe(TypeBuilder<ABaseRandomAmountRewardDefinition>& type) {
    type.Base<ARandomRewardDefinition>();
    type.Field("RandomAmountMode", &ABaseRandomAmountRewardDefinition::RandomAmountMode).Saved("RndAmMode");
    type.Field("Min", &ABaseRandomAmountRewardDefinition::Min).Saved();
    type.Field("Max", &ABaseRandomAmountRewardDefinition::Max).Saved();
}

int ABaseRandomAmountRewardDefinition::GetAmount() const {
    if (RandomAmountMode == RandomAmountMode::One) return 1;
    if (Min == Max) return Min;
    // The upper end of an integer range is excluded, hence the added 1: bounds 0 and 2 draw from
    // 0, 1 and 2. The sum is made in 64 bits and then clamped, so the largest int doesn't
    // overflow.
    if (RandomAmountMode == RandomAmountMode::Linear) return Random::Range(Min, Numbers::SaturateToInt(Max + 1LL));
    // Rounding gives each end only half a unit inside the bounds. From 1 to 3, values from 1 to
    // 1.5 become 1, while 2 gets everything between 1.5 and 2.5.
    return Numbers::RoundToInt(
        RandomFromDistribution::RandomRangeNormalDistribution(float(Min), float(Max), ConfidenceOf(RandomAmountMode)));
}

Ref<IRewardInstance> ARandomAmountRewardDefinition::GetRewardInstance() {
    RewardList drawn;
    // A draw that gives none still uses up one of the count. A count of zero or less draws
    // nothing, and the result is none.
    for (int left = GetAmount(); left > 0; --left)
        if (const auto reward = GetSingleRewardInstance()) drawn.push_back(reward);
    return drawn.empty() ? nullptr : RewardUtils::SingleOrMulti(std::move(drawn));
}

} // namespace Qorv
