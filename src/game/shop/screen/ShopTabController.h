#pragma once
// Shows by a toggle whether a part of the shop is available. It asks its condition when it is shown, and again after
// every purchase. A missing condition counts as met.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {
class AToggleableBehaviour;
class IBaseOffer;
class ICondition;
class PurchaseContext;
} // namespace Qorv

namespace Entities {

class ShopTabController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ShopTabController>& type);

    void UpdateState();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnOfferPurchased(const Ref<IBaseOffer>&, const Ref<PurchaseContext>&) { UpdateState(); }

    Ref<ICondition> Condition_;
    Ref<AToggleableBehaviour> IsAvailableToggle_;
};

} // namespace Entities
