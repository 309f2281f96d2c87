/*
 * Asks the daily reward manager whether a track or a quest has a reward to claim, and answers no
 * while there is no such manager.
 */
#include "game/progression/daily/DailyRewardClaimableCondition.h"

#include "engine/reflection/Describe.h"
#include "game/progression/daily/DailyRewardManager.h"

namespace Entities {

REGISTER_TYPE(DailyRewardClaimableCondition);

void DailyRewardClaimableCondition::Describe(TypeBuilder<DailyRewardClaimableCondition>& type) {
    type.Base<ABoolCondition>();
    type.StoredName("DailyRewClaimableCond");
}

bool DailyRewardClaimableCondition::GetValue() const {
    const auto manager = AGame::Service<DailyRewardManager>();
    return manager && manager->IsAnyClaimable();
}

} // namespace Entities
