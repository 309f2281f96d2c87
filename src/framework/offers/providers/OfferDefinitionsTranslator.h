#pragma once
// The list of all offer providers, in assets/global/offers.json. Every search asks them in list order, and the first
// that has an answer wins. A search for IBaseOffer asks all of them; one for another class only the providers that are
// typed by exactly that class.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/offers/providers/InvalidatedOfferDefinitionProvider.h"

namespace Qorv {

class OfferDefinitionsTranslator
    : public ADefinitionsTranslator<ABaseOfferDefinitionProvider<>, InvalidatedOfferDefinitionProvider,
                                    OfferDefinitionsTranslator> {
public:
    bool TryGetOfferProvider(std::string_view offerID, OfferProviderRef& provider) const;

    template <class TDefinition> bool TryGetOfferDefinition(std::string_view offerID, Ref<TDefinition>& offer) const {
        offer = nullptr;
        return std::ranges::any_of(Definitions(), [&](const OfferProviderRef& provider) {
            return Provides<TDefinition>(provider) && provider->TryGetOffer(offerID, offer);
        });
    }

    // Unlike the other searches, this one asks every provider for every class.
    template <class TOffer> bool TryGetOfferByProductID(std::string_view productID, Ref<TOffer>& offer) const {
        offer = nullptr;
        return std::ranges::any_of(Definitions(), [&](const OfferProviderRef& provider) {
            return provider && provider->TryGetOfferByProductID(productID, offer);
        });
    }

    template <class TDefinition = IBaseOffer>
    std::vector<Ref<TDefinition>> GetOfferDefinitions(const OfferFilter<TDefinition>& filter = nullptr) const {
        std::vector<Ref<TDefinition>> offers;
        for (const OfferProviderRef& provider : Definitions())
            if (Provides<TDefinition>(provider)) provider->PopulateAllOffers(offers, filter);
        return offers;
    }

private:
    template <class TDefinition> static bool Provides(const OfferProviderRef& provider) {
        if constexpr (std::same_as<TDefinition, IBaseOffer>)
            return bool(provider);
        else
            return provider.Is<ABaseOfferDefinitionProvider<TDefinition>>();
    }
};

} // namespace Qorv
