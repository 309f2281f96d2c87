#pragma once
// The last resort of the claim window's lists: it hands any reward to a region inside it. So a new kind of reward
// that has a tile is shown there without a template for each view.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"

namespace Qorv {
class ARewardInstanceDisplayController;
}

namespace Entities {

class NestedRewardDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<NestedRewardDisplay>& type);

    bool CanDisplay(const Ref<IRewardInstance>&) const override { return true; }
    void ReleaseToPool() override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

private:
    Ref<ARewardInstanceDisplayController> Region_;
};

} // namespace Entities
