#pragma once
// The view of one reward. Each kind of reward has a subclass, a template with it on the root, and a preset that names
// it.

#include "framework/rewards/model/IRewardInstance.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;
class RewardInstanceDisplayPreset;

class ABaseRewardInstanceDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ABaseRewardInstanceDisplay>& type);

    // Also asked of templates.
    virtual bool CanDisplay(const Ref<IRewardInstance>& reward) const = 0;
    void SetRewardInstance(const Ref<IRewardInstance>& reward);
    virtual void ReleaseToPool();

    Event<ABaseRewardInstanceDisplay&>& OnDisplayChanged() { return onDisplayChanged_; }
    // The one that made it, if any did.
    const Ref<RewardInstanceDisplayPreset>& Preset() const { return preset_; }
    void Preset(const Ref<RewardInstanceDisplayPreset>& preset) { preset_ = preset; }

protected:
    virtual void DisplayRewardInstance(const Ref<IRewardInstance>& reward) = 0;

private:
    Ref<AToggleableBehaviour> IsInstanceClaimedToggle_;
    // Further displays inside this one, which get the same reward.
    std::vector<Ref<ABaseRewardInstanceDisplay>> ChildDisplays_;
    Ref<RewardInstanceDisplayPreset> preset_;
    Event<ABaseRewardInstanceDisplay&> onDisplayChanged_;
};

} // namespace Qorv
