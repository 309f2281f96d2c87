#include "framework/rewards/display/RewardInstanceDisplayPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/utils/logging/Debug.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(RewardInstanceDisplayPreset);
REGISTER_TYPE(AvailableRewardInstanceDisplays);

void RewardInstanceDisplayPreset::Describe(TypeBuilder<RewardInstanceDisplayPreset>& type) {
    type.Base<ARewardDisplayPreset>();
    type.Field("ReplaceByDisplayPresets", &RewardInstanceDisplayPreset::ReplaceByDisplayPresets_);
    type.Field("AddDisplayPresets", &RewardInstanceDisplayPreset::AddDisplayPresets_);
    type.Field("RemoveDisplayPresets", &RewardInstanceDisplayPreset::RemoveDisplayPresets_);
}

bool RewardInstanceDisplayPreset::CanDisplayRewardInstance(const Ref<IRewardInstance>& reward) const {
    const Display display = GetRewardInstanceDisplayInTembrel();
    return display && display->CanDisplay(reward);
}

RewardDisplayPresets
RewardInstanceDisplayPreset::GetDisplayPresetsForNestedDisplays(RewardDisplayPresets presets) const {
    switch (DisplayListModification_) {
    case DisplayListModificationType::Unmodified: return presets;
    case DisplayListModificationType::Replace: return ReplaceByDisplayPresets_;
    case DisplayListModificationType::AddAndRemove:
        for (const auto& removed : RemoveDisplayPresets_)
            if (const auto found = std::ranges::find(presets, removed); found != presets.end()) presets.erase(found);
        for (const auto& added : AddDisplayPresets_)
            if (std::ranges::count(presets, added) == 0) presets.push_back(added);
        return presets;
    }
    throw ArgumentOutOfRangeException("There is no such modification of a display list.");
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetRewardInstanceDisplay(const Ref<Transform>& parent,
                                                                                      Keep keep) {
    if (Pooled()) {
        if (cachedDisplayPool_ || AGame::TryGetService(cachedDisplayPool_))
            return cachedDisplayPool_->GetDisplay(*this, parent, keep);
        Debug::LogError(Log::I(this) +
                        "RewardDisplaysPool not found while Pooled is set to true. New instance will be created");
    }
    return GetNewRewardInstanceDisplay(parent, keep);
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetNewRewardInstanceDisplay(const Ref<Transform>& parent,
                                                                                         Keep keep) {
    const auto object = Instantiate(DisplayTembrel(), keep == Keep::LocalPlacement ? parent : nullptr);
    if (keep == Keep::WorldPlacement) object->GetTransform().SetParent(parent, keep);
    const Display display = object->GetComponent<ABaseRewardInstanceDisplay>();
    display->Preset(this);
    return display;
}

Ref<ABaseRewardInstanceDisplay> RewardInstanceDisplayPreset::GetRewardInstanceDisplayInTembrel() const {
    return DisplayTembrel() ? DisplayTembrel()->GetComponent<ABaseRewardInstanceDisplay>() : nullptr;
}

Ref<Transform> RewardInstanceDisplayPreset::InstantiateForPool() {
    return &GetNewRewardInstanceDisplay(nullptr)->GetTransform();
}

namespace RewardInstanceDisplayPresetExtensions {

Ref<RewardInstanceDisplayPreset> GetDisplayPresetForInstance(const RewardDisplayPresets& presets,
                                                             const Ref<IRewardInstance>& reward) {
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
    return RewardInstanceDisplayPresetExtensions::GetDisplayForInstance(Displays_, reward, nullptr);
}

} // namespace Qorv
