#pragma once
// What the demo store sells. Its prices are in no currency and are never charged.

#include "engine/assets/AssetReference.h"
#include "engine/localization/LocalizedString.h"
#include "framework/purchasing/catalog/ProductCatalog.h"
#include "standins/StandIns.h"

namespace StandIns {

struct StoreListing {
    static void Describe(TypeBuilder<StoreListing>& type);

    // In the selected language.
    ProductMetadata Metadata() const;

    std::string ID;
    ProductType Type = ProductType::Consumable;
    LocalizedString Title;
    LocalizedString Description;
    double Price = 0;
    AssetReference Picture;
};

class StoreCatalog : public DataAsset {
public:
    static void Describe(TypeBuilder<StoreCatalog>& type);

    ProductCatalog ToProductCatalog() const;
    // Null for a product that the store doesn't sell.
    const StoreListing* Find(const std::string& productID) const;

private:
    std::vector<StoreListing> Products_;
};

} // namespace StandIns
