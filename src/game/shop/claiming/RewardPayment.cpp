#include "game/shop/claiming/RewardPayment.h"

#include "framework/core/game/AGame.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Entities {

bool TryPay(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer->CanBeFullyClaimed(reward)) return false;
    return claimer->TryClaim(reward, metaData) ||
           std::ranges::any_of(RewardUtils::FlattenRewardInstanceToList(reward),
                               [](const Ref<IRewardInstance>& part) { return part->IsClaimed(); });
}

} // namespace Entities
