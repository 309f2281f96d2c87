/*
 * Both ways of making a reward draw on GetRewardInstance and differ in how they report nothing:
 * CreateReward gives an empty reward, TryCreateReward gives false and a null one.
 */
#include "framework/rewards/definitions/ARewardDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

REGISTER_TYPE(ARewardDefinition);

void ARewardDefinition::Describe(TypeBuilder<ARewardDefinition>& type) {
    type.Implements<IRewardDefinition>();
}

Ref<IRewardInstance> ARewardDefinition::CreateReward(ChanceCheck check) {
    // With Skip, ShouldPass isn't asked at all.
    if (check == ChanceCheck::Skip || ShouldPass())
        if (const auto reward = GetRewardInstance()) return reward;
    return New<EmptyRewardInstance>();
}

bool ARewardDefinition::TryCreateReward(Ref<IRewardInstance>& reward) {
    reward = ShouldPass() ? GetRewardInstance() : nullptr;
    return bool(reward);
}

} // namespace Qorv
