#pragma once
// Products that the game sells besides those of the store client's own catalogue. The asset, under assets/global/, is
// optional.

#include "framework/data/definitions/GlobalData.h"
#include "framework/purchasing/catalog/CustomProductCatalogItem.h"

namespace Qorv {

class CustomProductCatalog : public AGlobalDataObject<CustomProductCatalog> {
public:
    static void Describe(TypeBuilder<CustomProductCatalog>& type);

    // The store client's catalogue, followed by the custom products.
    static ProductCatalog GetCompleteCatalog();
    static void PopulateCatalog(ProductCatalog& catalog);

private:
    std::vector<Ref<CustomProductCatalogItem>> Products_;
};

} // namespace Qorv
