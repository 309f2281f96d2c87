#pragma once
// The service that finds older offers. Each lookup gives the first match among its generators, or none.

#include "framework/core/services/IService.h"
#include "framework/offers/older/AOfferGenerator.h"

namespace Qorv::OlderOffers {

class IOfferManager : public virtual IService {
public:
    using Generators = std::vector<Ref<ABaseOfferGenerator>>;

    virtual Ref<IOfferDefinition> GetOffer(const std::string& offerID) const = 0;
    virtual Ref<IAPOfferDefinition> GetRealCurrencyOffer(const std::string& offerID) const = 0;
    virtual Ref<IVirtualCurrencyOfferDefinition> GetVirtualCurrencyOffer(const std::string& offerID) const = 0;

    virtual const Generators& OfferGenerators() const = 0;
    template <class T> Ref<T> GetOfferGenerator() const {
        for (const Ref<ABaseOfferGenerator>& generator : OfferGenerators())
            if (const Ref<T> match = generator.As<T>()) return match;
        return nullptr;
    }

    // Both are true if they have opened a window. The first hands it an OfferList, with the closest offer for each
    // amount that has one.
    virtual bool DisplayOffer(const std::vector<Ref<ICurrencyAmount>>& neededAmounts) = 0;
    virtual bool ShowClaimWindow(const Ref<IRewardInstance>& reward) = 0;
};

} // namespace Qorv::OlderOffers
