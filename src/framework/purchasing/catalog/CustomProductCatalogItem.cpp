/*
 * Holds a product's own ID with its replacements for single stores, and turns them into the item
 * that the store client takes. The store's name serves as the key of the override list, and
 * reading and setting an override find the entry by the same comparison.
 */
#include "framework/purchasing/catalog/CustomProductCatalogItem.h"

#include "engine/reflection/Describe.h"
#include "framework/purchasing/catalog/PurchasingUtils.h"
#include "framework/utils/logging/HT.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(CustomProductCatalogItem);

void StoreIDOverride::Describe(TypeBuilder<StoreIDOverride>& type) {
    type.Field("Store", &StoreIDOverride::Store);
    type.Field("ID", &StoreIDOverride::ID);
}

// The comparison is exact, case included: "WebShop" comes back unchanged, while "webshop" gets the
// red "(Invalid)" behind it.
std::string StoreIDOverride::StoreName() const {
    const bool isKnown = std::ranges::count(PurchasingUtils::StoreIDs(), Store) > 0;
    return isKnown ? Store : Format("{0} {1}", Store, HT::Red("(Invalid)"));
}

void CustomProductCatalogItem::Describe(TypeBuilder<CustomProductCatalogItem>& type) {
    using Self = CustomProductCatalogItem;
    type.Field("ID", &Self::ID_);
    type.Field("Type", &Self::Type_);
    type.Field("StoreIDOverrides", &Self::StoreIDOverrides_);
}

// With own ID gems_1 and an override of web.gems_1 for WebShop, "WebShop" gives web.gems_1 and
// "GooglePlay" gives gems_1.
std::string CustomProductCatalogItem::GetStoreID(const std::string& store) const {
    const auto entry = std::ranges::find(StoreIDOverrides_, store, &StoreIDOverride::Store);
    return entry == StoreIDOverrides_.end() ? ID_ : entry->ID;
}

void CustomProductCatalogItem::SetStoreIDOverride(const std::string& store, const std::string& idOverride) {
    const auto entry = std::ranges::find(StoreIDOverrides_, store, &StoreIDOverride::Store);
    // An entry that exists is changed in place, so setting a store twice doesn't add a second one.
    if (entry == StoreIDOverrides_.end())
        StoreIDOverrides_.push_back({store, idOverride});
    else
        entry->ID = idOverride;
}

ProductCatalogItem CustomProductCatalogItem::ConvertToCatalogItem() const {
    ProductCatalogItem item{.ID = ID_, .Type = Type_};
    for (const StoreIDOverride& entry : StoreIDOverrides_)
        item.StoreIDs.insert_or_assign(entry.Store, entry.ID);
    return item;
}

std::string CustomProductCatalogItem::ToString() const {
    std::vector<std::string> ids;
    for (const StoreIDOverride& entry : StoreIDOverrides_)
        ids.push_back(entry.ID);
    // Gives "gems_1 [web.gems_1]", or "gems_1 []" for a product without overrides.
    return Format("{0} [{1}]", ID_, Strings::Join(",", ids));
}

} // namespace Qorv
