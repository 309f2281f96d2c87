#pragma once
// A badge on an offer's display that promises the reward twice for the first purchase, and grants the second one while
// it is shown. An offer that has it must not also have "DoubleFirstPurchase".

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class AToggleableBehaviour;
class CurrencyDisplay;
class IBaseOffer;
class PurchaseContext;
} // namespace Qorv

namespace Entities {

class IOffer;
class OfferDisplay;

class DiamondsDoubleOfferListener : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DiamondsDoubleOfferListener>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>& context);
    bool TryGrantAgain() const;
    void StopListening();

    Ref<OfferDisplay> OfferDisplay_;
    Ref<AToggleableBehaviour> Toggle_;
    // It shows the bonus, and is optional.
    Ref<CurrencyDisplay> CurrencyDisplay_;

    Ref<IOffer> offer_;
};

} // namespace Entities
