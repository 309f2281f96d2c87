#pragma once
// Buys an older offer from the store, and shows what is in it: a reward that is rolled for the player, or all that the
// offer can give.

#include "framework/offers/older/view/IOfferConsumer.h"
#include "framework/purchasing/view/IAPPurchaseButton.h"

namespace Qorv {

class ARewardDefinitionDisplayController;
class ARewardInstanceDisplayController;
class IRewardInstance;

namespace OlderOffers {

class IAPOfferDefinition;

class IAPOfferPurchaseButton : public IAPPurchaseButton, public virtual IOfferConsumer {
public:
    static void Describe(TypeBuilder<IAPOfferPurchaseButton>& type);

    // None until the offer service knows one for the product.
    const Ref<IAPOfferDefinition>& OfferDefinition() const { return offerDefinition_; }
    const Ref<IRewardInstance>& CurrentRewardInstance() const { return currentRewardInstance_; }
    // Follows every result for the product, also a failure.
    OfferConsumedEvent& OnOfferConsumedEvent() override { return onOfferConsumed_; }

protected:
    void OnProductIDChanged() override;
    void OnStateChange() override;
    void HandlePurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful,
                              PurchaseFailureReason reason) override;

    virtual void LoadOfferDefinition();
    virtual void CreateRewardInstance();
    virtual void UpdateGraphic();
    virtual void OnOfferConsumed();

private:
    Ref<ARewardInstanceDisplayController> RewardInstanceDisplay_;
    Ref<ARewardDefinitionDisplayController> RewardDefinitionDisplay_;
    bool ShowInstance_ = true;

    Ref<IAPOfferDefinition> offerDefinition_;
    Ref<IRewardInstance> currentRewardInstance_;
    OfferConsumedEvent onOfferConsumed_;
};

} // namespace OlderOffers
} // namespace Qorv
