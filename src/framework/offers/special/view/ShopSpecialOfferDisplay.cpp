/*
 * Switches the shop panel between its faces as the manager's offer timer and cool-down timer
 * change state. While shown, it listens to both timers and to the result of the nested offer
 * display. Changes of the offer and successful purchases end in UpdateState, which asks the
 * manager afresh instead of keeping state here. The cool-down has its own handler, which can also
 * start the next offer.
 */
#include "framework/offers/special/view/ShopSpecialOfferDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/special/ASpecialOffersManager.h"
#include "framework/offers/special/view/SpecialOfferDisplay.h"
#include "framework/ui/timers/TimerViews.h"

namespace Qorv {

REGISTER_TYPE(ShopSpecialOfferDisplay);

void ShopSpecialOfferDisplay::Describe(TypeBuilder<ShopSpecialOfferDisplay>& type) {
    using Self = ShopSpecialOfferDisplay;
    type.Base<AViewBehaviour>();
    type.Field("InactiveOfferStagel", &Self::InactiveOfferStagel_);
    type.Field("CooldownStagel", &Self::CooldownStagel_);
    type.Field("ActiveOfferStagel", &Self::ActiveOfferStagel_);
    type.Field("SpecialOfferDisplay", &Self::SpecialOfferDisplay_);
    type.Field("CooldownTimerView", &Self::CooldownTimerView_);
}

void ShopSpecialOfferDisplay::OnShow() {
    using Self = ShopSpecialOfferDisplay;
    AViewBehaviour::OnShow();
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager) return;
    if (const auto& timer = manager->SpecialOfferTimer())
        timer->SignalOnTimerStateChange().AddListener(Bind<&Self::OnOfferTimerState>(this));
    if (const auto& timer = manager->SpecialOfferCooldownTimer()) {
        timer->SignalOnTimerStateChange().AddListener(Bind<&Self::OnCooldownTimerState>(this));
        // The handler is called by hand for the state the timer is already in. It runs before
        // UpdateState, so that an offer it starts is there when the faces are chosen.
        OnCooldownTimerState(timer->State());
    }
    UpdateState();
    SpecialOfferDisplay_->ResultSignal().AddListener(Bind<&Self::OnResult>(this));
}

void ShopSpecialOfferDisplay::OnHide() {
    using Self = ShopSpecialOfferDisplay;
    AViewBehaviour::OnHide();
    // This comes before the manager is asked for, so the listener is removed even when there is no
    // manager.
    if (SpecialOfferDisplay_) SpecialOfferDisplay_->ResultSignal().RemoveListener(Bind<&Self::OnResult>(this));
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager) return;
    if (const auto& timer = manager->SpecialOfferTimer())
        timer->SignalOnTimerStateChange().RemoveListener(Bind<&Self::OnOfferTimerState>(this));
    if (const auto& timer = manager->SpecialOfferCooldownTimer())
        timer->SignalOnTimerStateChange().RemoveListener(Bind<&Self::OnCooldownTimerState>(this));
}

// The active and inactive faces exclude each other, while the cool-down face is switched
// separately and can stand beside the inactive one. With an active offer, each call goes through
// SetOffer, which redraws it, ends the mark of a running purchase and registers another show with
// the manager.
void ShopSpecialOfferDisplay::UpdateState() {
    const auto manager = AGame::Service<ASpecialOffersManager>();
    const bool isActive = manager && manager->IsOfferActive() && manager->IsOfferTimerRunning();
    ActiveOfferStagel_->SetActive(isActive);
    InactiveOfferStagel_->SetActive(!isActive);
    if (isActive) SpecialOfferDisplay_->SetOffer(manager->GetActiveOffer());
}

void ShopSpecialOfferDisplay::OnOfferTimerState(TimerState newState) {
    switch (newState) {
    case TimerState::Undefined:
    case TimerState::NotRunning:
    // A purchase pauses the timer, and the panel has to keep its face meanwhile.
    case TimerState::Paused: return;
    case TimerState::Running: return UpdateState();
    case TimerState::Expired:
        // Until the store has answered, the player still sees what is being bought.
        if (!SpecialOfferDisplay_->IsPurchaseInProgress()) UpdateState();
        return;
    }
    // Reached only by a value outside the enumeration, as each named state returns above.
    throw ArgumentOutOfRangeException("newState");
}

void ShopSpecialOfferDisplay::OnCooldownTimerState(TimerState newState) {
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager) return;
    const bool isCoolingDown = newState == TimerState::Running;
    // Outside the cool-down, the view is given no timer to follow.
    CooldownTimerView_->BaseTimerController(isCoolingDown ? manager->SpecialOfferCooldownTimer() : nullptr);
    CooldownStagel_->SetActive(isCoolingDown);
    // The check of the offer timer keeps an expired cool-down from starting an offer over one that
    // is still running.
    if (newState == TimerState::Expired && !manager->IsOfferTimerRunning()) manager->TryStartOffer();
}

} // namespace Qorv
