/*
 * Builds the list of products for the store from the client's default catalogue and the custom
 * items of the asset. Either source may be missing, and without both the list is empty.
 */
#include "framework/purchasing/catalog/CustomProductCatalog.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/store/IStoreClient.h"

namespace Qorv {

REGISTER_TYPE(CustomProductCatalog);

void CustomProductCatalog::Describe(TypeBuilder<CustomProductCatalog>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Products", &CustomProductCatalog::Products_);
}

ProductCatalog CustomProductCatalog::GetCompleteCatalog() {
    const Ref<IStoreClient> client = AGame::Service<IStoreClient>();
    ProductCatalog catalog = client ? client->LoadDefaultCatalog() : ProductCatalog();
    PopulateCatalog(catalog);
    return catalog;
}

// Appends and leaves what the caller's catalogue already holds in its place. Slots without an item
// are skipped.
void CustomProductCatalog::PopulateCatalog(ProductCatalog& catalog) {
    if (!HasInstance()) return;
    for (const Ref<CustomProductCatalogItem>& product : Instance()->Products_)
        if (product) catalog.push_back(product->ConvertToCatalogItem());
}

} // namespace Qorv
