#pragma once
// The view of what one reward definition can give, before anything is rolled.
//
// `totalWeight`, here and in the rest of this folder, is the weight of the whole group in which the definition is
// drawn; 0 outside of one.

#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class RewardDefinitionDisplayPreset;

class ABaseRewardDefinitionDisplay : public ParentViewBehaviour {
public:
    // Also asked of templates.
    virtual bool CanDisplay(const Ref<IRewardDefinition>& definition) const = 0;
    void SetRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight = 0);
    virtual void ReleaseToPool();

    Event<ABaseRewardDefinitionDisplay&>& OnDisplayChanged() { return onDisplayChanged_; }
    void DispatchDisplayChanged() { onDisplayChanged_.Invoke(*this); }
    // The one that made it, if any did.
    const Ref<RewardDefinitionDisplayPreset>& DisplayPreset() const { return displayPreset_; }
    void DisplayPreset(const Ref<RewardDefinitionDisplayPreset>& preset) { displayPreset_ = preset; }

protected:
    virtual void DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) = 0;

private:
    Ref<RewardDefinitionDisplayPreset> displayPreset_;
    Event<ABaseRewardDefinitionDisplay&> onDisplayChanged_;
};

} // namespace Qorv
