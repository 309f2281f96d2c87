#pragma once
// Arithmetic for code that is written once for int, float and double, as currencies are. It differs from the plain
// operators where ints would lose a fraction or end the process: their products are rounded, and they may be divided
// by zero.

#include "engine/base/Numbers.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv::Operator {

template <class T>
concept Number = std::same_as<T, int> || std::same_as<T, float> || std::same_as<T, double>;

template <Number T> constexpr T Zero() {
    return 0;
}
template <Number T> constexpr T One() {
    return 1;
}

// To an int it rounds halves to the even neighbour, and throws an OverflowException beyond the range.
template <Number T> T FromDouble(double value) {
    if constexpr (std::integral<T>) return Numbers::ToIntChecked(value);
    return static_cast<T>(value);
}
template <Number T> T FromInt(int value) {
    return static_cast<T>(value);
}

template <Number T> T Add(T a, T b) {
    return a + b;
}
template <Number T> T Subtract(T a, T b) {
    return a - b;
}

template <Number T, Number Factor> T Multiply(T a, Factor b) {
    return FromDouble<T>(a * b);
}
// The rounded product passes through an int, whatever T is.
template <Number T, Number Factor> T Multiply(T a, Factor b, RoundingMode roundingMode) {
    if constexpr (std::integral<T> && std::integral<Factor>)
        return a * b;
    else
        return static_cast<T>(MathHelper::RoundToInt(a * b, roundingMode));
}

// An int divided by zero gives 0, and all of it remains.
template <Number T> T Divide(T a, T b) {
    if constexpr (std::integral<T>) return Numbers::DivideOrZero(a, b);
    return a / b;
}
template <Number T> T Mod(T a, T b) {
    if constexpr (std::integral<T>) return Numbers::RemainderOrDividend(a, b);
    return static_cast<T>(std::fmod(a, b));
}

// Of doubles, one that is not a number wins.
template <Number T> T Min(T a, T b) {
    return a < b || (std::same_as<T, double> && std::isnan(a)) ? a : b;
}
template <Number T> T Max(T a, T b) {
    return a > b || (std::same_as<T, double> && std::isnan(a)) ? a : b;
}
// 0 for no values.
template <Number T> T Min(const std::vector<T>& values) {
    return values.empty() ? 0 : std::ranges::min(values);
}
template <Number T> T Max(const std::vector<T>& values) {
    return values.empty() ? 0 : std::ranges::max(values);
}

template <Number T> T Floor(T a) {
    return static_cast<T>(std::floor(a));
}
template <Number T> T Round(T a) {
    return static_cast<T>(Numbers::Round(static_cast<double>(a)));
}
template <Number T> T Ceil(T a) {
    return static_cast<T>(std::ceil(a));
}

// Exact; no infinity equals anything.
template <Number T> bool Equals(T a, T b) {
    return a - b == 0;
}
template <Number T> int CompareTo(T a, T b) {
    return Numbers::Compare(a, b);
}

} // namespace Qorv::Operator
