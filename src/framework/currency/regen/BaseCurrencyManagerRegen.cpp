/*
 * Registers the type, which adds nothing to its base.
 */
#include "framework/currency/regen/BaseCurrencyManagerRegen.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BaseCurrencyManagerRegen);

} // namespace Qorv
