#pragma once
// The ways in which a region can show generators and their records. Of each list, the first that fits is taken.

#include "framework/rewards/display/generators/RewardGeneratorDisplayConfigs.h"
#include "framework/rewards/display/generators/RewardPresetDisplays.h"

namespace Qorv {

// Asset files may write just the template's ID.
struct RewardPresetDisplayConfig {
    static void Describe(TypeBuilder<RewardPresetDisplayConfig>& type);

    Ref<ABaseRewardPresetDisplay> DisplayTembrel;
};

class RewardGeneratorDisplayPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<RewardGeneratorDisplayPreset>& type);

    const std::vector<Ref<ARewardGeneratorDisplayConfig<>>>& GeneratorDisplays() const { return GeneratorDisplays_; }
    const std::vector<RewardPresetDisplayConfig>& GeneratorRecordDisplays() const { return GeneratorRecordDisplays_; }

private:
    std::vector<Ref<ARewardGeneratorDisplayConfig<>>> GeneratorDisplays_;
    std::vector<RewardPresetDisplayConfig> GeneratorRecordDisplays_;
};

} // namespace Qorv
