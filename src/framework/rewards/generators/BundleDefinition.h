#pragma once
// A generator that gives the rewards of all its records. It never fails.

#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv {

class BundleDefinition : public ARecordRewardGenerator<GeneratorRecord> {
public:
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
};

class BundleRewardPreset : public ARewardGeneratorPreset<BundleDefinition> {};

} // namespace Qorv
