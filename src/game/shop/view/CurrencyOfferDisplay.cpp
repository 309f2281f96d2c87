/*
 * Adds an amount to what the base display draws, worked out anew from the offer's reward at each
 * refresh.
 */
#include "game/shop/view/CurrencyOfferDisplay.h"

#include "framework/currency/view/CurrencyDisplay.h"
#include "game/shop/offers/handlers/OfferUtility.h"

namespace Entities {

REGISTER_TYPE(CurrencyOfferDisplay);

void CurrencyOfferDisplay::Describe(TypeBuilder<CurrencyOfferDisplay>& type) {
    type.Base<OfferDisplay>();
    type.Field("CurrencyDisplay", &CurrencyOfferDisplay::CurrencyDisplay_);
}

void CurrencyOfferDisplay::RefreshVisual() {
    OfferDisplay::RefreshVisual();
    // Without an offer the amount written before stays as it is.
    if (!OfferInstance() || !CurrencyDisplay_) return;
    // A reward of 100 coins, 3 gems and 50 coins gives 150.
    CurrencyDisplay_->SetAmount(OfferUtility::FirstCurrencyTotal(OfferInstance()->GenerateReward(Simplify::Yes)));
}

} // namespace Entities
