/*
 * Resolves an offer ID to its provider by asking each candidate whether it contains that ID, so
 * the answer follows the offers currently held.
 */
#include "framework/offers/providers/OfferDefinitionsTranslator.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(OfferDefinitionsTranslator);

bool OfferDefinitionsTranslator::TryGetOfferProvider(std::string_view offerID, OfferProviderRef& provider) const {
    const auto holdsOffer = [&](const OfferProviderRef& candidate) { return candidate->ContainsOffer(offerID); };
    return TryGetDefinition(holdsOffer, provider);
}

} // namespace Qorv
