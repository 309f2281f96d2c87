/*
 * Waits for the purchasing service, then subscribes to its purchase results and turns the
 * successful ones into analytics events that carry the product's ID.
 */
#include "framework/purchasing/logs/PurchasingAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/AnalyticsExtensions.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

REGISTER_TYPE(PurchasingAnalyticsModule);

void PurchasingAnalyticsModule::RegisterListeners() {
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&PurchasingAnalyticsModule::OnPurchasingReady>(this));
}

void PurchasingAnalyticsModule::OnPurchasingReady(const Ref<IPurchasingManager>& purchasing) {
    // Added as unique, so that a second call for the same service doesn't log a purchase twice.
    purchasing->OnPurchaseResultEvent().AddUnique(Bind<&PurchasingAnalyticsModule::OnPurchaseResult>(this));
}

void PurchasingAnalyticsModule::OnPurchaseResult(Ref<StoreProduct> product, bool successful, bool,
                                                 PurchaseFailureReason) {
    // Failed purchases end here, before the product is touched.
    if (!successful) return;
    AnalyticsExtensions::ParamTimeInGame(LogEvent(EVENT_PURCHASE_COMPLETED).Param(PARAM_PRODUCT_ID, product->ID));
}

} // namespace Qorv
