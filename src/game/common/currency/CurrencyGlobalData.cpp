/*
 * Ties the coin and gem fields to the names used in the data asset, so that the static getters can
 * hand them out.
 */
#include "game/common/currency/CurrencyGlobalData.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Entities {

REGISTER_TYPE(CurrencyGlobalData);
void CurrencyGlobalData::Describe(TypeBuilder<CurrencyGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Coins", &CurrencyGlobalData::Coins_);
    type.Field("Gems", &CurrencyGlobalData::Gems_);
}

} // namespace Entities
