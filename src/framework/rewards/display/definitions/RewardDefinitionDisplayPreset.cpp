/*
 * Finds the preset that fits a definition and gets a display from it. Each preset asks the display
 * on its template whether it can show the definition, and the first that agrees is taken. Its
 * display then comes from the pool if there is one, and is otherwise instantiated;
 * InstantiateForPool makes its instances by that same route.
 */
#include "framework/rewards/display/definitions/RewardDefinitionDisplayPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"

namespace Qorv {

REGISTER_TYPE(RewardDefinitionDisplayPreset);
REGISTER_TYPE(AvailableRewardDefinitionDisplays);

// Asks the template, so going through a list of presets instantiates nothing. A template that is
// missing or has no display component fits no definition.
bool RewardDefinitionDisplayPreset::CanDisplayRewardDefinition(const Ref<IRewardDefinition>& definition) const {
    const Display display = GetRewardDefinitionDisplayInTembrel();
    return display && display->CanDisplay(definition);
}

Ref<ABaseRewardDefinitionDisplay>
RewardDefinitionDisplayPreset::GetRewardDefinitionDisplay(const Ref<Transform>& parent, Keep keep) {
    const auto pool = FindPool();
    return pool ? pool->GetDisplay(*this, parent, keep) : GetNewRewardDefinitionDisplay(parent, keep);
}

Ref<ABaseRewardDefinitionDisplay>
RewardDefinitionDisplayPreset::GetNewRewardDefinitionDisplay(const Ref<Transform>& parent, Keep keep) {
    // Relies on the template having a display component, as there is no null check here. A preset
    // chosen through CanDisplayRewardDefinition has passed that test.
    const Display display = InstantiateTembrel(parent, keep)->GetComponent<ABaseRewardDefinitionDisplay>();
    // Tells the new display which preset it came from.
    display->DisplayPreset(this);
    return display;
}

Ref<ABaseRewardDefinitionDisplay> RewardDefinitionDisplayPreset::GetRewardDefinitionDisplayInTembrel() const {
    return DisplayTembrel() ? DisplayTembrel()->GetComponent<ABaseRewardDefinitionDisplay>() : nullptr;
}

Ref<Transform> RewardDefinitionDisplayPreset::InstantiateForPool() {
    // Made without a parent, and handed over as its transform.
    return &GetNewRewardDefinitionDisplay(nullptr)->GetTransform();
}

namespace RewardDefinitionDisplayPresetExtensions {

Ref<RewardDefinitionDisplayPreset> GetDisplayPresetForDefinition(const DefinitionDisplayPresets& presets,
                                                                 const Ref<IRewardDefinition>& definition) {
    // The order of the list decides. If a definition suits both a general and a more specific
    // display, the specific preset has to stand first or it is never reached. Entries are used
    // unchecked, so none may be null.
    for (const auto& preset : presets)
        if (preset->CanDisplayRewardDefinition(definition)) return preset;
    return nullptr;
}

Ref<ABaseRewardDefinitionDisplay> GetDisplayForDefinition(const DefinitionDisplayPresets& presets,
                                                          const Ref<IRewardDefinition>& definition,
                                                          const Ref<Transform>& parent, Keep keep) {
    const auto preset = GetDisplayPresetForDefinition(presets, definition);
    return preset ? preset->GetRewardDefinitionDisplay(parent, keep) : nullptr;
}

} // namespace RewardDefinitionDisplayPresetExtensions

void AvailableRewardDefinitionDisplays::Describe(TypeBuilder<AvailableRewardDefinitionDisplays>& type) {
    type.Base<DataAsset>();
    type.Field("Displays", &AvailableRewardDefinitionDisplays::Displays_);
}

Ref<RewardDefinitionDisplayPreset>
AvailableRewardDefinitionDisplays::GetDisplayPresetForDefinition(const Ref<IRewardDefinition>& definition) const {
    return RewardDefinitionDisplayPresetExtensions::GetDisplayPresetForDefinition(Displays_, definition);
}

Ref<ABaseRewardDefinitionDisplay>
AvailableRewardDefinitionDisplays::GetDisplayForDefinition(const Ref<IRewardDefinition>& definition) const {
    // The display gets no parent here, so placing it is left to the caller.
    return RewardDefinitionDisplayPresetExtensions::GetDisplayForDefinition(Displays_, definition, nullptr);
}

} // namespace Qorv
