/*
 * Runs the window in which a code is redeemed, from the typed text or the link's context to the
 * outcome shown. A linked code is kept while the window opens and redeemed once it is open; a
 * typed one is normalized on each change and redeemed by the button. Both ways meet in Redeem,
 * where the loading toggle also serves as the lock against a second request.
 */
#include "game/progression/codes/RedeemPromoCodeWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/progression/codes/PromoCodeManager.h"
#include "game/progression/codes/PromotionCodeDefinition.h"

namespace Entities {

REGISTER_TYPE(RedeemPromoCodeWindowController);

void RedeemPromoCodeWindowController::Describe(TypeBuilder<RedeemPromoCodeWindowController>& type) {
    using Self = RedeemPromoCodeWindowController;
    type.Base<BaseWindowController>();
    type.Field("RedeemButton", &Self::RedeemButton_);
    type.Field("PromoCodeInputField", &Self::PromoCodeInputField_);
    type.Field("WindowStateBehavior", &Self::WindowStateBehavior_);
    type.Field("ButtonStateBehavior", &Self::ButtonStateBehavior_);
    type.Field("LoadingToggle", &Self::LoadingToggle_);
}

void RedeemPromoCodeWindowController::PrepareToOpenWindow(const Any& context) {
    // Cleared first, so that opening without a link can't redeem a code left from an earlier
    // opening.
    linkedCode_.reset();
    if (context.Is<PromoCodeWindowContext>()) linkedCode_ = context.Get<PromoCodeWindowContext>().PromoCode;
}

void RedeemPromoCodeWindowController::OnWindowOpening() {
    WindowStateBehavior_->ApplyState(PromoCodeState::Default);
}

void RedeemPromoCodeWindowController::OnShow() {
    BaseWindowController::OnShow();
    PromoCodeInputField_->Content("");
    // Added after the field is emptied, so that emptying it isn't taken for typing. AddUnique
    // keeps one listener however often the window is shown.
    PromoCodeInputField_->OnValueChanged().AddUnique(Bind<&RedeemPromoCodeWindowController::OnInputChanged>(this));
    RedeemButton_->OnClick().AddUnique(Bind<&RedeemPromoCodeWindowController::OnRedeemClicked>(this));
    WindowStateBehavior_->ApplyState(PromoCodeState::Default);
    // The field is empty at this point, and no input event has set the button.
    ButtonStateBehavior_->State(false);
}

void RedeemPromoCodeWindowController::OnHide() {
    // The widgets may already be gone when the window is hidden during its destruction.
    if (PromoCodeInputField_)
        PromoCodeInputField_->OnValueChanged().Remove(Bind<&RedeemPromoCodeWindowController::OnInputChanged>(this));
    if (RedeemButton_) RedeemButton_->OnClick().Remove(Bind<&RedeemPromoCodeWindowController::OnRedeemClicked>(this));
    BaseWindowController::OnHide();
}

void RedeemPromoCodeWindowController::OnWindowOpened() {
    // Only this once: from now on, the player's own typing counts.
    if (const auto code = std::exchange(linkedCode_, std::nullopt)) Redeem(*code).Forget();
}

void RedeemPromoCodeWindowController::OnInputChanged(const std::string& text) {
    // Must come before the field is changed, because that calls this method again and the inner
    // call has to have the last word. For " " the button is first enabled, then the inner call
    // with "" disables it. A normalized text stays as it is, so the calls end there.
    ButtonStateBehavior_->State(!text.empty());
    PromoCodeInputField_->Content(PromotionCodeDefinition::Normalize(text)); // Comes back here if it changes anything.
}

void RedeemPromoCodeWindowController::OnRedeemClicked() {
    Redeem(PromoCodeInputField_->Content()).Forget();
}

Task<> RedeemPromoCodeWindowController::Redeem(std::string code) {
    if (LoadingToggle_->State()) co_return; // A second press would learn that the code is used up.
    LoadingToggle_->State(true);
    const PromoCodeState outcome = co_await AGame::Service<PromoCodeManager>()->Redeem(std::move(code));
    // The window can be destroyed during the wait, and its widgets must not be touched then. The
    // service finishes the request regardless.
    if (IsDestroyed()) co_return;
    LoadingToggle_->State(false);
    WindowStateBehavior_->ApplyState(outcome);
}

} // namespace Entities
