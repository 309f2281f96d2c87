#pragma once
// Exchanges currency for the older offer that it shows, and rolls a fresh one afterwards. With too little currency, it
// has the player offered what is missing. A subclass says which rewards can be claimed, pays and grants.

#include "framework/offers/older/view/IOfferConsumer.h"
#include "framework/offers/older/view/VCOfferExchangeDisplay.h"

namespace Engine {
class Button;
}

namespace Qorv::OlderOffers {

class AVCOfferExchangeButton : public VCOfferExchangeDisplay, public virtual IOfferConsumer {
public:
    static void Describe(TypeBuilder<AVCOfferExchangeButton>& type);

    OfferConsumedEvent& OnOfferConsumedEvent() override { return onOfferConsumed_; }

protected:
    void OnShow() override;
    void OnHide() override;
    void UpdateOffer() override;

    virtual void OnClick();
    // The definition is none for an offer that came as an instance.
    virtual void HandleExchange(const Ref<IVirtualCurrencyOfferDefinition>& definition,
                                const Ref<IVirtualCurrencyOfferInstance>& instance) = 0;
    virtual bool CanBeFullyClaimed(const Ref<IRewardInstance>& reward) = 0;
    virtual void HandleHasEnoughCurrency();
    virtual void HandleNotEnoughCurrency() { DisplayOfferOfMissingCurrency(); }
    virtual void OnOfferConsumed();

private:
    bool TryExchange();

    // Both do the same. Which of them is seen is up to the toggle for what is free.
    Ref<Button> Button_, Free_;

    OfferConsumedEvent onOfferConsumed_;
};

} // namespace Qorv::OlderOffers
