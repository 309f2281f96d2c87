/*
 * Accepts a reward by its type alone, so any other kind, or an unclaimed or claimed state, makes
 * no difference beyond that.
 */
#include "framework/ads/removal/RemoveAdsRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/removal/RemoveAdsReward.h"

namespace Qorv {

REGISTER_TYPE(RemoveAdsRewardDisplay);

bool RemoveAdsRewardDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return reward.Is<RemoveAdsRewardInstance>();
}

} // namespace Qorv
