#pragma once
// The three kinds of generator: with offers of the store, with offers for a currency, and with both.

#include "framework/offers/older/AOfferGenerator.h"

namespace Qorv::OlderOffers {

class AIAPOfferGenerator : public AOfferGenerator, public virtual IIAPOfferGenerator {
public:
    static void Describe(TypeBuilder<AIAPOfferGenerator>& type);

    Ref<IOfferDefinition> GetOffer(const std::string& offerID) const override { return GetIAPOffer(offerID); }
    // None for an empty ID.
    Ref<IAPOfferDefinition> GetIAPOffer(const std::string& offerID) const override;
    Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const override;
};

class IAPOfferGenerator : public AIAPOfferGenerator {
public:
    static void Describe(TypeBuilder<IAPOfferGenerator>& type);

    const IAPOfferList& RealCurrencyOffers() const override { return RealCurrencyOffers_; }

private:
    IAPOfferList RealCurrencyOffers_;
};

class AVirtualCurrencyOfferGenerator : public AOfferGenerator, public virtual IVirtualCurrencyOfferGenerator {
public:
    static void Describe(TypeBuilder<AVirtualCurrencyOfferGenerator>& type);

    Ref<IOfferDefinition> GetOffer(const std::string& offerID) const override;
    Ref<AVirtualCurrencyOfferDefinition> GetVirtualCurrencyOffer(const std::string& offerID) const override;
    Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const override;
};

class VirtualCurrencyOfferGenerator : public AVirtualCurrencyOfferGenerator {
public:
    static void Describe(TypeBuilder<VirtualCurrencyOfferGenerator>& type);

    VirtualCurrencyOfferList VirtualCurrencyOffers() const override;

private:
    std::vector<Ref<VirtualCurrencyOfferDefinition>> VirtualCurrencyOffers_;
};

class ABasicOfferGenerator : public AOfferGenerator,
                             public virtual IIAPOfferGenerator,
                             public virtual IVirtualCurrencyOfferGenerator {
public:
    static void Describe(TypeBuilder<ABasicOfferGenerator>& type);

    const IAPOfferList& RealCurrencyOffers() const override { return RealCurrencyOffers_; }

    // An offer of the store goes before one for a currency.
    Ref<IOfferDefinition> GetOffer(const std::string& offerID) const override;
    Ref<IAPOfferDefinition> GetIAPOffer(const std::string& offerID) const override;
    Ref<AVirtualCurrencyOfferDefinition> GetVirtualCurrencyOffer(const std::string& offerID) const override;

    // Of two that are equally close, the one for a currency wins.
    Ref<AOfferDefinition> GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const override;
    // Gives the list back with every offer appended that covers the need, those of the store first.
    OfferList GetOffersForCurrency(const Ref<ICurrencyAmount>& needed, OfferList destList = {}) const;

private:
    IAPOfferList RealCurrencyOffers_;
};

class BasicOfferGenerator : public ABasicOfferGenerator {
public:
    static void Describe(TypeBuilder<BasicOfferGenerator>& type);

    const std::vector<Ref<VirtualCurrencyOfferDefinition>>& Offers() const { return VirtualCurrencyOffers_; }
    VirtualCurrencyOfferList VirtualCurrencyOffers() const override;

private:
    std::vector<Ref<VirtualCurrencyOfferDefinition>> VirtualCurrencyOffers_;
};

} // namespace Qorv::OlderOffers
