#pragma once
// All that the store client is told when it starts.

#include "framework/purchasing/catalog/ProductCatalog.h"

namespace Qorv {

class IStoreClient;

// Plugs further stores into the client.
class IPurchasingModule {
public:
    virtual ~IPurchasingModule() = default;
    virtual void Configure(const Ref<IStoreClient>& binder) = 0;
};

// Whom the dialogs of a test store are written for.
enum class TestStoreDialogMode { Default, StandardUser };

struct StoreConfiguration {
    struct AndroidStore {
        // Billing has gone away during initialisation, usually because the device has no account.
        Action<> OnServiceDisconnected;
        Action<Ref<StoreProduct>> OnPurchaseDeferred;
        // Whether purchases of earlier runs are reported without a restore.
        bool FetchPurchasesAtInitialize = true;
    };
    struct IosStore {
        Action<const std::vector<Ref<StoreProduct>>&> OnEntitlementsRevoked;
    };

    // The client configures these in their order, and then its own standard module.
    std::vector<Ref<IPurchasingModule>> Modules;
    TestStoreDialogMode DialogMode = TestStoreDialogMode::Default;
    ProductCatalog Products;
    AndroidStore Android;
    IosStore Ios;
};

} // namespace Qorv
