/*
 * Registers the placeholder provider with reflection; its fixed answers need no further code.
 */
#include "framework/offers/providers/InvalidatedOfferDefinitionProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InvalidatedOfferDefinitionProvider);

} // namespace Qorv
