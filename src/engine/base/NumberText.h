#pragma once
// Numbers as text and back, always with "." before the fraction and "," between thousands.
//
// No format gives the shortest text that reads back as the same value. The standard formats are a letter and an
// optional precision: D (padded digits), X (hexadecimal), F (fixed), N (fixed, grouped), P (percent), E (exponent),
// G and R (general). Anything else is a picture such as "#,0.##" or "00%": "0" always shows a digit, "#" only one that
// matters, "," groups (or, just before the point, divides by 1000), "%" multiplies by 100, "e0" adds an exponent, ";"
// starts the picture for negative values and then for zero, and the rest is shown as it is. Halves round away from
// zero, judged by the 15 digits (7 for a float) that a person would read, so 1.005 shows as "1.01".

#include "engine/base/Exceptions.h"
#include "engine/reflection/Enum.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// The size in bytes says how many hexadecimal digits a negative value has.
std::string FormatNumber(std::int64_t value, std::string_view format, std::size_t size = sizeof(std::int64_t));
std::string FormatNumber(std::uint64_t value, std::string_view format);
std::string FormatNumber(float value, std::string_view format);
std::string FormatNumber(double value, std::string_view format);

// The whole text must be a value in range, but for white space around it. On failure the value becomes zero.
bool TryParse(std::string_view text, bool& value); // "true" or "false", in any case
bool TryParse(std::string_view text, std::int32_t& value);
bool TryParse(std::string_view text, std::uint32_t& value);
bool TryParse(std::string_view text, std::int64_t& value);
bool TryParse(std::string_view text, std::uint64_t& value);
bool TryParse(std::string_view text, float& value); // also with grouped thousands, an exponent, "NaN" or "Infinity"
bool TryParse(std::string_view text, double& value);

[[noreturn]] void ThrowUnreadable(std::string_view text, const std::type_info& wanted);

// For every type that has a TryParse. Throws a FormatException that quotes the text.
template <class T> T Parse(std::string_view text) {
    T value{};
    if (!TryParse(text, value)) ThrowUnreadable(text, typeid(T));
    return value;
}

} // namespace Engine
