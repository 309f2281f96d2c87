/*
 * Fills a small preview from the manager's active offer and passes clicks on to the manager. It
 * works on two spans: between OnShowView and OnHideView it follows the offer timer and fills the
 * preview, and between OnShow and OnHide it connects the timer view and the click. Both spans
 * fetch the manager anew and do without it if there is none.
 */
#include "framework/offers/special/view/SpecialOfferButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/offers/special/ASpecialOffersManager.h"
#include "framework/offers/special/view/ASpecialOfferRewardsDisplay.h"
#include "framework/purchasing/view/IAPPurchaseDisplay.h"
#include "framework/ui/timers/TimerViews.h"

namespace Qorv {

REGISTER_TYPE(SpecialOfferButton);

void SpecialOfferButton::Describe(TypeBuilder<SpecialOfferButton>& type) {
    using Self = SpecialOfferButton;
    type.Base<ParentViewBehaviour>();
    type.Field("OfferButton", &Self::OfferButton_);
    type.Field("ShowOfferWindowAfterClick", &Self::ShowOfferWindowAfterClick_);
    type.Field("TimerView", &Self::TimerView_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("PurchaseDisplay", &Self::PurchaseDisplay_);
}

// The timer is followed for as long as the parent is shown, so that the button is ready when its own object appears.
void SpecialOfferButton::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) {
    ParentViewBehaviour::OnShowView(parentView);
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager || !manager->SpecialOfferTimer()) return;
    manager->SpecialOfferTimer()->SignalOnTimerStateChange().AddListener(Bind<&SpecialOfferButton::OnTimerState>(this));
    // The listener hears only of later changes, so a timer that already runs or is paused is
    // handled here.
    OnTimerState(manager->SpecialOfferTimer()->State());
}

void SpecialOfferButton::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) {
    ParentViewBehaviour::OnHideView(parentView);
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager || !manager->SpecialOfferTimer()) return;
    // The binding has to match the one added in OnShowView, the same method on the same object.
    manager->SpecialOfferTimer()->SignalOnTimerStateChange().RemoveListener(
        Bind<&SpecialOfferButton::OnTimerState>(this));
}

void SpecialOfferButton::OnShow() {
    ParentViewBehaviour::OnShow();
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (TimerView_ && manager) TimerView_->BaseTimerController(manager->SpecialOfferTimer());
    // Without the flag, a click does nothing from here, and the button is free for other uses.
    if (ShowOfferWindowAfterClick_ && OfferButton_)
        OfferButton_->OnClick().AddUnique(Bind<&SpecialOfferButton::OnClick>(this));
}

void SpecialOfferButton::OnHide() {
    ParentViewBehaviour::OnHide();
    // Removed whatever the flag says, so that no click handler outlasts the view.
    if (OfferButton_) OfferButton_->OnClick().Remove(Bind<&SpecialOfferButton::OnClick>(this));
}

// A paused timer counts as a live offer, since the time also stands still while the player pays.
// The other states leave the preview as it was last filled and don't clear it.
void SpecialOfferButton::OnTimerState(TimerState newState) {
    switch (newState) {
    case TimerState::Undefined:
    case TimerState::NotRunning:
    case TimerState::Expired: return;
    case TimerState::Running:
    case TimerState::Paused: return ShowOffer();
    }
    throw ArgumentOutOfRangeException("newState");
}

void SpecialOfferButton::ShowOffer() {
    const auto pack = AGame::Service<ASpecialOffersManager>()->GetActiveOffer();
    // Without an active offer, the former contents stay.
    if (!pack) return;
    if (RewardDisplay_) RewardDisplay_->SetRewardPack(pack);
    // The offer's ID is also the ID of its product in the store.
    if (PurchaseDisplay_) PurchaseDisplay_->ProductID(pack->OfferID());
}

void SpecialOfferButton::OnClick() {
    if (const auto manager = AGame::Service<ASpecialOffersManager>()) manager->ShowActiveOffer();
}

} // namespace Qorv
