/*
 * Supplies the steps that the handlers share: opening a purchase, checking and spending currency
 * prices, and announcing a sale. BeginPurchase comes first, and the context it gives carries the
 * state and any failure through the later steps. The currency manager is looked up at each use and
 * not held.
 */
#include "framework/offers/handlers/AOfferHandler.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AOfferHandler<>);

void AOfferHandler<>::Describe(TypeBuilder<AOfferHandler>& type) {
    type.Base<Component>();
}

void AOfferHandler<>::TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                       const PurchaseCallback& onResult) {
    // Only the opening checks are made here, so an offer that passes them comes back as Pending.
    onResult(BeginPurchase(offer, context));
}

Ref<PurchaseContext> AOfferHandler<>::BeginPurchase(const Ref<IBaseOffer>& offer,
                                                    const Ref<PurchaseContext>& context) const {
    const Ref<PurchaseContext> purchase = context ? context : PurchaseContext::GetDefaultContext();
    purchase->State(PurchaseState::Pending);
    if (!offer || !offer->IsAvailable() || !IsCompatibleWith(offer))
        purchase->SetFailed(OfferPurchaseFailureReason::Unknown);
    return purchase;
}

bool AOfferHandler<>::CanAffordPrices(const IBaseOffer& offer) {
    const auto currencies = AGame::Service<ICurrencyManager>();
    return currencies && currencies->HasEnoughCurrency(offer.Price()) && currencies->HasEnoughCurrency(offer.Prices());
}

void AOfferHandler<>::SpendPrices(const Ref<ICurrencyAmount>& price, const PricingData::Amounts& prices) const {
    // Expects the manager to be there. CanAffordPrices, which the handlers ask before they come
    // here, is false without one.
    const auto currencies = AGame::Service<ICurrencyManager>();
    if (price) currencies->SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    for (const Ref<ICurrencyAmount>& entry : prices) {
        // A null entry is logged and skipped, and the entries after it are still spent.
        if (entry)
            currencies->SpendCurrency(entry, DirtyFlag::OnEndOfFrame);
        else
            Debug::LogError(Log::I(this) + "InvokeOfferPurchased() - Price in Prices is null!", this);
    }
}

void AOfferHandler<>::InvokeOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) {
    Logger::Guard([&] { offerPurchased_.Dispatch(offer, context); }, this);
}

} // namespace Qorv
