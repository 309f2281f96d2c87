#pragma once
// A list of providers with weights, from which one is drawn at random. Each draw stands alone, and the table doesn't
// look at the providers' availability: a caller that needs it says so in the filter.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

namespace Qorv {

struct OfferRollTableRecord : Object {
    static void Describe(TypeBuilder<OfferRollTableRecord>& type);

    OfferProviderRef Offer;
    // A negative one counts as 0.
    float Frequency = 1;
};

class OfferRollTableDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<OfferRollTableDefinition>& type);

    // Draws among the providers that are a TProvider and pass the filter. False if there are none.
    template <class TProvider>
    bool TryGenerateOffer(Ref<TProvider>& resultOffer, const OfferFilter<TProvider>& filter = nullptr) const {
        const OfferProviderRef drawn = Draw([&](const OfferProviderRef& provider) {
            const Ref<TProvider> candidate = provider.As<TProvider>();
            return candidate && (!filter || filter(candidate));
        });
        return bool(resultOffer = drawn.As<TProvider>());
    }

private:
    OfferProviderRef Draw(FunctionRef<bool(const OfferProviderRef&)> qualifies) const;

    std::vector<Ref<OfferRollTableRecord>> Records_;
};

// The list in assets/global/offer-roll-tables.json.
class OfferRollTableDefinitionsTranslator
    : public ADefinitionsTranslator<OfferRollTableDefinition, OfferRollTableDefinitionsTranslator> {};

} // namespace Qorv
