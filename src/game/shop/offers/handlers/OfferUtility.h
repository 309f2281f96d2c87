#pragma once
// The step of a purchase that grants the reward, which all kinds of price share, and helpers for showing an offer.

#include "engine/base/OrderedMap.h"
#include "game/shop/offers/model/IOffer.h"

namespace Entities::OfferUtility {

enum class GrantResult { Granted, NoClaimer, NotFullyClaimable, Refused };

// A new reward, unless the offer is an instance that keeps its own. None if it can't be made, as one that only a later
// version knows. An offer without a generator, such as an entry to a dungeon, has an empty one.
Ref<IRewardInstance> RewardOf(IOffer& offer);

// Whether TryClaimReward would work now.
bool CanGrant(const Ref<IBaseOffer>& offer);

// Takes no price and records no purchase. The callback gets the context, or none if the reward wasn't granted.
bool TryClaimReward(IOffer& offer, const Ref<PurchaseContext>& context, const PurchaseCallback& onClaimed = nullptr);

// Grants a reward that the offer has generated, with its currencies doubled if that is due. It logs nothing.
GrantResult Grant(const IOffer& offer, const Ref<IRewardInstance>& reward);

// All that the reward gives of the first currency in it, or none. The reward stays as it is.
Ref<ICurrencyAmount> FirstCurrencyTotal(const Ref<IRewardInstance>& reward);

// Throws an ArgumentException if two presets have the same key.
OrderedMap<std::string, std::string> ToStringDictionary(const LocalizationParamPresets& presets);

} // namespace Entities::OfferUtility
