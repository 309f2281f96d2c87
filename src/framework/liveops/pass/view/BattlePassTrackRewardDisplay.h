#pragma once
// Shows the reward that opens a track, in that track's look.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "framework/ui/visuals/VisualSwitcherBundle.h"

namespace Qorv {

class BattlePassTrackRewardDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<BattlePassTrackRewardDisplay>& type);

    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

private:
    VisualSwitcherBundle VisualSwitcher_;
};

} // namespace Qorv
