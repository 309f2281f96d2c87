/*
 * Registers the three concrete sales, which differ only in their schedule base.
 */
#include "game/shop/offers/variants/SaleVariants.h"

namespace Entities {

REGISTER_TYPE(OneTimeSaleVariant);
REGISTER_TYPE(PeriodicSaleVariant);
REGISTER_TYPE(TriggeredSaleVariant);

} // namespace Entities
