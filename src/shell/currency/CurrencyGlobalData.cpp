/*
 * Registers CurrencyGlobalData with reflection and maps the keys Coins and Gems to its members, so
 * that serialized data can fill them.
 */
#include "shell/currency/CurrencyGlobalData.h"

#include "currency/definitions/CurrencyDefinition.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(CurrencyGlobalData);
void CurrencyGlobalData::Describe(TypeBuilder<CurrencyGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Coins", &CurrencyGlobalData::Coins_);
    type.Field("Gems", &CurrencyGlobalData::Gems_);
}

} // namespace Entities
