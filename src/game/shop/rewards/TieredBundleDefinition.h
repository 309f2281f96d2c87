#pragma once
// A generator whose contents grow with a tier, which a variable holds: a card pack that gets better with every ten
// that were opened, for one.

#include "framework/rewards/generators/ARangeIndexBundleDefinition.h"

#include <limits>

namespace Qorv {
template <class T> class AVariable;
}

namespace Entities {

class RangeIndexBundleRecord : public ARangeIndexBundleRecord {
public:
    using ARangeIndexBundleRecord::ARangeIndexBundleRecord;

    int Cards() const { return Index(); }
};

class TieredBundleDefinition : public ARangeIndexBundleDefinition<RangeIndexBundleRecord> {
public:
    static void Describe(TypeBuilder<TieredBundleDefinition>& type);

    int MinIndex() const override { return MinIndex_; }
    int MaxIndex() const override { return MaxIndex_; }

    // These three fail while the tier is below the first record's index.
    bool TryGetCurrentRecord(Ref<RangeIndexBundleRecord>& record) const { return TryGetRecord(Tier(), record); }
    bool TryGetCurrentRecordIndex(int& position) const { return TryGetRecordIndex(Tier(), position); }
    using ARangeIndexBundleDefinition::TryGenerateReward;
    // The reward is always simplified, and made without the context.
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;

private:
    int Tier() const;

    Ref<AVariable<int>> TierControlVariable_;
    int MinIndex_ = 0;
    int MaxIndex_ = std::numeric_limits<int>::max();
};

// The same records without a tier of its own. It gives a reward only to a caller that names the index.
class TieredBundle : public ARangeIndexBundleDefinition<RangeIndexBundleRecord> {
public:
    static void Describe(TypeBuilder<TieredBundle>& type);

    int MinIndex() const override { return MinIndex_; }
    int MaxIndex() const override { return MaxIndex_; }

    using ARangeIndexBundleDefinition::TryGenerateReward;
    // Throws.
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;

private:
    int MinIndex_ = 0;
    int MaxIndex_ = 0;
};

// Draws from a tiered bundle several times. Draws that fail are left out.
class TieredBundleRewardPreset : public ARewardGeneratorPreset<TieredBundleDefinition> {
public:
    static void Describe(TypeBuilder<TieredBundleRewardPreset>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    int Amount_ = 1;
};

} // namespace Entities
