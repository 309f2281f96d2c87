/*
 * Keeps a view's title, description and price in step with the purchasing service. OnShow
 * subscribes and refreshes once, OnHide unsubscribes, and a change of app focus or of the product
 * ID refreshes too. Each refresh runs through OnStateChange, which picks a handler for an
 * unavailable service, a missing product or a found one. Purchase results take their own path,
 * filtered by product ID.
 */
#include "framework/purchasing/view/AIAPPurchaseDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AIAPPurchaseDisplay);

void AIAPPurchaseDisplay::Describe(TypeBuilder<AIAPPurchaseDisplay>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("ProductID", &AIAPPurchaseDisplay::ProductID_);
    type.Field("OnPurchaseResult", &AIAPPurchaseDisplay::OnPurchaseResult_);
}

// The store may have changed while nothing was listening, hence the refresh at the end. OnHide has
// to remove the same two bindings that are added here.
void AIAPPurchaseDisplay::OnShow() {
    ParentViewBehaviour::OnShow();
    if (const auto store = AGame::Service<IPurchasingManager>()) {
        store->OnStateChange().AddListener(Bind<&AIAPPurchaseDisplay::OnStateChange>(this));
        store->OnPurchaseResultEvent().AddUnique(Bind<&AIAPPurchaseDisplay::OnAnyPurchaseResult>(this));
    }
    OnStateChange();
}

void AIAPPurchaseDisplay::OnHide() {
    ParentViewBehaviour::OnHide();
    if (const auto store = AGame::Service<IPurchasingManager>()) {
        store->OnStateChange().RemoveListener(Bind<&AIAPPurchaseDisplay::OnStateChange>(this));
        store->OnPurchaseResultEvent().Remove(Bind<&AIAPPurchaseDisplay::OnAnyPurchaseResult>(this));
    }
}

void AIAPPurchaseDisplay::OnAppFocus(bool) {
    if (IsVisible()) OnStateChange();
}

// The hook runs before the refresh, so a derived class can prepare for the new ID. An inactive
// object keeps its old texts until OnShow.
void AIAPPurchaseDisplay::ProductID(const std::string& productID) {
    ProductID_ = productID;
    OnProductIDChanged();
    if (GetObject().ActiveInHierarchy()) OnStateChange();
}

// Virtual, and bound as such in OnShow, so a store event reaches a derived override as well. A
// service that isn't initialized counts as unavailable and isn't asked for the product.
void AIAPPurchaseDisplay::OnStateChange() {
    const auto store = AGame::Service<IPurchasingManager>();
    if (!store || !store->Initialized()) return HandlePurchasingUnavailable();
    const Ref<StoreProduct> product = store->GetProduct(ProductID());
    if (!product) return HandleProductNotFound();
    ShowProduct(*product);
}

void AIAPPurchaseDisplay::HandlePurchasingUnavailable() {
    const auto store = AGame::Service<IPurchasingManager>();
    if (!store) return ShowTexts("", "", "");
    ShowTexts(store->UnavailableTitle(), store->UnavailableDescription(), store->UnavailablePrice());
}

void AIAPPurchaseDisplay::HandleProductNotFound() {
    Debug::LogWarningFormat("{0}Product ID '{1}' not found!", Log::I(this), ProductID());
    const auto store = AGame::Service<IPurchasingManager>();
    ShowTexts(store->MissingProductTitle(), store->MissingProductDescription(), store->MissingProductPrice());
}

// A deferred product keeps its title and description; only the price gives way to the service's
// pending text.
void AIAPPurchaseDisplay::ShowProduct(const StoreProduct& product) {
    const auto store = AGame::Service<IPurchasingManager>();
    const bool isDeferred = store && store->IsProductDeferred(ProductID());
    ShowTexts(product.Metadata.LocalizedTitle, product.Metadata.LocalizedDescription,
              isDeferred ? store->PendingPurchase() : product.Metadata.LocalizedPriceText);
}

void AIAPPurchaseDisplay::ShowTexts(const std::string& title, const std::string& description,
                                    const std::string& price) {
    if (TitleEnabled()) Title(title);
    if (DescriptionEnabled()) Description(description);
    if (PriceEnabled()) Price(price);
}

// Results of other products, or without a product, are dropped. The derived class hears of the
// rest before outside listeners do.
void AIAPPurchaseDisplay::OnAnyPurchaseResult(Ref<StoreProduct> product, bool isSuccessful, bool,
                                              PurchaseFailureReason reason) {
    if (!product || product->ID != ProductID()) return;
    HandlePurchaseResult(product, isSuccessful, reason);
    OnPurchaseResult_.Invoke(product, isSuccessful, reason);
}

} // namespace Qorv
