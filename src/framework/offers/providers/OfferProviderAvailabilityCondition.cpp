/*
 * Judges each listed provider by its own availability, and counts an unset reference as
 * unavailable: one such entry is enough to fail an all-of condition, while in an any-of condition
 * it adds nothing.
 */
#include "framework/offers/providers/OfferProviderAvailabilityCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"

namespace Qorv {

REGISTER_TYPE_AS("OffAvailCond", OfferProviderAvailabilityCondition);

void OfferProviderAvailabilityCondition::Describe(TypeBuilder<OfferProviderAvailabilityCondition>& type) {
    type.Base<ACompoundCondition<OfferProviderRef>>();
    type.Field("OfferProviders", &OfferProviderAvailabilityCondition::OfferProviders_).Saved("Offers");
}

bool OfferProviderAvailabilityCondition::EvaluationMethod(const OfferProviderRef& provider) const {
    return provider && provider->IsAvailable();
}

} // namespace Qorv
