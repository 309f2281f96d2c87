/*
 * Shows the paid currencies and plays their visual claim at most once for each opening.
 * PrepareToOpenWindow notes that the visuals are owed. The claim button and the closing of the
 * window both lead to PlayVisuals, and the first to arrive settles the debt.
 */
#include "game/shop/adverts/offerwall/OfferWallClaimWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/display/RewardDisplayControllers.h"

namespace Entities {

REGISTER_TYPE(OfferWallClaimWindowController);

void OfferWallClaimWindowController::Describe(TypeBuilder<OfferWallClaimWindowController>& type) {
    using Self = OfferWallClaimWindowController;
    type.Base<AWindowController>();
    type.Field("RewardDisplayController", &Self::RewardDisplayController_);
    type.Field("ClaimButton", &Self::ClaimButton_);
}

void OfferWallClaimWindowController::OnCreate() {
    WindowController::OnCreate();
    ClaimButton_->OnClick().Add(Bind<&OfferWallClaimWindowController::OnClaimClicked>(this));
}

void OfferWallClaimWindowController::PrepareToOpenWindow(const Ref<OfferWallClaimContext>& context) {
    if (!context || !context->Reward) throw ArgumentNullException("Context or reward instance is null!");
    areVisualsOwed_ = true;
    // The display is optional. The debt is noted before this return, so a window without a display
    // still plays its visuals.
    if (!RewardDisplayController_) return;
    RewardDisplayController_->ShowOnly(CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies(context->Reward));
}

void OfferWallClaimWindowController::OnClaimClicked() {
    PlayVisuals();
    CloseWindow(true);
}

// However the window closes, the shown balance must not stay behind.
void OfferWallClaimWindowController::OnWindowClosing() {
    PlayVisuals();
}

void OfferWallClaimWindowController::PlayVisuals() {
    // Reads and clears the flag in one step. After a tap on the claim button the first call gets
    // true and plays; the one from OnWindowClosing then gets false.
    if (!std::exchange(areVisualsOwed_, false)) return;
    const OfferWallClaimContext& context = *CurrentContext();
    context.Claimer->PerformVisualClaim(*context.ClaimResultContext, Ref(&ClaimButton_->GetTransform()));
}

} // namespace Entities
