/*
 * Pads the decimals of a number given as text and groups its whole digits in threes. With 2
 * decimals and a comma, "1234.5" becomes "1,234.50".
 */
#include "utils/numbers/FormatHelper.h"

namespace Qorv {

std::string FormatHelper::FormatNumberText(std::string text, int forcedMinDecimalDigits,
                                           std::string_view thousandsSeparator) {
    const auto wholeLength = static_cast<int>(std::min(text.find('.'), text.size()));
    if (forcedMinDecimalDigits > 0) {
        if (wholeLength == std::ssize(text)) text += '.';
        text.resize(std::max<std::size_t>(text.size(), wholeLength + 1 + forcedMinDecimalDigits), '0');
    }
    // Going from right to left keeps the remaining boundaries valid after an insertion. The digit
    // check keeps "-123" from becoming "-,123".
    for (int boundary = wholeLength - 3; boundary > 0; boundary -= 3)
        if (std::isdigit(static_cast<unsigned char>(text[boundary - 1]))) text.insert(boundary, thousandsSeparator);
    return text;
}

} // namespace Qorv
