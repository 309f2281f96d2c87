#pragma once
// Takes the price from the player's wallet and puts the reward's currencies into it. Its claim window is handed the
// DisplayUpdates, and must play them: until then the shown balances stay behind.

#include "framework/offers/older/view/AVCOfferExchangeButton.h"

namespace Qorv {

class WindowDefinition;

namespace OlderOffers {

class VCOfferExchangeButton : public AVCOfferExchangeButton {
public:
    static void Describe(TypeBuilder<VCOfferExchangeButton>& type);

protected:
    void HandleExchange(const Ref<IVirtualCurrencyOfferDefinition>& definition,
                        const Ref<IVirtualCurrencyOfferInstance>& instance) override;
    bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) override;

private:
    bool OpenClaimWindow_ = true;
    Ref<WindowDefinition> ClaimWindowDefinition_;
};

} // namespace OlderOffers
} // namespace Qorv
