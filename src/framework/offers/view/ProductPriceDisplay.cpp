/*
 * Writes a product's store price into a text, or the store's own words when there is no price, and
 * records which of the two it was as a ProductPriceState. Showing, a new product and the store's
 * signal all lead to Refresh(), which works everything out anew, so no earlier result has to be
 * undone.
 */
#include "framework/offers/view/ProductPriceDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_ENUM(ProductPriceState, Unavailable, NotFound, Pending, Initialized);
REGISTER_TYPE(ProductPriceDisplay);

void ProductPriceDisplay::Describe(TypeBuilder<ProductPriceDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Product", &ProductPriceDisplay::Product_);
    type.Field("PriceText", &ProductPriceDisplay::PriceText_);
    type.Field("PriceMultiState", &ProductPriceDisplay::PriceMultiState_);
}

void ProductPriceDisplay::OnShow() {
    AViewBehaviour::OnShow();
    if (const auto store = AGame::Service<IPurchasingManager>())
        store->OnStateChange().AddListener(Bind<&ProductPriceDisplay::Refresh>(this));
    Refresh();
}

void ProductPriceDisplay::OnHide() {
    AViewBehaviour::OnHide();
    // The listener is found again by an equal Bind, so this must name the same method and object
    // as OnShow().
    if (const auto store = AGame::Service<IPurchasingManager>())
        store->OnStateChange().RemoveListener(Bind<&ProductPriceDisplay::Refresh>(this));
}

void ProductPriceDisplay::SetProduct(ProductID product) {
    Product_ = std::move(product);
    Refresh();
}

// The checks run from the widest cause to the narrowest, and the first that applies decides. An
// unready store therefore gives Unavailable even for an unknown product. Without a text, the state
// stays as it was too.
void ProductPriceDisplay::Refresh() {
    using enum ProductPriceState;
    if (!PriceText_) return;
    const auto store = AGame::Service<IPurchasingManager>();
    if (!store) return ShowNoPrice(Unavailable, "");
    if (Product_.ID().empty() || !store->Initialized()) return ShowNoPrice(Unavailable, store->UnavailablePrice());

    const Ref<StoreProduct> product = store->GetProduct(Product_);
    if (!product) return ShowNoPrice(NotFound, store->MissingProductPrice());
    if (store->IsProductDeferred(product->ID)) return ShowNoPrice(Pending, store->PendingPurchase());
    DisplayPrice(*product);
    EnterState(Initialized);
}

void ProductPriceDisplay::DisplayPrice(const StoreProduct& product) {
    PriceText_->Content(product.Metadata.LocalizedPriceText);
}

void ProductPriceDisplay::ShowNoPrice(ProductPriceState state, const std::string& words) {
    PriceText_->Content(words);
    EnterState(state);
}

void ProductPriceDisplay::EnterState(ProductPriceState state) {
    currentPriceState_ = state;
    if (PriceMultiState_) PriceMultiState_->ApplyState(state);
}

} // namespace Qorv
