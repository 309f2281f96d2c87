#pragma once
// A preset makes the displays for the rewards that its template can show. A region has a list of presets, of which the
// first that fits is taken: one that shows anything belongs at the end.

#include "framework/rewards/display/ARewardDisplayPreset.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class ABaseRewardInstanceDisplay;
class RewardDisplaysPool;
class RewardInstanceDisplayPreset;
using RewardDisplayPresets = std::vector<Ref<RewardInstanceDisplayPreset>>;

class RewardInstanceDisplayPreset : public ARewardDisplayPreset {
public:
    using Display = Ref<ABaseRewardInstanceDisplay>;

    static void Describe(TypeBuilder<RewardInstanceDisplayPreset>& type);

    bool CanDisplayRewardInstance(const Ref<IRewardInstance>& reward) const;
    virtual RewardDisplayPresets GetDisplayPresetsForNestedDisplays(RewardDisplayPresets presets) const;

    // From the pool, if the preset is pooled.
    virtual Display GetRewardInstanceDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    virtual Display GetNewRewardInstanceDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    // The template's own, which all share: to be asked, never filled.
    virtual Display GetRewardInstanceDisplayInTembrel() const;
    Ref<Transform> InstantiateForPool() override;

private:
    RewardDisplayPresets ReplaceByDisplayPresets_;
    RewardDisplayPresets AddDisplayPresets_;
    RewardDisplayPresets RemoveDisplayPresets_;
    Ref<RewardDisplaysPool> cachedDisplayPool_;
};

// These give none if no preset fits.
namespace RewardInstanceDisplayPresetExtensions {

Ref<RewardInstanceDisplayPreset> GetDisplayPresetForInstance(const RewardDisplayPresets& presets,
                                                             const Ref<IRewardInstance>& reward);
Ref<ABaseRewardInstanceDisplay> GetDisplayForInstance(const RewardDisplayPresets& presets,
                                                      const Ref<IRewardInstance>& reward, const Ref<Transform>& parent,
                                                      Keep keep = Keep::LocalPlacement);

} // namespace RewardInstanceDisplayPresetExtensions

// A list of presets that regions share.
class AvailableRewardInstanceDisplays : public DataAsset {
public:
    static void Describe(TypeBuilder<AvailableRewardInstanceDisplays>& type);

    const RewardDisplayPresets& Displays() const { return Displays_; }
    Ref<RewardInstanceDisplayPreset> GetDisplayPresetForInstance(const Ref<IRewardInstance>& reward) const;
    Ref<ABaseRewardInstanceDisplay> GetDisplayForInstance(const Ref<IRewardInstance>& reward) const;

private:
    RewardDisplayPresets Displays_;
};

} // namespace Qorv
