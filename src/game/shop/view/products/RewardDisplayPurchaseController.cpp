/*
 * Lets the base button draw its texts and icon, then has RewardDisplay show a newly generated
 * sample of the reward.
 */
#include "game/shop/view/products/RewardDisplayPurchaseController.h"

#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Entities {

REGISTER_TYPE(RewardDisplayPurchaseController);

void RewardDisplayPurchaseController::Describe(TypeBuilder<RewardDisplayPurchaseController>& type) {
    type.Base<BasePurchaseController<PurchaseDefinition>>();
    type.Field("RewardDisplay", &RewardDisplayPurchaseController::RewardDisplay_);
}

void RewardDisplayPurchaseController::RefreshDefinitionVisual() {
    BasePurchaseController::RefreshDefinitionVisual();
    if (!RewardDisplay_) return;
    // ShowOnly replaces the sample of an earlier refresh, so rewards don't pile up when a
    // definition is set twice.
    RewardDisplay_->ShowOnly(GenerateSample());
}

} // namespace Entities
