/*
 * Fills a definition display, and on release hands it to the pool, or discards it when no pool
 * service exists.
 */
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplaysPool.h"

namespace Qorv {

REGISTER_TYPE(ABaseRewardDefinitionDisplay);

void ABaseRewardDefinitionDisplay::SetRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) {
    DisplayRewardDefinition(definition, totalWeight);
    // Comes last, so that listeners find the new definition already shown.
    DispatchDisplayChanged();
}

void ABaseRewardDefinitionDisplay::ReleaseToPool() {
    if (const auto pool = AGame::Service<RewardDisplaysPool>())
        pool->ReleaseDisplay(*this);
    else
        RewardDisplaysPool::Discard(GetTransform());
}

} // namespace Qorv
