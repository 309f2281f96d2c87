/*
 * Registers the plain rung, whose behaviour comes entirely from its base templates.
 */
#include "game/shop/offers/variants/PeriodicOfferVariant.h"

namespace Entities {

REGISTER_TYPE_AS("PeriodicOfferVariant", PeriodicOfferVariant);

} // namespace Entities
