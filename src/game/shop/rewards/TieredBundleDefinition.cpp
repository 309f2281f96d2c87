/*
 * Chooses a record by an index and makes its reward. TieredBundleDefinition reads the index from a
 * variable, TieredBundle leaves it to the caller, and the preset repeats the draws of a tiered
 * bundle and joins them. The choice of the record itself lies in the base class that both bundles
 * share.
 */
#include "game/shop/rewards/TieredBundleDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/Variables.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Entities {

REGISTER_TYPE(RangeIndexBundleRecord);
REGISTER_TYPE(TieredBundleDefinition);
REGISTER_TYPE(TieredBundle);
REGISTER_TYPE_AS("TierBundleRewPres", TieredBundleRewardPreset);

void TieredBundleDefinition::Describe(TypeBuilder<TieredBundleDefinition>& type) {
    type.Base<ARecordRewardGenerator<RangeIndexBundleRecord>>();
    type.Field("TierControlVariable", &TieredBundleDefinition::TierControlVariable_).Required();
    type.Field("MinIndex", &TieredBundleDefinition::MinIndex_);
    type.Field("MaxIndex", &TieredBundleDefinition::MaxIndex_);
}

bool TieredBundleDefinition::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) {
    // This calls the overload that takes an index, which the using declaration in the class keeps
    // visible beside this override.
    return TryGenerateReward(Tier(), Simplify::Yes, nullptr, reward);
}

// Read anew on each call, so a change of the variable counts from the next draw on.
int TieredBundleDefinition::Tier() const {
    return TierControlVariable_->GetValue();
}

void TieredBundle::Describe(TypeBuilder<TieredBundle>& type) {
    type.Base<ARecordRewardGenerator<RangeIndexBundleRecord>>();
    type.Field("MinIndex", &TieredBundle::MinIndex_);
    type.Field("MaxIndex", &TieredBundle::MaxIndex_);
}

// Callers must use the overload with an index, since there is nothing here to take one from.
bool TieredBundle::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>&) {
    throw NotImplementedException("A TieredBundle has no tier by which to choose a record.");
}

void TieredBundleRewardPreset::Describe(TypeBuilder<TieredBundleRewardPreset>& type) {
    type.Base<ARewardGeneratorPreset<TieredBundleDefinition>>();
    type.Field("Amount", &TieredBundleRewardPreset::Amount_).Saved("Amt");
}

bool TieredBundleRewardPreset::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                                 Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    // A lack of a generator is the only failure. If every draw fails, the result is made from an
    // empty list and still counts as a success.
    if (!Generator()) return false;
    RewardList rewards;
    // With an amount of 5 and two failed draws, three rewards are joined.
    for (int draw = 0; draw < Amount_; ++draw)
        if (Ref<IRewardInstance> made; ARewardGeneratorPreset<>::TryGenerateReward(Simplify::No, context, made))
            rewards.push_back(made);
    // The caller's wish to simplify is applied here, once, so that it covers the draws together
    // and not one by one.
    reward = SimplifiedIf(simplify, RewardUtils::SingleOrMulti(std::move(rewards)));
    return true;
}

} // namespace Entities
