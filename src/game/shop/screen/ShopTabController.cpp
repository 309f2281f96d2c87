/*
 * Drives one toggle from one condition. UpdateState is the single place that sets it, reached from
 * OnShow and from the purchase event, which is listened to only between OnShow and OnHide.
 */
#include "game/shop/screen/ShopTabController.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/offers/manager/OfferManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(ShopTabController);

void ShopTabController::Describe(TypeBuilder<ShopTabController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Condition", &ShopTabController::Condition_);
    type.Field("IsAvailableToggle", &ShopTabController::IsAvailableToggle_).Required();
}

void ShopTabController::OnShow() {
    AViewBehaviour::OnShow();
    // Purchases made while the tab was hidden raised no update here, so the state is worked out
    // afresh on each showing.
    UpdateState();
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().AddListener(Bind<&ShopTabController::OnOfferPurchased>(this));
}

// Must undo the listener of OnShow with the same method and object, or a hidden tab would go on
// updating.
void ShopTabController::OnHide() {
    AViewBehaviour::OnHide();
    if (const auto offers = AGame::Service<OfferManager>())
        offers->OfferPurchased().RemoveListener(Bind<&ShopTabController::OnOfferPurchased>(this));
}

void ShopTabController::UpdateState() {
    IsAvailableToggle_->State(ConditionExtensions::TryEvaluate(Condition_));
}

} // namespace Entities
