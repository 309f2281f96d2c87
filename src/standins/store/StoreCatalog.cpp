/*
 * Turns the listings of a data asset into what the purchasing code works with: a bare catalog of
 * IDs and types, and the texts and price of a single product. Metadata is built anew at each call,
 * so whoever keeps a copy must ask again after a change of language.
 */
#include "standins/store/StoreCatalog.h"

#include "engine/reflection/Describe.h"

#include <algorithm>
#include <cmath>

namespace StandIns {

REGISTER_TYPE(StoreCatalog);

void StoreListing::Describe(TypeBuilder<StoreListing>& type) {
    type.Field("ID", &StoreListing::ID);
    type.Field("Type", &StoreListing::Type);
    type.Field("Title", &StoreListing::Title);
    type.Field("Description", &StoreListing::Description);
    type.Field("Price", &StoreListing::Price);
    type.Field("Picture", &StoreListing::Picture);
}

// The micros are rounded, not cut off, since 4.99 has no exact binary form and must still give
// 4'990'000.
ProductMetadata StoreListing::Metadata() const {
    return {.LocalizedTitle = Title.ToString(),
            .LocalizedDescription = Description.ToString(),
            .LocalizedPriceText = Format("{0:0.00} demo", Price),
            .LocalizedPriceMicros = std::llround(Price * 1'000'000),
            .CurrencyCode = "XTS"}; // The code that is reserved for testing.
}

void StoreCatalog::Describe(TypeBuilder<StoreCatalog>& type) {
    type.Base<DataAsset>();
    type.Field("Products", &StoreCatalog::Products_);
}

ProductCatalog StoreCatalog::ToProductCatalog() const {
    ProductCatalog catalog;
    for (const StoreListing& listing : Products_)
        catalog.push_back({.ID = listing.ID, .Type = listing.Type});
    return catalog;
}

// The result points into the catalog's own list, and the first of two equal IDs wins.
const StoreListing* StoreCatalog::Find(const std::string& productID) const {
    const auto listing = std::ranges::find(Products_, productID, &StoreListing::ID);
    return listing == Products_.end() ? nullptr : &*listing;
}

} // namespace StandIns
