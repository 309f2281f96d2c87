#pragma once
// Puts the currencies of a bought offer into the global wallet, all of them or none. Its claim window is handed the
// DisplayUpdates, and must play them: until then the shown balances stay behind.

#include "framework/offers/older/ABundleRewardResolver.h"

namespace Qorv {

class IGlobalCurrencyClaimer;
class IRewardInstance;
class WindowDefinition;
class WindowManager;

class GlobalCurrencyRewardResolver : public ABundleRewardResolver {
public:
    static void Describe(TypeBuilder<GlobalCurrencyRewardResolver>& type);

protected:
    bool ApplyReward(OlderOffers::IAPOfferDefinition& offer, const Ref<StoreProduct>& product) override;

private:
    bool TryClaimIntoWindow(IGlobalCurrencyClaimer& claimer, const Ref<IRewardInstance>& reward,
                            WindowManager& windows) const;
    std::string Refusal(const StoreProduct& product, std::string_view reason) const;

    bool OpenClaimWindow_ = true;
    Ref<WindowDefinition> ClaimWindowDefinition_;
};

} // namespace Qorv
