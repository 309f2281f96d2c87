/*
 * Wraps the shown numbers in a rich-text colour tag, chosen by comparing the price with the
 * balance. The tags are stored as strings, which the prefix and suffix overrides then add around
 * the base class's own.
 */
#include "game/common/currency/ColoredCurrencyDisplayWithTotalAmount.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ColoredCurrencyDisplayWithTotalAmount);

void ColoredCurrencyDisplayWithTotalAmount::Describe(TypeBuilder<ColoredCurrencyDisplayWithTotalAmount>& type) {
    type.Base<CurrencyDisplayWithTotalAmount>();
    type.Field("EnoughColor", &ColoredCurrencyDisplayWithTotalAmount::EnoughColor_);
    type.Field("NotEnoughColor", &ColoredCurrencyDisplayWithTotalAmount::NotEnoughColor_);
}

void ColoredCurrencyDisplayWithTotalAmount::UpdateTextWithTotal(const Ref<ICurrencyAmount>& total) {
    // The tags are set before the base call, so that the text is built with the new colour. The
    // price has one number type, so at most one of the two calls takes effect.
    SetColors<int>(total);
    SetColors<double>(total);
    CurrencyDisplayWithTotalAmount::UpdateTextWithTotal(total);
}

template <class T> void ColoredCurrencyDisplayWithTotalAmount::SetColors(const Ref<ICurrencyAmount>& total) {
    const auto price = CurrentAmount().As<CurrencyAmount<T>>();
    const auto balance = total.As<CurrencyAmount<T>>();
    // When the types differ, the tags from before stay.
    if (!price || !balance) return;
    // An exact match is enough: a price of 100 with a balance of 100 gets EnoughColor_.
    const Color color = price->Value() <= balance->Value() ? EnoughColor_ : NotEnoughColor_;
    colorPrefix_ = "<color=#" + color.ToHexRgb() + ">";
    colorSuffix_ = "</color>";
}

} // namespace Entities
