#pragma once
// The bases of the assets that list older offers, and the rule by which an offer is chosen for a missing amount.
// Despite their name, generators make no offers at run time.

#include "framework/offers/older/OfferDefinitions.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv::OlderOffers {

using OfferList = std::vector<Ref<AOfferDefinition>>;
using IAPOfferList = std::vector<Ref<IAPOfferDefinition>>;
using VirtualCurrencyOfferList = std::vector<Ref<AVirtualCurrencyOfferDefinition>>;

class IIAPOfferGenerator {
public:
    virtual ~IIAPOfferGenerator() = default;
    virtual const IAPOfferList& RealCurrencyOffers() const = 0;
    virtual Ref<IAPOfferDefinition> GetIAPOffer(const std::string& offerID) const = 0;
};

class IVirtualCurrencyOfferGenerator {
public:
    virtual ~IVirtualCurrencyOfferGenerator() = default;
    virtual VirtualCurrencyOfferList VirtualCurrencyOffers() const = 0;
    virtual Ref<AVirtualCurrencyOfferDefinition> GetVirtualCurrencyOffer(const std::string& offerID) const = 0;
};

class ABaseOfferGenerator : public EnhancedOstrel {
public:
    virtual Ref<IOfferDefinition> GetOffer(const std::string& offerID) const = 0;
    // None if no offer gives that currency.
    virtual Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const = 0;

    virtual void TryRemoteUpdate() {}
    virtual void UpdateOffers() {}

protected:
    void PlayModeStarted() override;
};

class AOfferGenerator : public ABaseOfferGenerator {
public:
    using ABaseOfferGenerator::GetClosestOfferForCurrency;

    // The smallest reward that covers the need, or else the largest. Of two equal ones the earlier stays.
    static Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed,
                                                            const Ref<AOfferDefinition>& first,
                                                            const Ref<AOfferDefinition>& second);
    template <class T>
    static Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed,
                                                            const std::vector<Ref<T>>& offers) {
        Ref<AOfferDefinition> closest;
        for (const Ref<T>& offer : offers)
            closest = GetClosestOfferForCurrency(needed, closest, offer);
        return closest;
    }

protected:
    // What the offer gives in the currency of that amount, if anything.
    static Ref<ICurrencyAmount> RewardToward(const Ref<ICurrencyAmount>& needed, const Ref<AOfferDefinition>& offer);

    template <class T> static Ref<T> FindOffer(const std::vector<Ref<T>>& offers, const std::string& offerID) {
        for (const Ref<T>& offer : offers)
            if (offer && offer->OfferID() == offerID) return offer;
        return nullptr;
    }
};

} // namespace Qorv::OlderOffers
