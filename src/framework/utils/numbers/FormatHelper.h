#pragma once
// A number in full, with separators between its thousands and with at least so many decimal places. A longer fraction
// is never cut, and the device's region changes nothing.

#include "engine/Engine.h"

namespace Qorv::FormatHelper {

// For a number that is a text already. It may begin with a sign.
std::string FormatNumberText(std::string text, int forcedMinDecimalDigits, std::string_view thousandsSeparator);

// These take a number of any type, or its text.
template <class Number>
std::string FormatNumber(const Number& value, int forcedMinDecimalDigits, std::string_view thousandsSeparator) {
    return FormatNumberText(ToText(value), forcedMinDecimalDigits, thousandsSeparator);
}
// A float is written out as far as a double is, where its own text would be "2E+07".
std::string FormatNumber(float value, int forcedMinDecimalDigits, std::string_view thousandsSeparator);
template <class Number>
std::string FormatLargeNumber(const Number& value, int forcedMinDecimalDigits = 0,
                              bool useThousandsSeparatorComma = true) {
    return FormatNumber(value, forcedMinDecimalDigits, useThousandsSeparatorComma ? "," : "");
}

} // namespace Qorv::FormatHelper
