/*
 * Picks a record by a saved counter and pairs its reward with a marker for this bundle. Generating
 * only reads the counter, so a reward can be made without being claimed and the next one is the
 * same step. Increment, which the marker calls, moves it on.
 */
#include "game/shop/rewards/IncrementingBundleDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/shop/rewards/IncrementingBundleReward.h"

namespace Entities {

REGISTER_ENUM(RewardGenMode, Modulo, Max);
REGISTER_TYPE(IncrementingBundleSO);
REGISTER_TYPE(IncrementingBundleDataVariable);
REGISTER_TYPE(IncrementingBundleRecord);
REGISTER_TYPE_AS("IncrementingBundle", IncrementingBundleDefinition);

void IncrementingBundleSO::Describe(TypeBuilder<IncrementingBundleSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("_index", &IncrementingBundleSO::index_);
}

// Changes go through here to be kept at 0 or above and to be marked for saving; writing the field
// alone would skip both.
void IncrementingBundleSO::Index(int index) {
    index_ = std::max(index, 0);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void IncrementingBundleDefinition::Describe(TypeBuilder<IncrementingBundleDefinition>& type) {
    type.Base<ARecordRewardGenerator<IncrementingBundleRecord>>();
    type.Field("RewardGenMode", &IncrementingBundleDefinition::RewardGenMode_);
    type.Field("MaxIndex", &IncrementingBundleDefinition::MaxIndex_);
    type.Field("DataVariable", &IncrementingBundleDefinition::DataVariable_).Required();
}

bool IncrementingBundleDefinition::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                                     Ref<IRewardInstance>& reward) {
    reward = nullptr;
    const std::optional<int> index = CurrentIndex();
    // The record's reward goes into a local first, so that the caller's reference stays null on
    // failure.
    Ref<IRewardInstance> made;
    if (!index || !TryGenerateReward(*index, simplify, context, made)) return false;
    reward = New<MultiRewardInstance>(RewardList{made, New<IncrementingBundleRewardInstance>(this)});
    return true;
}

// With a highest index of 3, Modulo turns the counters 0, 1, 2, 3, 4, 5 into 0, 1, 2, 3, 1, 2,
// while Max turns 4 and 5 into 3. Modulo returns the counter as it is if the highest index is 0,
// which also avoids dividing by zero.
std::optional<int> IncrementingBundleDefinition::CurrentIndex() const {
    const int counter = Data()->Index();
    switch (RewardGenMode_) {
    case RewardGenMode::Max: return std::min(counter, MaxIndex());
    // Only the very first claim has the index 0.
    case RewardGenMode::Modulo: return counter > 0 && MaxIndex() > 0 ? (counter - 1) % MaxIndex() + 1 : counter;
    }
    // Reached only with a mode outside the enum, and generating then fails.
    return std::nullopt;
}

void IncrementingBundleDefinition::Increment() {
    Data()->Index(Data()->Index() + 1);
}

} // namespace Entities
