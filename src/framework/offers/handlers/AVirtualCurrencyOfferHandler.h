#pragma once
// Sells offers for the game's own currencies, out of the global wallet.

#include "framework/offers/handlers/AInstantOfferHandler.h"

namespace Qorv {

template <class TOfferInstance> class AVirtualCurrencyOfferHandler : public AInstantOfferHandler<TOfferInstance> {
public:
    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override {
        return offer && offer->PricingType() == PricingType::VirtualCurrency;
    }

protected:
    Action<> PreparePayment(const Ref<IBaseOffer>& offer) final {
        if (!this->CanAffordPrices(*offer)) return nullptr;
        return Bind(this, [offer, price = offer->Price()](AVirtualCurrencyOfferHandler& self) {
            self.SpendPrices(price, offer->Prices());
        });
    }
};

} // namespace Qorv
