/*
 * Maps a currency to the context with which the shop is to be opened. The links are data on the
 * asset, filled through the described fields, and the lookup reads them without changing them.
 */
#include "game/shop/screen/CurrencyShopContextTranslator.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Entities {

REGISTER_TYPE(CurrencyShopContextTranslator);

void CurrencyShopLink::Describe(TypeBuilder<CurrencyShopLink>& type) {
    type.Field("CurrencyDefinition", &CurrencyShopLink::CurrencyDefinition);
    type.Field("ShopOpenContext", &CurrencyShopLink::ShopOpenContext);
}

void CurrencyShopContextTranslator::Describe(TypeBuilder<CurrencyShopContextTranslator>& type) {
    type.Base<DataAsset>();
    type.Field("CurrencyShopLinks", &CurrencyShopContextTranslator::CurrencyShopLinks_);
}

Ref<AShopOpenContext> CurrencyShopContextTranslator::GetShopOpenContext(const CurrencyRef& currencyDefinition) const {
    const auto link = std::ranges::find(CurrencyShopLinks_, currencyDefinition, &CurrencyShopLink::CurrencyDefinition);
    // A link whose own context is unset also yields null, so a caller can't tell it from a missing
    // link.
    return link != CurrencyShopLinks_.end() ? link->ShopOpenContext : nullptr;
}

} // namespace Entities
