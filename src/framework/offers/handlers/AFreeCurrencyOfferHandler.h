/*
 * Accepts the offers priced as free and sends them through the base's claim with a payment that
 * takes nothing.
 */
#pragma once
// Hands out the offers that cost nothing.

#include "framework/offers/handlers/AInstantOfferHandler.h"

namespace Qorv {

template <class TOfferInstance> class AFreeCurrencyOfferHandler : public AInstantOfferHandler<TOfferInstance> {
public:
    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override {
        return offer && offer->PricingType() == PricingType::Free;
    }

protected:
    Action<> PreparePayment(const Ref<IBaseOffer>&) final {
        // A null action would fail the purchase with InsufficientFunds.
        return [] {};
    }
};

} // namespace Qorv
