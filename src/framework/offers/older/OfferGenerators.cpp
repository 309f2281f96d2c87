/*
 * Finds offers by ID and picks the one closest to a needed amount of currency. The abstract
 * generators hold the lookup logic and read their offers through RealCurrencyOffers and
 * VirtualCurrencyOffers, while the searches themselves are those of AOfferGenerator. The concrete
 * generators add the lists that are filled from data. The generator with both kinds runs each
 * search per list and then combines the results.
 */
#include "framework/offers/older/OfferGenerators.h"

#include "engine/reflection/Describe.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(AIAPOfferGenerator);
REGISTER_TYPE(IAPOfferGenerator);
REGISTER_TYPE(AVirtualCurrencyOfferGenerator);
REGISTER_TYPE(VirtualCurrencyOfferGenerator);
REGISTER_TYPE(ABasicOfferGenerator);
REGISTER_TYPE(BasicOfferGenerator);

// Offers of the store

void AIAPOfferGenerator::Describe(TypeBuilder<AIAPOfferGenerator>& type) {
    type.Base<AOfferGenerator>();
    type.Implements<IIAPOfferGenerator>();
}

// Loaded offers may have an empty ID, since only a missing one is refused. The check keeps an
// empty request from reaching the search and matching such an offer.
Ref<IAPOfferDefinition> AIAPOfferGenerator::GetIAPOffer(const std::string& offerID) const {
    return offerID.empty() ? nullptr : FindOffer(RealCurrencyOffers(), offerID);
}

Ref<AOfferDefinition> AIAPOfferGenerator::GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const {
    return AOfferGenerator::GetClosestOfferForCurrency(needed, RealCurrencyOffers());
}

void IAPOfferGenerator::Describe(TypeBuilder<IAPOfferGenerator>& type) {
    type.Base<AIAPOfferGenerator>();
    type.Field("RealCurrencyOffers", &IAPOfferGenerator::RealCurrencyOffers_);
}

// Offers for a currency

void AVirtualCurrencyOfferGenerator::Describe(TypeBuilder<AVirtualCurrencyOfferGenerator>& type) {
    type.Base<AOfferGenerator>();
    type.Implements<IVirtualCurrencyOfferGenerator>();
}

Ref<IOfferDefinition> AVirtualCurrencyOfferGenerator::GetOffer(const std::string& offerID) const {
    return GetVirtualCurrencyOffer(offerID);
}

Ref<AVirtualCurrencyOfferDefinition>
AVirtualCurrencyOfferGenerator::GetVirtualCurrencyOffer(const std::string& offerID) const {
    return FindOffer(VirtualCurrencyOffers(), offerID);
}

Ref<AOfferDefinition>
AVirtualCurrencyOfferGenerator::GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const {
    return AOfferGenerator::GetClosestOfferForCurrency(needed, VirtualCurrencyOffers());
}

void VirtualCurrencyOfferGenerator::Describe(TypeBuilder<VirtualCurrencyOfferGenerator>& type) {
    type.Base<AVirtualCurrencyOfferGenerator>();
    type.Field("VirtualCurrencyOffers", &VirtualCurrencyOfferGenerator::VirtualCurrencyOffers_);
}

// Builds a new list on each call, because the stored elements have the concrete type and the
// interface asks for the abstract one. The list is new, but its offers are the stored ones.
VirtualCurrencyOfferList VirtualCurrencyOfferGenerator::VirtualCurrencyOffers() const {
    return {VirtualCurrencyOffers_.begin(), VirtualCurrencyOffers_.end()};
}

// Both

void ABasicOfferGenerator::Describe(TypeBuilder<ABasicOfferGenerator>& type) {
    type.Base<AOfferGenerator>();
    type.Implements<IIAPOfferGenerator, IVirtualCurrencyOfferGenerator>();
    type.Field("RealCurrencyOffers", &ABasicOfferGenerator::RealCurrencyOffers_);
}

// If both lists have the ID "twin", this returns the store's offer, and the other one can be
// reached only through GetVirtualCurrencyOffer.
Ref<IOfferDefinition> ABasicOfferGenerator::GetOffer(const std::string& offerID) const {
    if (const Ref<IAPOfferDefinition> offer = GetIAPOffer(offerID)) return offer;
    return GetVirtualCurrencyOffer(offerID);
}

Ref<IAPOfferDefinition> ABasicOfferGenerator::GetIAPOffer(const std::string& offerID) const {
    return FindOffer(RealCurrencyOffers(), offerID);
}

Ref<AVirtualCurrencyOfferDefinition> ABasicOfferGenerator::GetVirtualCurrencyOffer(const std::string& offerID) const {
    return FindOffer(VirtualCurrencyOffers(), offerID);
}

// Takes the best offer of each list, then compares the two winners. For a need of 150 gems, with
// 150 on offer in both lists, the two winners tie and the offer for a currency is returned.
Ref<AOfferDefinition> ABasicOfferGenerator::GetClosestOfferForCurrency(const Ref<ICurrencyAmount>& needed) const {
    const auto forCurrency = AOfferGenerator::GetClosestOfferForCurrency(needed, VirtualCurrencyOffers());
    const auto ofStore = AOfferGenerator::GetClosestOfferForCurrency(needed, RealCurrencyOffers());
    return AOfferGenerator::GetClosestOfferForCurrency(needed, forCurrency, ofStore);
}

// The list is taken by value, so appending does not alter the caller's own copy unless it was
// moved in.
OfferList ABasicOfferGenerator::GetOffersForCurrency(const Ref<ICurrencyAmount>& needed, OfferList destList) const {
    if (!needed) return {};
    // A generic lambda, as the two lists have different element types. Offers without a reward
    // toward the needed currency are skipped, and an exact match counts as covering: for a need of
    // 150, a reward of 150 is kept and one of 20 is left out.
    const auto appendCovering = [&](const auto& offers) {
        for (const auto& offer : offers)
            if (const auto reward = RewardToward(needed, offer); reward && reward->CompareTo(needed) >= 0)
                destList.push_back(offer);
    };
    appendCovering(RealCurrencyOffers());
    appendCovering(VirtualCurrencyOffers());
    return destList;
}

void BasicOfferGenerator::Describe(TypeBuilder<BasicOfferGenerator>& type) {
    type.Base<ABasicOfferGenerator>();
    type.Field("VirtualCurrencyOffers", &BasicOfferGenerator::VirtualCurrencyOffers_);
}

VirtualCurrencyOfferList BasicOfferGenerator::VirtualCurrencyOffers() const {
    return {VirtualCurrencyOffers_.begin(), VirtualCurrencyOffers_.end()};
}

} // namespace Qorv::OlderOffers
