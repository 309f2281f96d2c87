#pragma once
// The service of the older offers. It searches one list of generators by ID, and another for missing currency.

#include "framework/core/services/AService.h"
#include "framework/offers/older/IOfferManager.h"

namespace Qorv {
class WindowDefinition;
}

namespace Qorv::OlderOffers {

class BaseOfferManager : public AServiceManager<IOfferManager>, public virtual IOfferManager {
public:
    static void Describe(TypeBuilder<BaseOfferManager>& type);

    Ref<IOfferDefinition> GetOffer(const std::string& offerID) const override;
    Ref<IAPOfferDefinition> GetRealCurrencyOffer(const std::string& offerID) const override;
    Ref<IVirtualCurrencyOfferDefinition> GetVirtualCurrencyOffer(const std::string& offerID) const override;
    const Generators& OfferGenerators() const override { return OfferGenerators_; }

    bool DisplayOffer(const std::vector<Ref<ICurrencyAmount>>& neededAmounts) override;
    // The closest offer of all currency generators, or none.
    Ref<AOfferDefinition> TryGetCurrencyOffer(const Ref<ICurrencyAmount>& needed) const;
    bool ShowClaimWindow(const Ref<IRewardInstance>& reward) override;

    void TryRemoteUpdateGenerators();

private:
    Ref<WindowDefinition> SingleOfferWindow_;
    Ref<WindowDefinition> ClaimWindow_;
    Generators OfferGenerators_;
    Generators CurrencyOfferGenerators_;
};

} // namespace Qorv::OlderOffers
