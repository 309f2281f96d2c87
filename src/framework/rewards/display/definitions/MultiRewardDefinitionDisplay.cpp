/*
 * Lays out the entries of a multi-reward definition as separate displays, each made by the first
 * preset that fits it. Entries drawn by weight are collected and shown after all the others, with
 * the sum of their weights, from which a chance can be worked out. An entry may itself be a
 * container, which then gets the presets for nested displays and repeats the process. Release goes
 * the other way: displays inside go back first, then the container.
 */
#include "framework/rewards/display/definitions/MultiRewardDefinitionDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/definitions/MultiRewardDefinitions.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MultiRewardDefinitionDisplay);

namespace {

// Tells a divider from the authored children of its parent.
class WeightedDividerMark : public Component {};
REGISTER_TYPE(WeightedDividerMark);

// The template decides how a container works. If it wants no instance, its entries go straight
// into the parent and no object is made for the container itself.
void DisplayDefinitionWith(RewardDefinitionDisplayPreset& preset, const Ref<IRewardDefinition>& definition,
                           const Ref<Transform>& parent, const DefinitionDisplayPresets& presets, float totalWeight) {
    const auto original = preset.GetRewardDefinitionDisplayInTembrel().As<IRewardDefinitionDisplayContainer>();
    if (original && !original->ShouldCreateInstance())
        return original->DisplayDefinition(definition, parent, preset.GetDisplayPresetsForNestedDisplays(presets),
                                           totalWeight);

    // A container is filled with its entries before SetRewardDefinition runs, so listeners to the
    // display's change find them in place.
    const auto display = preset.GetRewardDefinitionDisplay(parent);
    if (const auto container = display.As<IRewardDefinitionDisplayContainer>())
        container->DisplayDefinition(definition, parent, preset.GetDisplayPresetsForNestedDisplays(presets),
                                     totalWeight);
    display->SetRewardDefinition(definition, totalWeight);
}

} // namespace

void MultiRewardDefinitionDisplay::Describe(TypeBuilder<MultiRewardDefinitionDisplay>& type) {
    using Self = MultiRewardDefinitionDisplay;
    type.Base<RandomAmountRewardDefinitionDisplay>();
    type.Implements<IRewardDefinitionDisplayContainer>();
    type.Field("CustomMainTransform", &Self::CustomMainTransform_);
    type.Field("CustomWeightedTransform", &Self::CustomWeightedTransform_);
    type.Field("WeightedContainerToggle", &Self::WeightedContainerToggle_);
    type.Field("UseNestedWeights", &Self::UseNestedWeights_);
    type.Field("WeightedDivider", &Self::WeightedDivider_);
}

bool MultiRewardDefinitionDisplay::DisplayRewardDefinition(const Ref<IRewardDefinition>& definition,
                                                           const Ref<Transform>& parent,
                                                           const DefinitionDisplayPresets& presets, float totalWeight) {
    // Null is a caller's error here and throws, so DisplayDefinition leaves out null entries
    // before it gets this far.
    if (!definition) throw ArgumentNullException("There is no reward definition to display.");
    const auto preset = RewardDefinitionDisplayPresetExtensions::GetDisplayPresetForDefinition(presets, definition);
    if (!preset) {
        Debug::LogWarningFormat(
            "[MultiRewardDefinitionDisplay] RewardDefinitionDisplay not found in AvailableDisplays for '{0}'",
            definition.AsObject()->TypeName());
        return false;
    }
    // A preset that fits but whose template has no definition display shows nothing, and gives no
    // warning.
    if (!preset->GetRewardDefinitionDisplayInTembrel()) return false;
    DisplayDefinitionWith(*preset, definition, parent, presets, totalWeight);
    return true;
}

void MultiRewardDefinitionDisplay::ReleaseToPool(const Ref<Transform>& parent) {
    if (!parent) return;
    // Releasing takes a child out of the parent and shifts those after it, so the loop runs from
    // the end: with three children, taking out 2 leaves 0 and 1 where they were. Children that are
    // neither displays nor marked dividers are authored and stay.
    for (int index = parent->ChildCount() - 1; index >= 0; --index) {
        Transform& child = parent->GetChild(index);
        if (const auto display = child.GetComponent<ABaseRewardDefinitionDisplay>())
            display->ReleaseToPool();
        else if (child.GetComponent<WeightedDividerMark>())
            RewardDisplaysPool::Discard(child);
    }
}

bool MultiRewardDefinitionDisplay::CanDisplay(const Ref<IRewardDefinition>& definition) const {
    return definition.Is<MultiRewardDefinition>();
}

