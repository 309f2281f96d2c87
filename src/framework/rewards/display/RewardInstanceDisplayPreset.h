#pragma once
// A preset makes the displays for the rewards that its template can show. A region has a list of presets, of which the
// first that fits is taken: one that shows anything belongs at the end.

#include "framework/rewards/display/ARewardDisplayPreset.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class ABaseRewardInstanceDisplay;
class RewardInstanceDisplayPreset;
using RewardDisplayPresets = std::vector<Ref<RewardInstanceDisplayPreset>>;

class RewardInstanceDisplayPreset : public ANestingDisplayPreset<RewardInstanceDisplayPreset> {
public:
    using Display = Ref<ABaseRewardInstanceDisplay>;

    bool CanDisplayRewardInstance(const Ref<IRewardInstance>& reward) const;

    // From the pool, if the preset is pooled.
    virtual Display GetRewardInstanceDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    virtual Display GetNewRewardInstanceDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    // The template's own, which all share: to be asked, never filled.
    virtual Display GetRewardInstanceDisplayInTembrel() const;
    Ref<Transform> InstantiateForPool() override;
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
