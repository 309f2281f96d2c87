/*
 * Holds the price, and passes price and reward on to those display parts that are set. The reward
 * itself is not kept here: a subclass stores it and hands it to the show and hide methods. A price
 * has to be set before DisplayOfferOfMissingCurrency is called, since the missing amount is worked
 * out from it.
 */
#include "framework/offers/older/view/ABaseVCExchangeDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/offers/older/IOfferManager.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(ABaseVCExchangeDisplay);

void ABaseVCExchangeDisplay::Describe(TypeBuilder<ABaseVCExchangeDisplay>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("PriceCurrencyDisplay", &ABaseVCExchangeDisplay::PriceCurrencyDisplay_);
    type.Field("FreeToggle", &ABaseVCExchangeDisplay::FreeToggle_);
    type.Field("RewardInstanceDisplay", &ABaseVCExchangeDisplay::RewardInstanceDisplay_);
    type.Field("RewardDefinitionDisplay", &ABaseVCExchangeDisplay::RewardDefinitionDisplay_);
}

void ABaseVCExchangeDisplay::SetPrice(const Ref<ICurrencyAmount>& price, Redraw redraw) {
    if (!price) return;
    // The toggle switches at once even for Redraw::Later. What waits is the written amount, until
    // UpdatePriceGraphic is called.
    if (FreeToggle_) FreeToggle_->State(price->IsFree());
    price_ = price;
    if (redraw == Redraw::Now) UpdatePriceGraphic();
}

void ABaseVCExchangeDisplay::UpdatePriceGraphic() {
    if (price_ && PriceCurrencyDisplay_) PriceCurrencyDisplay_->SetAmount(price_);
}

void ABaseVCExchangeDisplay::ShowRewardInstanceGraphic(const Ref<IRewardInstance>& reward) {
    // Without a reward, what was drawn before stays. To remove it, call the hide method or
    // ClearDisplays.
    if (!RewardInstanceDisplay_ || !reward) return;
    RewardInstanceDisplay_->ShowOnly(reward);
}

void ABaseVCExchangeDisplay::ShowRewardDefinitionGraphic(const Ref<IRewardDefinition>& definition) {
    if (!RewardDefinitionDisplay_ || !definition) return;
    // A controller may add to what it already shows, so without this the former definition could
    // stay beside the new one.
    RewardDefinitionDisplay_->CleanDisplay();
    RewardDefinitionDisplay_->SetRewardDefinition(definition);
}

void ABaseVCExchangeDisplay::HideRewardInstanceGraphic() {
    if (RewardInstanceDisplay_) RewardInstanceDisplay_->Hide();
}

void ABaseVCExchangeDisplay::HideRewardDefinitionGraphic() {
    if (RewardDefinitionDisplay_) RewardDefinitionDisplay_->Hide();
}

void ABaseVCExchangeDisplay::ClearDisplays() {
    if (RewardInstanceDisplay_) RewardInstanceDisplay_->CleanDisplay();
    if (RewardDefinitionDisplay_) RewardDefinitionDisplay_->CleanDisplay();
}

void ABaseVCExchangeDisplay::DisplayOfferOfMissingCurrency() const {
    const auto offers = AGame::Service<IOfferManager>();
    const auto pocket = FindGlobalPocket(price_->CurrencyDefinition());
    // Asks for the price less the balance: a price of 7 coins with 1 in the pocket gives 6 coins.
    // If the service or the pocket is not found, nothing is offered.
    if (offers && pocket) offers->DisplayOffer({price_->Subtract(pocket->CurrencyAmount())});
}

} // namespace Qorv::OlderOffers
