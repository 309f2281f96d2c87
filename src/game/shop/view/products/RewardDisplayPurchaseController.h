#pragma once
// A product's button that shows a sample of its whole reward.

#include "game/shop/view/products/BasePurchaseController.h"

namespace Qorv {
class ARewardInstanceDisplayController;
}

namespace Entities {

class RewardDisplayPurchaseController : public BasePurchaseController<PurchaseDefinition> {
public:
    static void Describe(TypeBuilder<RewardDisplayPurchaseController>& type);

protected:
    void RefreshDefinitionVisual() override;

private:
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
};

} // namespace Entities
