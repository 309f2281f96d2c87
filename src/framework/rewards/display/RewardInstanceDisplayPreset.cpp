/*
 * Chooses a preset for a reward and gets a display from it. The choice asks the display in each
 * preset's template, so nothing is instantiated until one fits. The chosen preset then goes to the
 * pool if FindPool gives one, and otherwise instantiates its template. The asset with the shared
 * list runs the same two searches on its own presets.
 */
#include "framework/rewards/display/RewardInstanceDisplayPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/rewards/display/RewardDisplaysPool.h"

namespace Qorv {

REGISTER_TYPE(RewardInstanceDisplayPreset);
REGISTER_TYPE(AvailableRewardInstanceDisplays);

// A preset without a template, or whose template has no such display, fits no reward.
bool RewardInstanceDisplayPreset::CanDisplayRewardInstance(const Ref<IRewardInstance>& reward) const {
    const Display display = GetRewardInstanceDisplayInTembrel();
    return display && display->CanDisplay(reward);
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetRewardInstanceDisplay(const Ref<Transform>& parent,
                                                                                      Keep keep) {
    const auto pool = FindPool();
    return pool ? pool->GetDisplay(*this, parent, keep) : GetNewRewardInstanceDisplay(parent, keep);
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetNewRewardInstanceDisplay(const Ref<Transform>& parent,
                                                                                         Keep keep) {
    // The template needs a reward display on its root, since the component is used unchecked. The
    // display then remembers the preset that made it.
    const Display display = InstantiateTembrel(parent, keep)->GetComponent<ABaseRewardInstanceDisplay>();
    display->Preset(this);
    return display;
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetRewardInstanceDisplayInTembrel() const {
    return DisplayTembrel() ? DisplayTembrel()->GetComponent<ABaseRewardInstanceDisplay>() : nullptr;
}

// Makes a new display directly, since GetRewardInstanceDisplay would turn back to the pool.
Ref<Transform> RewardInstanceDisplayPreset::InstantiateForPool() {
    return &GetNewRewardInstanceDisplay(nullptr)->GetTransform();
}

namespace RewardInstanceDisplayPresetExtensions {

Ref<RewardInstanceDisplayPreset> GetDisplayPresetForInstance(const RewardDisplayPresets& presets,
                                                             const Ref<IRewardInstance>& reward) {
    // Order decides: if the first and third presets both fit, the first is taken. The list must
    // not hold null entries.
    for (const auto& preset : presets)
        if (preset->CanDisplayRewardInstance(reward)) return preset;
    return nullptr;
}

Ref<ABaseRewardInstanceDisplay> GetDisplayForInstance(const RewardDisplayPresets& presets,
                                                      const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                                      Keep keep) {
    const auto preset = GetDisplayPresetForInstance(presets, reward);
    return preset ? preset->GetRewardInstanceDisplay(parent, keep) : nullptr;
}

} // namespace RewardInstanceDisplayPresetExtensions

void AvailableRewardInstanceDisplays::Describe(TypeBuilder<AvailableRewardInstanceDisplays>& type) {
    type.Base<DataAsset>();
    type.Field("Displays", &AvailableRewardInstanceDisplays::Displays_);
}

Ref<RewardInstanceDisplayPreset>
AvailableRewardInstanceDisplays::GetDisplayPresetForInstance(const Ref<IRewardInstance>& reward) const {
    return RewardInstanceDisplayPresetExtensions::GetDisplayPresetForInstance(Displays_, reward);
}

Ref<ABaseRewardInstanceDisplay>
AvailableRewardInstanceDisplays::GetDisplayForInstance(const Ref<IRewardInstance>& reward) const {
    // Passes no parent, so the caller has to place the display.
    return RewardInstanceDisplayPresetExtensions::GetDisplayForInstance(Displays_, reward, nullptr);
}

} // namespace Qorv
