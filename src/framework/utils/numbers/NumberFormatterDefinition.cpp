/*
 * Formats numbers by settings that come from data assets. FormatValue passes its number to Write,
 * which scales it and adds what stands around it; WriteDigits chooses between short notation and
 * the full number, and Group makes the text with its separators. A number that isn't shortened
 * keeps its type on the way, so integers stay exact and floats keep their own short text.
 * LargeNumberFormatterDefinition has fewer settings and hands them straight to
 * LargeNumberFormatter.
 */
#include "framework/utils/numbers/NumberFormatterDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/numbers/FormatHelper.h"
#include "framework/utils/numbers/LargeNumberFormatter.h"

namespace Qorv {

REGISTER_TYPE(ABaseNumberFormatterDefinition);
void ABaseNumberFormatterDefinition::Describe(TypeBuilder<ABaseNumberFormatterDefinition>& type) {
    type.Base<DataAsset>();
    type.Implements<INumberFormatter>();
}

REGISTER_TYPE(NumberFormatterDefinition);
// The strings are the keys that assets use, so renaming one affects the assets, while renaming a
// member doesn't.
void NumberFormatterDefinition::Describe(TypeBuilder<NumberFormatterDefinition>& type) {
    type.Base<ABaseNumberFormatterDefinition>();
    type.Field("AddPrefix", &NumberFormatterDefinition::AddPrefix_);
    type.Field("Prefix", &NumberFormatterDefinition::Prefix_);
    type.Field("AddSuffix", &NumberFormatterDefinition::AddSuffix_);
    type.Field("Suffix", &NumberFormatterDefinition::Suffix_);
    type.Field("AddThousandsSeparator", &NumberFormatterDefinition::AddThousandsSeparator_);
    type.Field("ThousandsSeparator", &NumberFormatterDefinition::ThousandsSeparator_);
    type.Field("RoundingMode", &NumberFormatterDefinition::RoundingMode_);
    type.Field("MinDecimalDigits", &NumberFormatterDefinition::MinDecimalDigits_).Was("MinForcedDecimalDigits");
    type.Field("MaxDecimalDigits", &NumberFormatterDefinition::MaxDecimalDigits_);
    type.Field("ForcedSign", &NumberFormatterDefinition::ForcedSign_);
    type.Field("MultiplyBy100", &NumberFormatterDefinition::MultiplyBy100_);
    type.Field("LargeNumberNotation", &NumberFormatterDefinition::LargeNumberNotation_);
    type.Field("InFullBelow", &NumberFormatterDefinition::InFullBelow_);
    type.Field("Threshold", &NumberFormatterDefinition::Threshold_);
    type.Field("MinSignificantDigits", &NumberFormatterDefinition::MinSignificantDigits_);
    type.Field("NaNString", &NumberFormatterDefinition::NaNString_);
}

std::string NumberFormatterDefinition::FormatValue(int value) const {
    return Write(std::int64_t{value}); // A percentage is a hundred times as large.
}

std::string NumberFormatterDefinition::FormatValue(float value) const {
    return Write(value);
}

std::string NumberFormatterDefinition::FormatValue(double value) const {
    return Write(value);
}

template <class Number> std::string NumberFormatterDefinition::Write(Number value) const {
    // Comes before all else, so the text for NaN gets no prefix, sign or suffix.
    if (std::isnan(value)) return NaNString_;
    // Scaled first, so that the sign, the thresholds and the rounding all see the percentage:
    // 0.125 is handled as 12.5.
    if (MultiplyBy100_) value *= 100;
    std::string text = AddPrefix_ ? Prefix_ : "";
    // Zero gets a plus too. The minus of a negative number comes with its digits, and either sign
    // stands after the prefix.
    if (ForcedSign_ && value >= 0) text += '+';
    text += WriteDigits(value);
    if (AddSuffix_) text += Suffix_;
    return text;
}

template <class Number> std::string NumberFormatterDefinition::WriteDigits(Number value) const {
    // The call goes one level deep, as the negated value is positive. -5000000 is shortened like
    // 5000000, and rounding works on the magnitude, so Floor moves towards 0.
    if (InFullBelow_ > 0 && value < 0) return "-" + WriteDigits(-value); // What is paid reads like what it costs.
    double shortened = 0;
    std::string notation;
    // Both bounds must be reached. If only `InFullBelow_` is, TryConvertNotation returns false,
    // its outputs are ignored and the number is written in full.
    if (LargeNumberNotation_ && value >= InFullBelow_ &&
        LargeNumberFormatter::TryConvertNotation(value, RoundingMode_, Threshold_, MinSignificantDigits_,
                                                 MinDecimalDigits_, shortened, notation))
        return Group(shortened) + notation;
    // Integers have no decimals to round, and a detour through double could cost large ones their
    // last digits.
    if constexpr (std::floating_point<Number>) {
        // Rounding to fewer places than Group pads would replace real digits with zeros.
        const int decimals = std::max(MinDecimalDigits_, MaxDecimalDigits_);
        if (RoundingMode_ != RoundingMode::None) value = MathHelper::Round(value, decimals, RoundingMode_);
    }
    return Group(value);
}

template <class Number> std::string NumberFormatterDefinition::Group(Number value) const {
    return FormatHelper::FormatNumber(value, MinDecimalDigits_, AddThousandsSeparator_ ? ThousandsSeparator_ : "");
}

REGISTER_TYPE(LargeNumberFormatterDefinition);
void LargeNumberFormatterDefinition::Describe(TypeBuilder<LargeNumberFormatterDefinition>& type) {
    using Self = LargeNumberFormatterDefinition;
    type.Base<ABaseNumberFormatterDefinition>();
    type.Field("Threshold", &Self::Threshold_).Saved("thresh");
    type.Field("MinSignificantDigits", &Self::MinSignificantDigits_).Saved("sig");
    type.Field("UseThousandSeparatorComma", &Self::UseThousandSeparatorComma_).Saved("sep");
    type.Field("ShortNotationLimit", &Self::ShortNotationLimit_).Saved("snLim");
    type.Field("RoundingMode", &Self::RoundingMode_);
}

std::string LargeNumberFormatterDefinition::FormatValue(int value) const {
    // Takes the int overload, so 999600 can get another tier here than it does as a double.
    return LargeNumberFormatter::Convert(value, RoundingMode_, Threshold_, MinSignificantDigits_,
                                         UseThousandSeparatorComma_, ShortNotationLimit_);
}

std::string LargeNumberFormatterDefinition::FormatValue(double value) const {
    return LargeNumberFormatter::Convert(value, RoundingMode_, Threshold_, MinSignificantDigits_,
                                         UseThousandSeparatorComma_, ShortNotationLimit_);
}

} // namespace Qorv
