#pragma once
// A generator whose reward changes each time that it is claimed: a first purchase, a second, and so on. It chooses the
// record by a saved counter, and adds a marker to the reward, whose claim advances the counter.

#include "framework/persistence/variables/APersistentVariableDirty.h"
#include "framework/rewards/generators/ARangeIndexBundleDefinition.h"

namespace Entities {

class IncrementingBundleSO : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<IncrementingBundleSO>& type);

    int Index() const { return index_; }
    // It is never below 0.
    void Index(int index);

private:
    int index_ = 0;
};

// Each bundle needs one of its own.
class IncrementingBundleDataVariable : public APersistentVariableDirty<IncrementingBundleSO> {};

class IncrementingBundleRecord : public ARangeIndexBundleRecord {
public:
    using ARangeIndexBundleRecord::ARangeIndexBundleRecord;

    int IncrementingIndex() const { return Index(); }
};

// What follows the highest index: Modulo goes round again from 1, and Max stays there.
enum class RewardGenMode { Modulo, Max };

class IncrementingBundleDefinition : public ARangeIndexBundleDefinition<IncrementingBundleRecord> {
public:
    static void Describe(TypeBuilder<IncrementingBundleDefinition>& type);

    int MinIndex() const override { return 0; }
    int MaxIndex() const override { return MaxIndex_; }
    Ref<IncrementingBundleSO> Data() const { return DataVariable_->GetValue(); }

    using ARangeIndexBundleDefinition::TryGenerateReward;
    // Gives a multi reward of the record's reward and the marker, and leaves the counter alone.
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
    void Increment();

private:
    std::optional<int> CurrentIndex() const;

    RewardGenMode RewardGenMode_ = RewardGenMode::Modulo;
    int MaxIndex_ = 0;
    Ref<IncrementingBundleDataVariable> DataVariable_;
};

} // namespace Entities
