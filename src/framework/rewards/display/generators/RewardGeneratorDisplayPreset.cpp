/*
 * Makes the two display lists loadable from assets. Neither list is required: a generator that
 * finds no config is logged and skipped, and a plain record that finds no view is shown as a
 * sample.
 */
#include "framework/rewards/display/generators/RewardGeneratorDisplayPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RewardGeneratorDisplayPreset);

void RewardPresetDisplayConfig::Describe(TypeBuilder<RewardPresetDisplayConfig>& type) {
    type.Field("DisplayTembrel", &RewardPresetDisplayConfig::DisplayTembrel);
    type.ShortForm("DisplayTembrel");
}

void RewardGeneratorDisplayPreset::Describe(TypeBuilder<RewardGeneratorDisplayPreset>& type) {
    type.Base<DataAsset>();
    type.Field("GeneratorDisplays", &RewardGeneratorDisplayPreset::GeneratorDisplays_);
    type.Field("GeneratorRecordDisplays", &RewardGeneratorDisplayPreset::GeneratorRecordDisplays_);
}

} // namespace Qorv
