/*
 * Stores what an offer is built with, and works out its availability from an optional callback.
 */
#include "framework/offers/providers/ABaseOfferDefinition.h"

namespace Qorv {

ABaseOfferDefinition::ABaseOfferDefinition(std::string offerID, const Ref<Qorv::PricingData>& pricingData,
                                           const OfferAvailability& availability)
    : offerID_(std::move(offerID)), pricingData_(pricingData ? pricingData : New<Qorv::PricingData>()),
      availability_(availability.IsBound() ? availability.Weak() : availability) {}

bool ABaseOfferDefinition::IsAvailable() const {
    // An unbound callback and one whose target is gone both test false; IsBound tells them apart,
    // giving true for the first only.
    return availability_ ? availability_() : !availability_.IsBound();
}

} // namespace Qorv
