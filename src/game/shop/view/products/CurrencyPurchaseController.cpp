/*
 * Adds one number to the base button: each refresh generates a sample of the definition's reward
 * and passes the total of its first currency to CurrencyDisplay.
 */
#include "game/shop/view/products/CurrencyPurchaseController.h"

#include "framework/currency/view/CurrencyDisplay.h"
#include "game/shop/offers/handlers/OfferUtility.h"

namespace Entities {

REGISTER_TYPE(CurrencyPurchaseController);

void CurrencyPurchaseController::Describe(TypeBuilder<CurrencyPurchaseController>& type) {
    type.Base<BasePurchaseController<PurchaseDefinition>>();
    type.Field("CurrencyDisplay", &CurrencyPurchaseController::CurrencyDisplay_);
}

void CurrencyPurchaseController::RefreshDefinitionVisual() {
    BasePurchaseController::RefreshDefinitionVisual();
    // Without a definition or a generator, the sample that reaches FirstCurrencyTotal is null.
    if (CurrencyDisplay_) CurrencyDisplay_->SetAmount(OfferUtility::FirstCurrencyTotal(GenerateSample()));
}

} // namespace Entities
