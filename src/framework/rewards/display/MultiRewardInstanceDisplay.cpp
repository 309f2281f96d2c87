/*
 * Puts displays for a reward into a region and takes them out again. The static
 * DisplayRewardInstance looks for a preset for the reward itself and, failing that, calls itself
 * for the parts of a multi reward. DisplayWith then lets the preset's template fill the region
 * directly, or makes a display and fills that. A container gets back to the same static function
 * through DisplaySubInstance, with the presets meant for nested displays, so multi rewards can
 * nest.
 */
#include "framework/rewards/display/MultiRewardInstanceDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MultiRewardInstanceDisplay);

namespace {

void DisplayWith(RewardInstanceDisplayPreset& preset, const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                 const RewardDisplayPresets& presets, const DisplayAssignedEvent& onAssigned) {
    const auto original = preset.GetRewardInstanceDisplayInTembrel().As<IRewardInstanceDisplayContainer>();
    // A container that wants no object of its own works straight from the template, so nothing is
    // instantiated. The event is then raised for the children it shows, but not here for the
    // reward itself.
    if (original && !original->ShouldCreateInstance())
        return original->DisplayInstance(reward, parent, preset.GetDisplayPresetsForNestedDisplays(presets),
                                         onAssigned);

    const auto display = preset.GetRewardInstanceDisplay(parent);
    // The children are put in before the container gets its own reward, so SetRewardInstance finds
    // them in place, and listeners hear of them before they hear of the container.
    if (const auto container = display.As<IRewardInstanceDisplayContainer>())
        container->DisplayInstance(reward, parent, preset.GetDisplayPresetsForNestedDisplays(presets), onAssigned);
    display->SetRewardInstance(reward);
    onAssigned.Invoke(reward, *display);
}

} // namespace

void MultiRewardInstanceDisplay::Describe(TypeBuilder<MultiRewardInstanceDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Implements<IRewardInstanceDisplayContainer>();
    type.Field("CustomParentTransform", &MultiRewardInstanceDisplay::CustomParentTransform_);
}

bool MultiRewardInstanceDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                                       const RewardDisplayPresets& presets,
                                                       const DisplayAssignedEvent& onAssigned) {
    // Null and hidden rewards are passed over without a warning, yet they count as not shown for
    // the multi reward around them.
    if (!reward || reward.Is<IHiddenRewardInstance>()) return false;
    if (const auto preset = RewardInstanceDisplayPresetExtensions::GetDisplayPresetForInstance(presets, reward)) {
        DisplayWith(*preset, reward, parent, presets, onAssigned);
        return true;
    }
    if (const auto multi = reward.As<MultiRewardInstance>()) {
        bool areAllShown = true;
        // The &= doesn't short-circuit, so one failure doesn't stop the rest: shown, hidden, shown
        // gives two displays and false. An empty multi reward gives true.
        for (const auto& child : multi->Rewards())
            areAllShown &= DisplayRewardInstance(child, parent, presets, onAssigned);
        return areAllShown;
    }
    Debug::LogWarningFormat(
        "[MultiRewardInstanceDisplay] RewardInstanceDisplay not found in AvailableDisplays for '{0}'",
        reward.AsObject()->TypeName());
    return false;
}

void MultiRewardInstanceDisplay::ReleaseToPool(const Ref<Transform>& parent) {
    if (!parent) return;
    // Goes backwards because a released display can leave the parent, which would shift the
    // indices after it and make a forward loop skip children.
    for (int index = parent->ChildCount() - 1; index >= 0; --index)
        if (const auto display = parent->GetChild(index).GetComponent<ABaseRewardInstanceDisplay>())
            display->ReleaseToPool();
}

bool MultiRewardInstanceDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return reward.Is<MultiRewardInstance>();
}

void MultiRewardInstanceDisplay::DisplayInstance(const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                                 const RewardDisplayPresets& presets,
                                                 const DisplayAssignedEvent& onAssigned) const {
    if (const auto multi = reward.As<MultiRewardInstance>())
        for (const auto& child : multi->Rewards())
            DisplaySubInstance(child, CustomParentTransform_ ? CustomParentTransform_ : parent, presets, onAssigned);
}

bool MultiRewardInstanceDisplay::DisplaySubInstance(const Ref<IRewardInstance>& subReward, const Ref<Transform>& parent,
                                                    const RewardDisplayPresets& presets,
                                                    const DisplayAssignedEvent& onAssigned) const {
    return DisplayRewardInstance(subReward, parent, presets, onAssigned);
}

void MultiRewardInstanceDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    if (const auto multi = reward.As<MultiRewardInstance>()) DisplayRewardInstance(*multi, 0);
}

void MultiRewardInstanceDisplay::ReleaseToPool() {
    // The children go first, so that they aren't carried off inside this object when it is
    // released itself.
    ReleaseToPool(CustomParentTransform_);
    ABaseRewardInstanceDisplay::ReleaseToPool();
}

} // namespace Qorv
