/*
 * Registers the four handlers and adds a toast to the one for real money. That purchase runs in
 * the base, and the wrapped callback passes each result on unchanged after the toast.
 */
#include "game/shop/offers/handlers/OfferHandlers.h"

#include "engine/device/Device.h"

namespace Entities {

REGISTER_TYPE(FreeCurrencyOfferHandler);
REGISTER_TYPE(VirtualCurrencyOfferHandler);
REGISTER_TYPE(AdvertOfferHandler);
REGISTER_TYPE(RealCurrencyOfferHandler);

void RealCurrencyOfferHandler::Describe(TypeBuilder<RealCurrencyOfferHandler>& type) {
    type.Base<AOfferHandler<>>();
    type.Field("RefusedTerm", &RealCurrencyOfferHandler::RefusedTerm_);
}

void RealCurrencyOfferHandler::TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                                const PurchaseCallback& onResult) {
    // The lambda holds onResult by reference, so it may be called only until this method returns.
    ARealCurrencyOfferHandler::TryPurchaseOffer(offer, context, [&](const Ref<PurchaseContext>& purchase) {
        // After a double tap, the first one's sheet is on its way.
        const bool isSheetComing = purchase->FailureReason() == OfferPurchaseFailureReason::ExistingPurchasePending;
        if (purchase->HasFailed() && !isSheetComing) Device::ShowToast(RefusedTerm_);
        onResult(purchase);
    });
}

} // namespace Entities