void MultiRewardDefinitionDisplay::DisplayDefinition(const Ref<IRewardDefinition>& definition,
                                                     const Ref<Transform>& parent,
                                                     const DefinitionDisplayPresets& presets, float totalWeight) const {
    const auto multi = definition.As<MultiRewardDefinition>();
    if (!multi) return;

    RewardDefinitionList weighted;
    float weights = 0;
    // Entries outside the weighted draw are shown at once, with a total of 0. Weighted ones wait
    // until the sum is complete, since each needs the total of the whole group. A weight of 0 or
    // less can't be drawn, so such an entry is neither shown nor counted.
    for (const auto& entry : multi->RewardDefinitions()) {
        const auto random = entry.As<IRandomRewardDefinition>();
        if (!random || random->RandomMode() != RandomMode::WeightedChance) {
            if (entry) DisplaySubDefinition(entry, OwnOrElse(GetParentTransformForReward(entry), parent), presets, 0);
        } else if (random->Probability() > 0) {
            weighted.push_back(entry);
            weights += random->Probability();
        }
    }
    // Without an instance this is the template, which must stay as it is.
    if (WeightedContainerToggle_ && ShouldCreateInstance()) WeightedContainerToggle_->State(!weighted.empty());
    if (weighted.empty()) return;
    DisplayWeightedRewards(weighted, presets, OwnOrElse(GetWeightedTransformForReward(definition), parent),
                           GroupTotal(*multi, weights, totalWeight));
}

// A container without an instance runs on its template, whose own transforms must not receive
// children, so the region is used instead.
Ref<Transform> MultiRewardDefinitionDisplay::OwnOrElse(const Ref<Transform>& own, const Ref<Transform>& region) const {
    return own && ShouldCreateInstance() ? own : region;
}

float MultiRewardDefinitionDisplay::GroupTotal(const MultiRewardDefinition& multi, float ownWeights,
                                               float outerTotal) const {
    // Without nested weights, or when this definition isn't itself drawn by weight, chances are
    // relative to its own entries.
    if (!UseNestedWeights_ || multi.RandomMode() != RandomMode::WeightedChance) return ownWeights;
    // Scales the total so that an entry's weight divided by it gives the chance over both draws.
    // With own weights of 4, a probability of 5 and an outer total of 10, the result is 4 * (10 /
    // 5) = 8; an entry of weight 1 then has 1/8, which is 5/10 * 1/4. The check avoids a division
    // by zero.
    return multi.Probability() > 0 ? ownWeights * (outerTotal / multi.Probability()) : 0;
}

void MultiRewardDefinitionDisplay::DisplayWeightedRewards(const RewardDefinitionList& weightedRewards,
                                                          const DefinitionDisplayPresets& presets,
                                                          const Ref<Transform>& parent, float totalWeight) const {
    for (std::size_t index = 0; index < weightedRewards.size(); ++index) {
        // Dividers go between entries only: three entries get two.
        if (index > 0 && WeightedDivider_) AddDivider(parent, WeightedDivider_);
        DisplaySubDefinition(weightedRewards[index], parent, presets, totalWeight);
    }
}

void MultiRewardDefinitionDisplay::AddDivider(const Ref<Transform>& parent, const Ref<SceneObject>& tembrel) {
    // Without the mark, ReleaseToPool would take the divider for an authored child and leave it
    // behind.
    Instantiate(tembrel, parent)->AddComponent<WeightedDividerMark>();
}

bool MultiRewardDefinitionDisplay::DisplaySubDefinition(const Ref<IRewardDefinition>& entry,
                                                        const Ref<Transform>& parent,
                                                        const DefinitionDisplayPresets& presets,
                                                        float totalWeight) const {
    return DisplayRewardDefinition(entry, parent, presets, totalWeight);
}

void MultiRewardDefinitionDisplay::DisplayRewardDefinition(const Ref<IRewardDefinition>& definition,
                                                           float totalWeight) {
    // Fills only the container's own view; its entries are laid out by DisplayDefinition, which is
    // called separately.
    RandomAmountRewardDefinitionDisplay::DisplayRewardDefinition(definition, totalWeight);
    if (const auto multi = definition.As<MultiRewardDefinition>()) DisplayRewardDefinition(*multi, totalWeight);
}

void MultiRewardDefinitionDisplay::ReleaseToPool() {
    // The entries must leave before the container is parked, or it would come back from the pool
    // with old ones inside. A transform that isn't set is skipped; entries that went to the outer
    // region instead are not released here.
    ReleaseToPool(CustomMainTransform_);
    ReleaseToPool(CustomWeightedTransform_);
    ABaseRewardDefinitionDisplay::ReleaseToPool();
}

} // namespace Qorv
