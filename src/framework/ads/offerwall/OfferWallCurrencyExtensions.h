#pragma once
// Makes rewards of an offer wall's report without any bookkeeping: each is worth what the network says is new.

#include "framework/ads/offerwall/IOfferWallManager.h"

#include <functional>

namespace Qorv::OfferWallCurrencyExtensions {

// Where an offer wall's currencies begin their flight, in the world.
inline const Vector3 FlyInSource{0, 0, 30};

bool TryGetCurrencyRewardInstance(const OfferWallCurrencyUpdate& update, const IOfferWallManager& manager,
                                  Ref<IRewardInstance>& reward);
bool TryGetReward(const OfferWallCurrencyUpdates& updates, Ref<IRewardInstance>& reward);

// Gives no reward, the only one, or a multi reward. True if every update has produced one.
bool TryCollectRewards(const OfferWallCurrencyUpdates& updates,
                       const std::function<Ref<IRewardInstance>(const OfferWallCurrencyUpdate&)>& rewardOf,
                       Ref<IRewardInstance>& reward);

} // namespace Qorv::OfferWallCurrencyExtensions
