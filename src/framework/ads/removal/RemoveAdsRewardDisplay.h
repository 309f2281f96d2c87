#pragma once
// Shows the reward that removes adverts. There is only one of its kind, so the template says it all.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"

namespace Qorv {

class RemoveAdsRewardDisplay : public ABaseRewardInstanceDisplay {
public:
    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>&) override {}
};

} // namespace Qorv
