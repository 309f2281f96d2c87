#pragma once
// What windows are handed around an exchange: what a button is about to sell, and what there is to claim.

#include "framework/offers/older/OfferDefinitions.h"

namespace Qorv::OlderOffers {

struct BaseExchangeButtonParams {
    Ref<IRewardInstance> RewardInstance;
    Ref<ICurrencyAmount> Price;
};

struct OfferExchangeButtonParams {
    Ref<IVirtualCurrencyOfferDefinition> CurrentOfferDefinition;
    Ref<IRewardInstance> RewardInstance;
};

// What a video adds to a claimed reward.
enum class BonusClaimForAdType { none, doubleCurrencies, doubleAll, getFromPool };

struct ClaimRewardParams {
    Ref<IVirtualCurrencyOfferDefinition> OfferDefinition;
    // None if it is still to be made from the definition.
    Ref<IRewardInstance> OfferInstance;
    bool CanClaimAgain = false;
    Ref<IRewardInstance> OriginalReward;
    Ref<CurrencyAmount<int>> KeysUnlockPrice;
    BonusClaimForAdType BonusType = BonusClaimForAdType::none;
    std::string BonusAdID;
};

} // namespace Qorv::OlderOffers
