/*
 * Writes an amount, or a range of amounts, into authored texts. Both UpdateDisplay overloads set
 * the toggles first and then send the numbers through Write, which formats them and fills the
 * text. A range with equal ends is treated as a single value.
 */
#include "framework/rewards/display/MinMaxDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/numbers/FormatHelper.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

template <class T> void MinMaxDisplay<T>::Describe(TypeBuilder<MinMaxDisplay>& type) {
    type.Field("FirstText", &MinMaxDisplay::FirstText_);
    type.Field("FirstFormat", &MinMaxDisplay::FirstFormat_);
    type.Field("SecondText", &MinMaxDisplay::SecondText_);
    type.Field("SecondFormat", &MinMaxDisplay::SecondFormat_);
    type.Field("ExactAmountText", &MinMaxDisplay::ExactAmountText_);
    type.Field("ExactAmountFormat", &MinMaxDisplay::ExactAmountFormat_);
    type.Field("NumberFormatter", &MinMaxDisplay::NumberFormatter_);
    type.Field("UseThousandsSeparator", &MinMaxDisplay::UseThousandsSeparator_);
    type.Field("HideWhenAmountIsOne", &MinMaxDisplay::HideWhenAmountIsOne_);
    type.Field("DisplayToggle", &MinMaxDisplay::DisplayToggle_);
    type.Field("ExactAmountToggle", &MinMaxDisplay::ExactAmountToggle_);
    type.Field("Term2", &MinMaxDisplay::Term2_);
    type.Field("Term3", &MinMaxDisplay::Term3_);
    type.Field("Term4", &MinMaxDisplay::Term4_);
}

template <class T> void MinMaxDisplay<T>::UpdateDisplay(T min, T max) const {
    // Only here can a range be hidden for being one: 1 to 1 may vanish, while 1 to 3 is shown.
    if (min == max) return UpdateDisplay(min);
    SetVisibility(true);
    if (ExactAmountToggle_) ExactAmountToggle_->State(false);
    WriteRange(min, max);
}

template <class T> void MinMaxDisplay<T>::UpdateDisplay(T value) const {
    // Leaves before any text is written, so the hidden texts keep their former content.
    if (HideWhenAmountIsOne_ && IsEqualToOne(value)) return SetVisibility(false);
    SetVisibility(true);
    if (ExactAmountToggle_) ExactAmountToggle_->State(true);
    // The exact text gets the value as both bounds, so its format may use either. Without that
    // text the range texts show the value, again as both ends.
    if (ExactAmountText_)
        Write(ExactAmountText_, ExactAmountFormat_, value, value);
    else
        WriteRange(value, value);
}

template <class T> void MinMaxDisplay<T>::SetVisibility(bool isVisible) const {
    if (DisplayToggle_) DisplayToggle_->State(isVisible);
}

template <class T> void MinMaxDisplay<T>::WriteRange(T min, T max) const {
    Write(FirstText_, FirstFormat_, min, max);
    Write(SecondText_, SecondFormat_, min, max);
}

// A format can use five arguments in this order: the lower bound, the upper bound, then Term2,
// Term3 and Term4. A missing text is skipped, and one that was switched off is switched on.
template <class T> void MinMaxDisplay<T>::Write(const Ref<Text>& text, const std::string& format, T min, T max) const {
    if (!text) return;
    text->GetObject().SetActive(true);
    text->Content(FormatAuthored(format, NumberText(min), NumberText(max), Term2_.GetLocalizedString(),
                                 Term3_.GetLocalizedString(), Term4_.GetLocalizedString()));
}

template <class T> std::string MinMaxDisplay<T>::NumberText(T value) const {
    // An assigned formatter takes precedence, and the separator setting then has no effect.
    if (NumberFormatter_) return NumberFormatter_->FormatValue(value);
    return UseThousandsSeparator_ ? FormatHelper::FormatLargeNumber(value) : ToText(value);
}

// The member templates are defined in this source file, so a further number type needs its own
// line here, or its users won't link.
template class MinMaxDisplay<float>;
template class MinMaxDisplay<double>;

} // namespace Qorv
