#pragma once
// The game's handlers, one for each kind of price. The framework's bases check and take the price; these add how the
// reward is granted. For the store, the OfferCollectionPurchaseListener does that.

#include "framework/offers/handlers/AAdvertOfferHandler.h"
#include "framework/offers/handlers/AFreeCurrencyOfferHandler.h"
#include "framework/offers/handlers/ARealCurrencyOfferHandler.h"
#include "framework/offers/handlers/AVirtualCurrencyOfferHandler.h"
#include "game/shop/offers/handlers/OfferUtility.h"

namespace Entities {

template <class THandler> class AGrantingOfferHandler : public THandler {
protected:
    bool CanGrant(const Ref<IBaseOffer>& offer) const override { return OfferUtility::CanGrant(offer); }

    void TryClaimReward(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                        const PurchaseCallback& onClaimed) override {
        if (Ref<IOffer> gameOffer; this->TryCastOffer(offer, gameOffer)) {
            OfferUtility::TryClaimReward(*gameOffer, context, onClaimed);
            return;
        }
        context->SetFailed(OfferPurchaseFailureReason::InvalidOfferType);
        onClaimed(context);
    }
};

class FreeCurrencyOfferHandler : public AGrantingOfferHandler<AFreeCurrencyOfferHandler<IOffer>> {};
class VirtualCurrencyOfferHandler : public AGrantingOfferHandler<AVirtualCurrencyOfferHandler<IOffer>> {};
class AdvertOfferHandler : public AGrantingOfferHandler<AAdvertOfferHandler<IOffer>> {};

// Also says so when the store takes no purchase, as while another waits for its payment.
class RealCurrencyOfferHandler : public ARealCurrencyOfferHandler<IOffer> {
public:
    static void Describe(TypeBuilder<RealCurrencyOfferHandler>& type);

    void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                          const PurchaseCallback& onResult) override;

protected:
    bool CanGrant(const Ref<IBaseOffer>& offer) const override { return OfferUtility::CanGrant(offer); }

private:
    OrmunLocalizedString RefusedTerm_;
};

} // namespace Entities
