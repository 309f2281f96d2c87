#pragma once
// The service that knows how much of an offer wall's running totals the player has been paid.

#include "framework/ads/AdTypes.h"
#include "framework/core/services/IService.h"
#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class IOfferWallManager : public virtual IService {
public:
    // Names the custom wallet that holds what was paid. None stands for the manager's own.
    using WalletID = std::optional<std::string>;

    // The game's currency for one of the network's, or none.
    virtual CurrencyRef TranslateId(const std::string& currencyID) const = 0;
    // Gives what has not been paid yet, and is true only if every update has something new. It pays nothing.
    virtual bool TryGetRewardDifference(const OfferWallCurrencyUpdates& updates, Ref<IRewardInstance>& reward,
                                        const WalletID& customWalletID) = 0;
    // Records a granted reward as paid. The caller resets its claimed state first.
    virtual bool ConfirmRewardsAsClaimed(const Ref<IRewardInstance>& reward, const WalletID& customWalletID) = 0;
};

} // namespace Qorv
