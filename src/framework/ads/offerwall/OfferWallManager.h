#pragma once
// Pays an offer wall's credits into the player's wallet, and lets them fly into the bar or shows them in a window.

#include "framework/ads/offerwall/AOfferWallManager.h"

namespace Qorv {

class WindowDefinition;

class OfferWallManager : public AOfferWallManager {
public:
    static void Describe(TypeBuilder<OfferWallManager>& type);

protected:
    void OnRewardReceived(const Ref<IRewardInstance>& reward, const std::string& customWalletID) override;
    virtual bool TryClaimReward(const Ref<IRewardInstance>& reward, const std::string& customWalletID);
    virtual bool TryGetTargetWalletRewardClaimer(Ref<GlobalWalletRewardClaimer>& claimer) const;

private:
    // Gets the granted reward as its context, and has to play its fly-in.
    Ref<WindowDefinition> ClaimRewardWindow_;
};

} // namespace Qorv
