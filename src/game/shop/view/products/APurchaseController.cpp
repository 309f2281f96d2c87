/*
 * Keeps a purchase button and its price in step with the store. Showing the view fetches the store
 * service, subscribes to its events and draws the current state, and hiding it unsubscribes. State
 * changes, a new definition and a return to the app all lead to OnStateChange, which redraws first
 * the price and then the button. A press only starts the purchase, and its result comes back as an
 * event that is filtered by product.
 */
#include "game/shop/view/products/APurchaseController.h"

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Entities {

void APurchaseController<>::Describe(TypeBuilder<APurchaseController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("PurchaseButton", &APurchaseController::PurchaseButton_);
    type.Field("DisableInteractionWhenPurchasing", &APurchaseController::DisableInteractionWhenPurchasing_);
    type.Field("PriceText", &APurchaseController::PriceText_);
}

// The definition is drawn here before the first OnShow, so an override of RefreshDefinitionVisual
// can't count on the store service yet.
void APurchaseController<>::OnCreate() {
    AViewBehaviour::OnCreate();
    if (PurchaseButton_) PurchaseButton_->OnClick().Add(Bind<&APurchaseController::OnPurchaseButtonClicked>(this));
    RefreshDefinitionVisual();
}

void APurchaseController<>::OnShow() {
    AViewBehaviour::OnShow();
    if (AGame::TryGetService(purchasingManager_)) {
        purchasingManager_->OnStateChange().AddListener(Bind<&APurchaseController::OnStateChange>(this));
        purchasingManager_->OnPurchaseResultEvent().AddUnique(Bind<&APurchaseController::OnAnyPurchaseResult>(this));
    }
    // Runs even without a service, so that the button is disabled and the price text is cleared.
    OnStateChange();
}

void APurchaseController<>::OnHide() {
    AViewBehaviour::OnHide();
    // Without a service OnShow has subscribed to nothing, so there is nothing to take off.
    if (!purchasingManager_) return;
    purchasingManager_->OnStateChange().RemoveListener(Bind<&APurchaseController::OnStateChange>(this));
    purchasingManager_->OnPurchaseResultEvent().Remove(Bind<&APurchaseController::OnAnyPurchaseResult>(this));
}

// A hidden view needs no redraw here, since OnShow does one.
void APurchaseController<>::OnAppFocus(bool hasFocus) {
    if (hasFocus && IsVisible()) OnStateChange();
}

void APurchaseController<>::OnStateChange() {
    RefreshProductVisual();
    RefreshButton();
}

// With DisableInteractionWhenPurchasing off, the button can be pressed during a purchase or a
// restore, but still not before the store is ready.
void APurchaseController<>::RefreshButton() {
    if (!PurchaseButton_) return;
    PurchaseButton_->Interactable(IsStoreReady() && !(DisableInteractionWhenPurchasing_ && IsStoreBusy()));
}

// Needs the service. RefreshButton tests IsStoreReady first, and that is false without one.
bool APurchaseController<>::IsStoreBusy() const {
    return purchasingManager_->PurchaseInProgress() || purchasingManager_->RestoringTransactions();
}

// Picks one of three outcomes: no definition or no ready store, a product the store doesn't know,
// or a product to show. The last two handlers run only when the service exists, so they use it
// unchecked.
void APurchaseController<>::RefreshProductVisual() {
    if (!BaseDefinition() || !IsStoreReady()) return HandlePurchasingUnavailable();
    const Ref<StoreProduct> product = purchasingManager_->GetProduct(BaseDefinition()->ProductID());
    if (!product) return HandleProductNotFound();
    ShowProduct(*product);
}

void APurchaseController<>::HandlePurchasingUnavailable() {
    // The service may be missing here, and then the price is left empty.
    ShowPriceText(purchasingManager_ ? purchasingManager_->UnavailablePrice() : "");
}

void APurchaseController<>::HandleProductNotFound() {
    ShowPriceText(purchasingManager_->MissingProductPrice());
}

// A deferred purchase shows the pending text in place of the price.
void APurchaseController<>::ShowProduct(const StoreProduct& product) {
    const bool isDeferred = purchasingManager_->IsProductDeferred(product.ID);
    ShowPriceText(isDeferred ? purchasingManager_->PendingPurchase() : product.Metadata.LocalizedPriceText);
}

void APurchaseController<>::ShowPriceText(const std::string& text) const {
    if (PriceText_) PriceText_->Content(text);
}

void APurchaseController<>::OnPurchaseButtonClicked() {
    if (BaseDefinition() && purchasingManager_) purchasingManager_->InitiatePurchase(BaseDefinition()->ProductID());
}

// The store reports results for all products, so those of other buttons are dropped here. A result
// without a product is dropped too.
void APurchaseController<>::OnAnyPurchaseResult(Ref<StoreProduct> product, bool isSuccessful, bool,
                                                PurchaseFailureReason reason) {
    if (product && BaseDefinition() && product->ID == BaseDefinition()->ProductID().ID())
        OnPurchaseResult(product, isSuccessful, reason);
}

// A missing definition is logged with an empty type name.
void APurchaseController<>::LogWrongDefinitionType(const Ref<APurchaseDefinition>& definition,
                                                   std::string_view requiredType) const {
    Debug::LogErrorFormat("[PurchaseController] Cannot set definition of type {0} to controller requiring type {1}",
                          definition ? definition->TypeName() : "", requiredType);
}

} // namespace Entities
