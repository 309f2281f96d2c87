/*
 * Runs a reward through the type dividers in their listed order. The list that one returns is the
 * input of the next, so all add to the same slots, and a reward that none of them takes leaves the
 * slots unchanged.
 */
#include "framework/rewards/divider/RewardDivider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARewardTypeDivider<>);
REGISTER_TYPE(RewardDivider);

void RewardDivider::Describe(TypeBuilder<RewardDivider>& type) {
    type.Base<DataAsset>();
    type.Field("SingleTypeDividers", &RewardDivider::SingleTypeDividers_);
}

RewardList RewardDivider::DivideToInstances(IRewardDefinition& definition, int count, RewardList destList) const {
    Ref<IRewardInstance> reward;
    // The chance is rolled once, before the dividers, so they all share one outcome.
    if (!definition.TryCreateReward(reward)) return destList;
    return DivideToInstances(reward, count, std::move(destList));
}

RewardList RewardDivider::DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList) const {
    for (const auto& divider : SingleTypeDividers_)
        destList = divider->DivideToInstances(reward, count, std::move(destList));
    return destList;
}

} // namespace Qorv
