#pragma once
// Logs "purchase_completed" for every purchase that the store reports, whether or not a listener has awarded it.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class IPurchasingManager;

class PurchasingAnalyticsModule : public AAnalyticsModule {
public:
    static constexpr const char* EVENT_PURCHASE_COMPLETED = "purchase_completed";
    static constexpr const char* PARAM_PRODUCT_ID = "product_id";

protected:
    void RegisterListeners() override;

private:
    void OnPurchasingReady(const Ref<IPurchasingManager>& purchasing);
    void OnPurchaseResult(Ref<StoreProduct> product, bool successful, bool consumed, PurchaseFailureReason reason);
};

} // namespace Qorv
