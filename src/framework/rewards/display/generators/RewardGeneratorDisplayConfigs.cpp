/*
 * Chooses whether a bundle is shown as one compact display or as its records, and passes that
 * choice on to the controller it was given. The typed base class checks the generator's class
 * first, and logs an error instead if it doesn't match.
 */
#include "framework/rewards/display/generators/RewardGeneratorDisplayConfigs.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ACompactRewardGeneratorDisplay);
// This class has no Describe to name its base, so the base is given here.
REGISTER_SUBTYPE(SimpleCompactRewardGeneratorDisplay, ACompactRewardGeneratorDisplay);
REGISTER_TYPE(ARewardGeneratorDisplayConfig<>);
REGISTER_TYPE(BundleDisplayConfig);

void ARewardGeneratorDisplayConfig<>::LogInvalid(const Ref<ARewardGenerator>& generator) {
    Debug::LogErrorFormat("Trying to display invalid reward generator {0}", generator);
}

void BundleDisplayConfig::Describe(TypeBuilder<BundleDisplayConfig>& type) {
    type.Base<ARewardGeneratorDisplayConfig<>>();
    type.Field("CompactDisplay", &BundleDisplayConfig::CompactDisplay_);
    type.Field("OverrideDisplayStrategy", &BundleDisplayConfig::OverrideDisplayStrategy_);
    type.Field("OverridenStrategyType", &BundleDisplayConfig::OverridenStrategyType_);
}

void BundleDisplayConfig::DisplayRewardInternal(BundleDefinition& bundle, RewardGeneratorDisplayController& controller,
                                                const GeneratorContext& context) const {
    // The config's own strategy counts only while the override is on; otherwise the bundle's
    // preset decides.
    switch (OverrideDisplayStrategy_ ? OverridenStrategyType_
                                     : bundle.RewardDisplayStrategyPreset().DefaultDisplayStrategy) {
    case DisplayStrategyType::Compact: return controller.DisplayReward(CompactDisplay_, &bundle, context);
    // Only the records are passed on, with the context unchanged; CompactDisplay_ isn't used.
    case DisplayStrategyType::Expanded: return controller.DisplayReward(bundle.Records(), context);
    }
}

} // namespace Qorv
