#pragma once
// Splits a reward over a number of slots, by letting each of its type dividers in turn add to the same slots.

#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/rewards/divider/ARewardTypeDivider.h"

namespace Qorv {

class RewardDivider : public DataAsset {
public:
    static void Describe(TypeBuilder<RewardDivider>& type);

    // If the definition's chance fails, the list comes back as it was.
    RewardList DivideToInstances(IRewardDefinition& definition, int count, RewardList destList = {}) const;
    RewardList DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList = {}) const;

private:
    std::vector<Ref<ARewardTypeDivider<>>> SingleTypeDividers_;
};

} // namespace Qorv
