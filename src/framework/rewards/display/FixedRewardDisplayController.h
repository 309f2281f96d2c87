#pragma once
// Shows rewards on displays that are part of its template, each on the first free one that can show it. So nothing is
// created while a list scrolls, and the template's states can reach into the displays.

#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Qorv {

class FixedRewardDisplayController : public AListRewardInstanceDisplayController {
public:
    static void Describe(TypeBuilder<FixedRewardDisplayController>& type);

    void Hide() override { CleanDisplay(); }
    void CleanDisplay() override;

protected:
    bool TryDisplayReward(const Ref<IRewardInstance>& reward) override;

private:
    std::vector<Ref<ABaseRewardInstanceDisplay>> Displays_; // One is free while its object is inactive.
};

} // namespace Qorv
