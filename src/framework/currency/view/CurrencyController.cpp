/*
 * Links a pocket to the display beside it. Connect puts one typed listener on the pocket, and a
 * change reported there makes OnPocketChange rewrite the display and then raise the events.
 * DisplayRealValue_ chooses both the amount that is shown and the signal that is followed, so the
 * two match. Disconnect finds the signal through the same flag, which therefore has to keep its
 * value between the two calls.
 */
#include "framework/currency/view/CurrencyController.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

REGISTER_TYPE(ACurrencyController);
REGISTER_TYPE(CurrencyController);
REGISTER_TYPE(GlobalCurrencyController);
void ACurrencyController::Describe(TypeBuilder<ACurrencyController>& type) {
    DescribeBinding(type);
    type.Field("DisplayRealValue", &ACurrencyController::DisplayRealValue_);
}

void ACurrencyController::SetCurrencyDefinition(const CurrencyRef& currency) {
    PocketBoundView::SetCurrencyDefinition(currency);
    onDefinitionChange_.Invoke(*this);
}

Ref<CurrencyDisplay> ACurrencyController::GetCurrencyDisplay() {
    if (!display_) display_ = GetComponent<CurrencyDisplay>();
    return display_;
}

void ACurrencyController::UpdateValue() {
    // Asking for the display also fills display_, which is then used directly.
    if (CurrencyPocket() && GetCurrencyDisplay()) display_->SetAmount(ShownAmount(*CurrencyPocket()));
}

Ref<ICurrencyAmount> ACurrencyController::ShownAmount(const ACurrencyPocket<>& pocket) const {
    const Ref<ICurrencyAmount> stored = pocket.CurrencyAmount();
    // With 3 stored and a display value of -7, the result is the currency's empty amount. If the
    // stored value is below zero too, the negative number is shown as it is.
    const Ref<ICurrencyAmount> shown = DisplayRealValue_ ? stored : pocket.DisplayCurrencyAmount();
    // A gain that is spent while its coins still fly is no debt.
    return shown->IsNegative() && !stored->IsNegative() ? pocket.Definition()->GetEmptyCurrencyAmount() : shown;
}

void ACurrencyController::Connect(ACurrencyPocket<>& pocket) {
    pocket.Visit([&]<class T>(ACurrencyPocket<T>& typed) {
        FollowedSignal(typed).AddListener(Bind<&ACurrencyController::OnPocketChange<T>>(this));
    });
}

void ACurrencyController::Disconnect(ACurrencyPocket<>& pocket) {
    pocket.Visit([&]<class T>(ACurrencyPocket<T>& typed) {
        FollowedSignal(typed).RemoveListener(Bind<&ACurrencyController::OnPocketChange<T>>(this));
    });
}

template <class T>
typename ACurrencyPocket<T>::ChangeSignal& ACurrencyController::FollowedSignal(ACurrencyPocket<T>& pocket) const {
    return DisplayRealValue_ ? pocket.SignalOnCurrencyChange() : pocket.SignalOnCurrencyDisplayValueChange();
}

template <class T> void ACurrencyController::OnPocketChange(ACurrencyPocket<T>&, const CurrencyChange<T>& change) {
    // Not the change's own value: an earlier listener may have changed the pocket again.
    UpdateValue();
    // T picks the int or the double event. Both events come after UpdateValue, so listeners find
    // the display already rewritten.
    std::get<Event<const CurrencyChange<T>&>>(onTypedChange_).Invoke(change);
    onChange_.Invoke(*this);
}

} // namespace Qorv
