/*
 * Joins a typed list of records to code that doesn't know the type. The template for T owns the
 * vector, and the untyped base reads it through BaseRecords, so one search and one check serve all
 * kinds of generators. A derived generator adds only the way it picks from Records_.
 */
#pragma once
// A generator that is a list of records: ARecordRewardGenerator<> any such, ARecordRewardGenerator<T> one with Ts.

#include "engine/assets/ICheckedAsset.h"
#include "framework/rewards/generators/RewardPresets.h"

namespace Qorv {

// One entry of a generator. With a null preset it is unavailable, refers to nothing and fails to
// make a reward.
class GeneratorRecord : public Object {
public:
    static void Describe(TypeBuilder<GeneratorRecord>& type);

    // Without a preset it gets an empty one.
    explicit GeneratorRecord(const Ref<ARewardPreset>& preset = nullptr);

    const Ref<ARewardPreset>& RewardPreset() const { return Preset_; }
    bool IsAvailable(const GeneratorContext& context) const { return Preset_ && Preset_->IsAvailable(context); }
    bool ContainsReference(const ARewardGenerator& reference) const;
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) const;

private:
    Ref<ARewardPreset> Preset_;
};
using GeneratorRecords = std::vector<Ref<GeneratorRecord>>;

enum class DisplayStrategyType { Expanded, Compact };

// How displays show what a generator can give.
struct GeneratorDisplayStrategy {
    static void Describe(TypeBuilder<GeneratorDisplayStrategy>& type);

    DisplayStrategyType DefaultDisplayStrategy = DisplayStrategyType::Expanded;
};

// Takes a parameter pack so that both an empty list and a single type can be specialised below.
template <class...> class ARecordRewardGenerator;

template <> class ARecordRewardGenerator<> : public ARewardGenerator, public virtual ICheckedAsset {
public:
    static void Describe(TypeBuilder<ARecordRewardGenerator>& type);

    virtual GeneratorRecords BaseRecords() const = 0;
    const GeneratorDisplayStrategy& RewardDisplayStrategyPreset() const { return RewardDisplayStrategy_; }
    bool ContainsReference(const ARewardGenerator& reference) const override;
    void Check(const Location& file) override;

private:
    GeneratorDisplayStrategy RewardDisplayStrategy_;
    // Mutable because the const search marks the generator it is in. It is true only while
    // ContainsReference runs.
    mutable bool isBeingSearched_ = false;
};

template <class TRecord> class ARecordRewardGenerator<TRecord> : public ARecordRewardGenerator<> {
public:
    static void Describe(TypeBuilder<ARecordRewardGenerator>& type) {
        type.template Base<ARecordRewardGenerator<>>();
        type.Field("Records", &ARecordRewardGenerator::Records_).Saved().Replace();
    }

    const std::vector<Ref<TRecord>>& Records() const { return Records_; }
    // Copies the refs into a new vector at each call, in the same order and with null entries
    // kept.
    GeneratorRecords BaseRecords() const override { return {Records_.begin(), Records_.end()}; }

protected:
    std::vector<Ref<TRecord>> Records_;
};

} // namespace Qorv
