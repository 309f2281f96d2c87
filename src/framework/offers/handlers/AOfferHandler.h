#pragma once
// A handler buys the offers of one pricing type. The offer manager lists the handlers, gives each offer to the first
// that accepts it, and passes on their completed purchases. Every handler grants the reward before it takes anything,
// and a purchase that fails never throws: it ends with a failed context.
//
// AOfferHandler<> is any handler, and AOfferHandler<T> one that can grant the rewards of offers that are a T.

#include "framework/offers/model/IBaseOffer.h"
#include "framework/offers/model/PurchaseContext.h"

namespace Qorv {

class TypeSet;

template <> class AOfferHandler<> : public Component {
public:
    static void Describe(TypeBuilder<AOfferHandler>& type);

    // Adds the services that Initialize needs.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}
    virtual void Initialize() {}
    virtual void Disable() {}

    // False for no offer.
    virtual bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const = 0;
    // The context may be none. The callback is called once, usually before this returns.
    virtual void TryPurchaseOffer(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context,
                                  const PurchaseCallback& onResult);

    // Dispatched when what the handler can do has changed: a video is ready, a store purchase has ended.
    Signal<>& StateChangedSignal() { return stateChanged_; }
    // Dispatched once for every completed purchase.
    OfferPurchasedSignal& OfferPurchased() { return offerPurchased_; }

    // Compares each of the offer's currency prices alone with the player's balance.
    static bool CanAffordPrices(const IBaseOffer& offer);

protected:
    // The first step of every purchase. It gives the purchase's context, which is pending, or failed if the offer is
    // missing, unavailable or not for this handler.
    Ref<PurchaseContext> BeginPurchase(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context) const;

    // Whether the game can grant the offer's reward. It is asked before what can't be given back: a video, a ticket or
    // real money.
    virtual bool CanGrant(const Ref<IBaseOffer>& offer) const { return true; }

    // Doesn't look at the balance again. The single price may be none.
    void SpendPrices(const Ref<ICurrencyAmount>& price, const PricingData::Amounts& prices) const;

    void InvokeStateChanged() { stateChanged_.Dispatch(); }
    // By now the purchase is paid and granted. A listener's mistake is logged, and must not leave it unfinished.
    void InvokeOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);

private:
    Signal<> stateChanged_;
    OfferPurchasedSignal offerPurchased_;
};

template <class TOfferInstance> class AOfferHandler<TOfferInstance> : public AOfferHandler<> {
protected:
    static bool TryCastOffer(const Ref<IBaseOffer>& offer, Ref<TOfferInstance>& instance) {
        return bool(instance = offer.As<TOfferInstance>());
    }
};

} // namespace Qorv
