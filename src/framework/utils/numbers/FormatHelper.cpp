/*
 * Pads the fraction of a number's text with zeros, then groups its whole part, and turns a float
 * whose text is in exponent form into a double first.
 */
#include "framework/utils/numbers/FormatHelper.h"

#include <charconv>

namespace Qorv {

std::string FormatHelper::FormatNumberText(std::string text, int forcedMinDecimalDigits,
                                           std::string_view thousandsSeparator) {
    const auto wholeLength = static_cast<int>(std::min(text.find('.'), text.size()));
    if (forcedMinDecimalDigits > 0) {
        if (wholeLength == std::ssize(text)) text += '.';
        text.resize(std::max<std::size_t>(text.size(), wholeLength + 1 + forcedMinDecimalDigits), '0');
    }
    // From right to left, so that an insertion doesn't move the boundaries still to come. The
    // digit test keeps a separator from following a sign: "-123" has a boundary at 1, right after
    // the minus.
    for (int boundary = wholeLength - 3; boundary > 0; boundary -= 3)
        if (std::isdigit(static_cast<unsigned char>(text[boundary - 1]))) text.insert(boundary, thousandsSeparator);
    return text;
}

// It goes through its text, since widening would add digits that the float never had.
std::string FormatHelper::FormatNumber(float value, int forcedMinDecimalDigits, std::string_view thousandsSeparator) {
    const std::string text = ToText(value);
    if (text.find("E+") == text.npos) return FormatNumberText(text, forcedMinDecimalDigits, thousandsSeparator);
    double sameDigits = 0;
    std::from_chars(text.data(), text.data() + text.size(), sameDigits);
    return FormatNumber(sameDigits, forcedMinDecimalDigits, thousandsSeparator);
}

} // namespace Qorv
