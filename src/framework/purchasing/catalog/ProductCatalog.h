#pragma once
// The products that the game asks the store about, as the store client takes them.

#include "engine/base/OrderedMap.h"
#include "engine/base/Strings.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

// What a product gives, for stores that show it.
struct ProductPayout {
    std::string Type;
    std::string Subtype;
    double Quantity = 0;
    std::string Data;
};

struct ProductCatalogItem {
    bool IsValid() const { return !Strings::IsBlank(ID); }

    std::string ID;
    ProductType Type = ProductType::Consumable;
    // By the name of the store, for those in which the product has another ID.
    OrderedMap<std::string, std::string> StoreIDs;
    std::vector<ProductPayout> Payouts;
};

using ProductCatalog = std::vector<ProductCatalogItem>;

} // namespace Qorv
