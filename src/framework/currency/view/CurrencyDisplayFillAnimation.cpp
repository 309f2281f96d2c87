/*
 * Listens to the display's amount event while shown, and replaces the finished text with a number
 * that runs from the old value to the new one. The steps format a private copy through the
 * display, so the display's own amount stays untouched. One tween does the counting: a new change
 * kills it, and hiding completes it.
 */
#include "framework/currency/view/CurrencyDisplayFillAnimation.h"

#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

REGISTER_TYPE(CurrencyDisplayFillAnimation);
void CurrencyDisplayFillAnimation::Describe(TypeBuilder<CurrencyDisplayFillAnimation>& type) {
    type.Base<AViewBehaviour>();
    type.Requires<CurrencyDisplay>();
    type.Field("Duration", &CurrencyDisplayFillAnimation::Duration_);
    type.Field("Delay", &CurrencyDisplayFillAnimation::Delay_);
    type.Field("Ease", &CurrencyDisplayFillAnimation::Ease_);
    type.Field("AnimateOnFirstShow", &CurrencyDisplayFillAnimation::AnimateOnFirstShow_);
}

void CurrencyDisplayFillAnimation::OnShow() {
    GetComponent<CurrencyDisplay>()->OnCurrencyAmountChange().AddUnique(
        Bind<&CurrencyDisplayFillAnimation::HandleCurrencyAmountChanged>(this));
    if (AnimateOnFirstShow_ && !hasAnimated_) AnimateFromZero();
}

void CurrencyDisplayFillAnimation::OnHide() {
    if (const auto display = GetComponent<CurrencyDisplay>())
        display->OnCurrencyAmountChange().Remove(
            Bind<&CurrencyDisplayFillAnimation::HandleCurrencyAmountChanged>(this));
    // Completing, unlike killing, leaves the final number in the text.
    count_.Complete();
}

void CurrencyDisplayFillAnimation::AnimateFromZero() {
    HandleCurrencyAmountChanged(nullptr, GetComponent<CurrencyDisplay>()->CurrentAmount());
}

void CurrencyDisplayFillAnimation::HandleCurrencyAmountChanged(Ref<ICurrencyAmount> previous,
                                                               Ref<ICurrencyAmount> next) {
    // A count that is cut short isn't continued from the number on screen. If 0 to 900 is still
    // running when 800 arrives, the next one starts at 900.
    count_.Kill();
    hasAnimated_ = true;
    const auto display = GetComponent<CurrencyDisplay>();
    next->Visit([&]<class T>(const CurrencyAmount<T>& target) {
        // Amounts of two currencies have no common scale, so going from 5 coins to 3 gems counts
        // from 0 to 3.
        const T start = previous && previous->HasSameCurrency(target) ? previous->GetValue<T>() : 0;
        const auto shown = target.Copy();
        const auto show = [display, shown](T value) {
            shown->Value(value);
            display->SetValueText(display->FormatValue(*shown));
        };
        // SetAmount has just written the final number. Without this line it would stay visible
        // during the delay.
        show(start);
        count_ = Tweens::To(Property<T>{display, [start] { return start; }, show}, target.Value(), Duration_);
    });
    count_.Eased(Ease_).Delayed(Delay_).Unscaled();
}

} // namespace Qorv
