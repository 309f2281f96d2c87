#pragma once
// The base of the handlers that settle a purchase on the spot: they check the price, have the reward granted, and only
// then take the price. A subclass says how its price is paid, and the game says how the reward is granted.

#include "framework/offers/handlers/AOfferHandler.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

template <class TOfferInstance> class AInstantOfferHandler : public AOfferHandler<TOfferInstance> {
public:
    void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                          const PurchaseCallback& onResult) override {
        const Ref<PurchaseContext> purchase = this->BeginPurchase(offer, context);
        if (purchase->HasFailed()) return onResult(purchase);

        const Payment pay = PreparePayment(offer);
        if (!pay) {
            purchase->SetFailed(OfferPurchaseFailureReason::InsufficientFunds);
            return onResult(purchase);
        }

        const auto onClaimed = [=](AInstantOfferHandler& self, const Ref<PurchaseContext>& claimed) {
            const bool isGranted = claimed && !claimed->HasFailed();
            onResult(isGranted ? self.Complete(offer, purchase, pay) : Fail(*offer, purchase, claimed));
        };
        TryClaimReward(offer, purchase, Bind(this, onClaimed));
    }

protected:
    using Payment = Action<>;

    // What takes the price once the reward is granted; none if the player cannot pay it now.
    virtual Payment PreparePayment(const Ref<IBaseOffer>& offer) = 0;
    // Grants the reward and calls back once: with the context on success, and otherwise with none or a failed one.
    virtual void TryClaimReward(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                const PurchaseCallback& onClaimed) = 0;

private:
    Ref<PurchaseContext> Complete(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& purchase,
                                  const Payment& pay) {
        pay();
        this->InvokeOfferPurchased(offer, purchase);
        purchase->State(PurchaseState::Success);
        return purchase;
    }

    static Ref<PurchaseContext> Fail(const IBaseOffer& offer, const Ref<PurchaseContext>& purchase,
                                     const Ref<PurchaseContext>& reported) {
        Debug::LogErrorFormat("[PurchaseHandler] Unable to Apply reward for '{0}'", offer.OfferID());
        if (reported) return reported;
        purchase->SetFailed(OfferPurchaseFailureReason::ClaimingRewardFailed);
        return purchase;
    }
};

} // namespace Qorv
