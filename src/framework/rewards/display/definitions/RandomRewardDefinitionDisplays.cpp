/*
 * Works out a definition's chance from its random mode and, for a weighted one, the total weight
 * of its group, then shows it as a percentage and notifies listeners. The amount display runs all
 * of that first and then adds the number of draws.
 */
#include "framework/rewards/display/definitions/RandomRewardDefinitionDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/rewards/definitions/RandomRewardDefinitions.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(RandomRewardDefinitionDisplay);
REGISTER_TYPE(RandomAmountRewardDefinitionDisplay);

namespace {

// Brings every mode to the scale from 0 to 1: 25 as a percentage gives 0.25, and so does a weight
// of 5 in a group of 20. Without a total the division is avoided and the result is 0, which the
// caller marks as unknown.
float ChanceOf(const ARandomRewardDefinition& definition, float totalWeight) {
    switch (definition.RandomMode()) {
    case RandomMode::WithoutRandom: return 1;
    case RandomMode::PercentChance: return definition.Probability() / 100;
    case RandomMode::ZeroToOneChance: return definition.Probability();
    case RandomMode::WeightedChance: return totalWeight > 0 ? definition.Probability() / totalWeight : 0;
    }
    throw ArgumentOutOfRangeException("There is no such random mode.");
}

} // namespace

std::string PercentageText(float percent) {
    // Keeps at most two decimals and drops trailing zeros, so 50 gives "50 %".
    return Format("{0:0.##} %", percent);
}

void RandomRewardDefinitionDisplay::Describe(TypeBuilder<RandomRewardDefinitionDisplay>& type) {
    type.Base<ABaseRewardDefinitionDisplay>();
    type.Field("ProbabilityText", &RandomRewardDefinitionDisplay::ProbabilityText_);
    type.Field("ProbabilityToggle", &RandomRewardDefinitionDisplay::ProbabilityToggle_);
}

bool RandomRewardDefinitionDisplay::CanDisplay(const Ref<IRewardDefinition>& definition) const {
    return definition.Is<ARandomRewardDefinition>();
}

void RandomRewardDefinitionDisplay::DisplayRewardDefinition(const Ref<IRewardDefinition>& definition,
                                                            float totalWeight) {
    const auto random = definition.As<ARandomRewardDefinition>();
    if (!random) return;
    const RandomMode mode = random->RandomMode();
    // Both flags must be set before NormalizedProbability, which dispatches the change event: the
    // listeners read them in their handlers.
    isRandomTurnedOff_ = mode == RandomMode::WithoutRandom;
    isProbabilityKnown_ = mode != RandomMode::WeightedChance || totalWeight > 0;
    NormalizedProbability(ChanceOf(*random, totalWeight));

    const bool hasPercentage = isProbabilityKnown_ && !isRandomTurnedOff_;
    // A percentage is shown as authored, since dividing by 100 and multiplying again could change
    // it slightly.
    const float percent = mode == RandomMode::PercentChance ? random->Probability() : normalizedProbability_ * 100;
    if (ProbabilityToggle_) ProbabilityToggle_->State(hasPercentage);
    // Emptied rather than skipped, so that a display used again doesn't keep the percentage of its
    // last definition.
    if (ProbabilityText_) ProbabilityText_->Content(hasPercentage ? PercentageText(percent) : "");
}

void RandomRewardDefinitionDisplay::NormalizedProbability(float probability) {
    normalizedProbability_ = probability;
    // Dispatches even if the value is the same as before.
    DispatchDisplayChanged();
}

void RandomAmountRewardDefinitionDisplay::Describe(TypeBuilder<RandomAmountRewardDefinitionDisplay>& type) {
    type.Base<RandomRewardDefinitionDisplay>();
    type.Field("Display", &RandomAmountRewardDefinitionDisplay::Display_);
}

bool RandomAmountRewardDefinitionDisplay::CanDisplay(const Ref<IRewardDefinition>& definition) const {
    return definition.Is<ARandomAmountRewardDefinition>();
}

void RandomAmountRewardDefinitionDisplay::DisplayRewardDefinition(const Ref<IRewardDefinition>& definition,
                                                                  float totalWeight) {
    // The change event goes out in this call, before the number of draws is updated, so its
    // listeners can't rely on Display_.
    RandomRewardDefinitionDisplay::DisplayRewardDefinition(definition, totalWeight);
    const auto draws = definition.As<ARandomAmountRewardDefinition>();
    if (!draws) return;
    // In this mode Min and Max are ignored.
    if (draws->RandomAmountMode == RandomAmountMode::One)
        Display_.UpdateDisplay(1);
    else
        Display_.UpdateDisplay(float(draws->Min), float(draws->Max));
}

} // namespace Qorv
