#pragma once
// A product of the custom catalogue, which may go by another ID in some stores.
//
//     {"ID": "gems_1", "Type": "Consumable", "StoreIDOverrides": [{"Store": "WebShop", "ID": "web.gems_1"}]}

#include "framework/purchasing/catalog/ProductCatalog.h"

namespace Qorv {

struct StoreIDOverride {
    static void Describe(TypeBuilder<StoreIDOverride>& type);

    // For lists in tools: a store that nobody knows is marked in red.
    std::string StoreName() const;
    // A product has one ID in each store, so the store alone tells two overrides apart.
    bool operator==(const StoreIDOverride& other) const { return Store == other.Store; }

    std::string Store;
    std::string ID;
};

class CustomProductCatalogItem : public Object {
public:
    static void Describe(TypeBuilder<CustomProductCatalogItem>& type);

    std::string ID() const { return Strings::Trim(ID_); }
    // The product's own ID, unless that store has another.
    std::string GetStoreID(const std::string& store) const;
    void SetStoreIDOverride(const std::string& store, const std::string& idOverride);

    ProductCatalogItem ConvertToCatalogItem() const;
    std::string ToString() const override;

private:
    std::string ID_;
    ProductType Type_ = ProductType::Consumable;
    std::vector<StoreIDOverride> StoreIDOverrides_;
};

} // namespace Qorv

template <> struct std::hash<Qorv::StoreIDOverride> {
    std::size_t operator()(const Qorv::StoreIDOverride& entry) const {
        return entry.Store.empty() ? 0 : std::hash<std::string>()(entry.Store);
    }
};
