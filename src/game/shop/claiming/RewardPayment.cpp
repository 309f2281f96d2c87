/*
 * Claims a reward that is to be paid for, and returns true as soon as any part of it was granted.
 */
#include "game/shop/claiming/RewardPayment.h"

#include "framework/core/game/AGame.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Entities {

bool TryPay(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer->CanBeFullyClaimed(reward)) return false;
    if (claimer->TryClaim(reward, metaData)) return true;
    // A claim can fall short despite the check above; the claimed flags of the single parts then
    // show whether something was given.
    const bool isPartPaid = std::ranges::any_of(RewardUtils::FlattenRewardInstanceToList(reward),
                                                [](const Ref<IRewardInstance>& part) { return part->IsClaimed(); });
    // A daily deal is on sale until its reward is claimed.
    if (isPartPaid) reward->IsClaimed(true);
    return isPartPaid;
}

} // namespace Entities
