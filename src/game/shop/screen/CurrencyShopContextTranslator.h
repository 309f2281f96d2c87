#pragma once
// Says where in the shop each currency is sold.

#include "framework/currency/CurrencyTypes.h"
#include "game/shop/screen/ShopOpenContext.h"

namespace Entities {

struct CurrencyShopLink {
    static void Describe(TypeBuilder<CurrencyShopLink>& type);

    CurrencyRef CurrencyDefinition;
    Ref<AShopOpenContext> ShopOpenContext;
};

class CurrencyShopContextTranslator : public DataAsset {
public:
    static void Describe(TypeBuilder<CurrencyShopContextTranslator>& type);

    // Gives the context of the first link for that currency, or none.
    Ref<AShopOpenContext> GetShopOpenContext(const CurrencyRef& currencyDefinition) const;

private:
    std::vector<CurrencyShopLink> CurrencyShopLinks_;
};

} // namespace Entities
