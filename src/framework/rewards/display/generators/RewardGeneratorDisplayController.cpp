/*
 * Turns reward generators into views under one parent transform. A generator goes to the first
 * config that accepts it, and the config gets this controller along with it, so that it can call
 * back one of the DisplayReward overloads. The compact overload makes a single view for the whole
 * generator, while the other walks through its records. A record then leads to a nested generator,
 * which starts the same path again, to a view made for its preset, or else to a sample reward.
 */
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/MultiRewardInstanceDisplay.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayPreset.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(RewardGeneratorDisplayController);

void RewardGeneratorDisplayController::Describe(TypeBuilder<RewardGeneratorDisplayController>& type) {
    type.Base<Component>();
    // Displays_ and the fallback preset are dereferenced without a null check, which is why both
    // are required.
    type.Field("Displays", &RewardGeneratorDisplayController::Displays_).Required();
    type.Field("FallbackRewardInstancePreset", &RewardGeneratorDisplayController::FallbackRewardInstancePreset_)
        .Required();
    type.Field("ParentTransform", &RewardGeneratorDisplayController::ParentTransform_);
}

void RewardGeneratorDisplayController::DisplayRewardGenerator(const Ref<ARewardGenerator>& generator,
                                                              const GeneratorContext& context) {
    // The order of the configs counts: a general one placed before a special one takes its
    // generators.
    for (const auto& config : Displays_->GeneratorDisplays())
        if (config->CanBeDisplayed(generator)) return config->DisplayReward(generator, *this, context);
    Debug::LogErrorFormat("Missing display strategy controller for reward generator : {0}, skipping", generator);
}

void RewardGeneratorDisplayController::DisplayRewardGenerator(const std::vector<Ref<ARewardGenerator>>& generators,
                                                              const GeneratorContext& context) {
    for (const auto& generator : generators)
        DisplayRewardGenerator(generator, context);
}

void RewardGeneratorDisplayController::DisplayReward(const GeneratorRecords& records, const GeneratorContext& context) {
    for (const auto& record : records)
        if (record) DisplayRecord(*record, context);
}

void RewardGeneratorDisplayController::DisplayRecord(const GeneratorRecord& record, const GeneratorContext& context) {
    // This test comes before the preset views, so they are never asked about a preset that wraps a
    // generator. The inner generator goes through the configs like an outer one.
    if (const auto nested = record.RewardPreset().As<ARewardGeneratorPreset<>>())
        return DisplayRewardGenerator(nested->BaseGenerator(), context);
    if (!TryDisplayPreset(record.RewardPreset())) DisplaySample(record, context);
}

bool RewardGeneratorDisplayController::TryDisplayPreset(const Ref<ARewardPreset>& preset) {
    for (const RewardPresetDisplayConfig& config : Displays_->GeneratorRecordDisplays()) {
        // The template itself is asked, so nothing is instantiated for a preset that it cannot
        // show.
        if (!config.DisplayTembrel->CanDisplayReward(preset)) continue;
        Instantiate(config.DisplayTembrel, ParentTransform_)->DisplayReward(preset);
        return true;
    }
    return false;
}

void RewardGeneratorDisplayController::DisplaySample(const GeneratorRecord& record, const GeneratorContext& context) {
    Ref<IRewardInstance> sample;
    record.TryGenerateReward(Simplify::Yes, context, sample);
    MultiRewardInstanceDisplay::DisplayRewardInstance(sample, ParentTransform_,
                                                      FallbackRewardInstancePreset_->Displays());
}

void RewardGeneratorDisplayController::DisplayReward(const Ref<ACompactRewardGeneratorDisplay>& tembrel,
                                                     const Ref<ARewardGenerator>& generator,
                                                     const GeneratorContext& context) {
    Instantiate(tembrel, ParentTransform_)->DisplayReward(generator, context);
}

void RewardGeneratorDisplayController::Hide() {
    MultiRewardInstanceDisplay::ReleaseToPool(ParentTransform_);
}

void RewardGeneratorDisplayController::CleanDisplay() {
    // The samples must go back to their pool first, or they would be destroyed with the other
    // children while the pool still counts on them.
    Hide();
    if (ParentTransform_) TransformExtensions::DestroyChildren(*ParentTransform_);
}

} // namespace Qorv
