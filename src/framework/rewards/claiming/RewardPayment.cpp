/*
 * Asks the global claimer first whether the whole reward fits, then claims it, and only after a
 * failed claim looks through the leaves for pieces that went through.
 */
#include "framework/rewards/claiming/RewardPayment.h"

#include "framework/core/game/AGame.h"
#include "framework/rewards/model/RewardUtils.h"

namespace Qorv {

bool TryPay(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer || !claimer->CanBeFullyClaimed(reward)) return false;
    if (claimer->TryClaim(reward, metaData)) return true;
    const RewardList parts = RewardUtils::FlattenRewardInstanceToList(reward);
    // A claimed empty leaf proves nothing, as no goods came with it.
    const bool isPartPaid = std::ranges::any_of(
        parts, [](const Ref<IRewardInstance>& part) { return part->IsClaimed() && !part.Is<IEmptyRewardInstance>(); });
    // An offer may be on sale until its reward is claimed.
    if (isPartPaid) reward->IsClaimed(true);
    return isPartPaid;
}

} // namespace Qorv
