#pragma once
// A generator that picks one of its available records, each as often as its frequency says. With adaptive weights,
// several rolls at once stay close to the frequencies, the more so the greater the skewness coefficient.

#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv {

class RollTableRecord : public GeneratorRecord {
public:
    static void Describe(TypeBuilder<RollTableRecord>& type);

    using GeneratorRecord::GeneratorRecord;

    float Frequency() const { return Frequency_; }
    bool IsEmpty() const { return !RewardPreset(); }

private:
    float Frequency_ = 1;
};

class RollTableDefinition : public ARecordRewardGenerator<RollTableRecord> {
public:
    static void Describe(TypeBuilder<RollTableDefinition>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
    // Adaptive rolls come grouped by record, not simplified, and whether the record is available or not.
    bool TryGenerateRewards(int count, Simplify simplify, const GeneratorContext& context,
                            RewardList& rewards) override;
    // Each record's share of all frequencies, available or not.
    std::vector<float> CalculateProbabilities(std::vector<float> destList = {}) const;

private:
    std::vector<float> Frequencies() const;

    bool UseAdaptiveWeights_ = false;
    float SkewnessCoefficient_ = 0;
};

// Rolls a table several times.
class RollTableRewardPreset : public ARewardGeneratorPreset<RollTableDefinition> {
public:
    static void Describe(TypeBuilder<RollTableRewardPreset>& type);

    const Ref<Qorv::RollTableDefinition>& RollTableDefinition() const { return Generator(); }
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    int Amount_ = 1;
};

} // namespace Qorv
