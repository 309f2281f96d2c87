/*
 * Adds the contents of an older offer to a store purchase button. A state change looks up the
 * offer for the product, rolls a reward from it if instances are shown, and redraws. A purchase
 * result is announced as a consumed offer and then runs through the same state change, which
 * brings the next roll.
 */
#include "framework/offers/older/view/IAPOfferPurchaseButton.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/offers/older/IOfferManager.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(IAPOfferPurchaseButton);

void IAPOfferPurchaseButton::Describe(TypeBuilder<IAPOfferPurchaseButton>& type) {
    type.Base<IAPPurchaseButton>();
    type.Implements<IOfferConsumer>();
    type.Field("RewardInstanceDisplay", &IAPOfferPurchaseButton::RewardInstanceDisplay_);
    type.Field("RewardDefinitionDisplay", &IAPOfferPurchaseButton::RewardDefinitionDisplay_);
    type.Field("ShowInstance", &IAPOfferPurchaseButton::ShowInstance_);
}

void IAPOfferPurchaseButton::OnProductIDChanged() {
    IAPPurchaseButton::OnProductIDChanged();
    // The definition is cached, so it has to go with the old product ID. Otherwise
    // LoadOfferDefinition would keep the former product's offer.
    offerDefinition_ = nullptr;
}

void IAPOfferPurchaseButton::OnStateChange() {
    IAPPurchaseButton::OnStateChange();
    LoadOfferDefinition();
    if (ShowInstance_) CreateRewardInstance();
    UpdateGraphic();
}

void IAPOfferPurchaseButton::LoadOfferDefinition() {
    const auto offers = AGame::Service<IOfferManager>();
    if (!offers) return Debug::LogError(Log::I(this) + "IOfferManager not found");
    // A found definition is kept, while a missing one is looked up again at the next state change.
    if (!offerDefinition_) offerDefinition_ = offers->GetRealCurrencyOffer(ProductID());
}

void IAPOfferPurchaseButton::CreateRewardInstance() {
    // Cleared before the check, so that a product without an offer doesn't keep the former
    // product's reward.
    currentRewardInstance_ = nullptr;
    if (!offerDefinition_)
        return Debug::LogErrorFormat("{0}Offer for product '{1}' not found", Log::I(this), ProductID());
    currentRewardInstance_ = offerDefinition_->CreateOfferInstance()->RewardInstance();
}

void IAPOfferPurchaseButton::UpdateGraphic() {
    // A missing reward is passed on as well, which empties the display instead of leaving the old
    // reward there.
    if (ShowInstance_ && RewardInstanceDisplay_) RewardInstanceDisplay_->ShowOnly(currentRewardInstance_);
    if (!ShowInstance_ && offerDefinition_ && RewardDefinitionDisplay_) {
        RewardDefinitionDisplay_->CleanDisplay();
        RewardDefinitionDisplay_->SetRewardDefinition(offerDefinition_->RewardDefinition());
    }
}

void IAPOfferPurchaseButton::HandlePurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful,
                                                  PurchaseFailureReason reason) {
    IAPPurchaseButton::HandlePurchaseResult(product, isSuccessful, reason);
    OnOfferConsumed();
}

void IAPOfferPurchaseButton::OnOfferConsumed() {
    // Sent before the reward is cleared, so that listeners can still read the one this result was
    // about from CurrentRewardInstance.
    onOfferConsumed_.Dispatch(*this, {.OfferID = ProductID()});
    currentRewardInstance_ = nullptr;
    OnStateChange();
}

} // namespace Qorv::OlderOffers
