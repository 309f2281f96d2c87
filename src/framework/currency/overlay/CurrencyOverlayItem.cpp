/*
 * Passes the changes that a currency controller shows on to an animator, and clicks on a button to
 * OnClick. Both subscriptions are made on show and dropped on hide. The currency itself is stored
 * in the controller, so the controller must be set before the currency is read or written. Button
 * and animator may be left out.
 */
#include "framework/currency/overlay/CurrencyOverlayItem.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyController.h"

namespace Qorv {

REGISTER_TYPE(CurrencyOverlayItem);
void CurrencyOverlayItem::Describe(TypeBuilder<CurrencyOverlayItem>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("CurrencyController", &CurrencyOverlayItem::CurrencyController_);
    type.Field("Button", &CurrencyOverlayItem::Button_);
    type.Field("Animator", &CurrencyOverlayItem::Animator_);
    type.Field("FlashStateName", &CurrencyOverlayItem::FlashStateName_);
    type.Field("SpentStateName", &CurrencyOverlayItem::SpentStateName_);
    type.Field("Clickable", &CurrencyOverlayItem::Clickable_);
}

CurrencyRef CurrencyOverlayItem::CurrencyDefinition() const {
    return CurrencyController_->CurrencyDefinition();
}

void CurrencyOverlayItem::SetCurrencyDefinition(const CurrencyRef& currency) {
    CurrencyController_->CurrencyDefinition(currency);
}

void CurrencyOverlayItem::OnShow() {
    const auto handler = Bind<&CurrencyOverlayItem::HandleCurrencyChange>(this);
    // A currency counts in ints or in doubles. The handler takes the common ICurrencyChange, so it
    // can listen to both signals without knowing which one will fire.
    CurrencyController_->OnIntCurrencyChange().AddUnique(handler);
    CurrencyController_->OnDoubleCurrencyChange().AddUnique(handler);
    ListenToClicks(Clickable_);
}

void CurrencyOverlayItem::OnHide() {
    ListenToClicks(false);
    // The controller can be gone at teardown. The clicks are dropped before this check, so they
    // are let go in either case.
    if (!CurrencyController_) return;
    const auto handler = Bind<&CurrencyOverlayItem::HandleCurrencyChange>(this);
    CurrencyController_->OnIntCurrencyChange().Remove(handler);
    CurrencyController_->OnDoubleCurrencyChange().Remove(handler);
}

void CurrencyOverlayItem::HandleCurrencyChange(const ICurrencyChange& change) {
    // A change of zero fires no trigger, as it is neither a gain nor a loss.
    const int sign = change.GetCompareToZero();
    if (Animator_ && sign != 0) Animator_->SetTrigger(sign > 0 ? FlashStateName_ : SpentStateName_);
}

void CurrencyOverlayItem::Clickable(bool isClickable) {
    Clickable_ = isClickable;
    ListenToClicks(isClickable);
}

void CurrencyOverlayItem::ListenToClicks(bool listens) {
    if (!Button_) return;
    // Removing first leaves one listener at most, however often this is called. OnShow after
    // Clickable(true) would otherwise make one click count twice.
    Button_->OnClick().Remove(Bind<&CurrencyOverlayItem::OnClick>(this));
    if (listens) Button_->OnClick().Add(Bind<&CurrencyOverlayItem::OnClick>(this));
}

} // namespace Qorv
