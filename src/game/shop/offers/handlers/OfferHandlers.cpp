#include "game/shop/offers/handlers/OfferHandlers.h"

namespace Entities {

REGISTER_TYPE(FreeCurrencyOfferHandler);
REGISTER_TYPE(VirtualCurrencyOfferHandler);
REGISTER_TYPE(AdvertOfferHandler);
REGISTER_TYPE(RealCurrencyOfferHandler);

} // namespace Entities
