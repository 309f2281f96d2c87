#pragma once
// A preset makes the displays for the definitions that its template can show. Of a region's list, the first that fits
// is taken.

#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/rewards/display/ARewardDisplayPreset.h"

namespace Qorv {

class ABaseRewardDefinitionDisplay;
class RewardDefinitionDisplayPreset;
using DefinitionDisplayPresets = std::vector<Ref<RewardDefinitionDisplayPreset>>;

class RewardDefinitionDisplayPreset : public ANestingDisplayPreset<RewardDefinitionDisplayPreset> {
public:
    using Display = Ref<ABaseRewardDefinitionDisplay>;

    virtual bool CanDisplayRewardDefinition(const Ref<IRewardDefinition>& definition) const;

    // From the pool, if the preset is pooled.
    virtual Display GetRewardDefinitionDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    virtual Display GetNewRewardDefinitionDisplay(const Ref<Transform>& parent, Keep keep = Keep::LocalPlacement);
    // The template's own, which all share: to be asked, never filled.
    virtual Display GetRewardDefinitionDisplayInTembrel() const;
    Ref<Transform> InstantiateForPool() override;
};

// These give none if no preset fits.
namespace RewardDefinitionDisplayPresetExtensions {

Ref<RewardDefinitionDisplayPreset> GetDisplayPresetForDefinition(const DefinitionDisplayPresets& presets,
                                                                 const Ref<IRewardDefinition>& definition);
Ref<ABaseRewardDefinitionDisplay> GetDisplayForDefinition(const DefinitionDisplayPresets& presets,
                                                          const Ref<IRewardDefinition>& definition,
                                                          const Ref<Transform>& parent,
                                                          Keep keep = Keep::LocalPlacement);

} // namespace RewardDefinitionDisplayPresetExtensions

// A list of presets that regions share.
class AvailableRewardDefinitionDisplays : public DataAsset {
public:
    static void Describe(TypeBuilder<AvailableRewardDefinitionDisplays>& type);

    const DefinitionDisplayPresets& Displays() const { return Displays_; }
    Ref<RewardDefinitionDisplayPreset> GetDisplayPresetForDefinition(const Ref<IRewardDefinition>& definition) const;
    Ref<ABaseRewardDefinitionDisplay> GetDisplayForDefinition(const Ref<IRewardDefinition>& definition) const;

private:
    DefinitionDisplayPresets Displays_;
};

} // namespace Qorv
