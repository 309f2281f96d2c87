/*
 * Brings doubles and wide integers into a target range, and divides integers with the awkward
 * divisors handled first. The double-to-integer functions first make the number whole and then
 * pass it to Fits, directly or through Saturate, so a cast is reached only by values that the
 * integer can hold. The 32-bit divisions widen to 64 bits and share the 64-bit code. There is no
 * state.
 */
#include "engine/base/Numbers.h"

#include "engine/base/Exceptions.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine::Numbers {
namespace {

// The lowest value and its negation are powers of two, so a double holds them exactly; the highest value it may not.
template <class Integer> bool Fits(double whole) {
    constexpr auto Lowest = static_cast<double>(std::numeric_limits<Integer>::min());
    return whole >= Lowest && whole < -Lowest;
}

// The range check comes first because the cast is undefined outside it. NaN fails both comparisons
// in Fits, so it must be caught before the sign decides which end to return.
template <class Integer> Integer Saturate(double whole) {
    if (Fits<Integer>(whole)) return static_cast<Integer>(whole);
    if (std::isnan(whole)) return 0;
    return whole < 0 ? std::numeric_limits<Integer>::min() : std::numeric_limits<Integer>::max();
}

void RequireDivisor(std::int64_t divisor) {
    if (divisor == 0) throw DivideByZeroException("The divisor is zero.");
}

} // namespace

float Round(float value) {
    return std::nearbyint(value);
}

double Round(double value) {
    return std::nearbyint(value);
}

double Round(double value, int decimals) {
    // From 2^53, about 9e15, a double has no fraction left to round, and scaling could only add
    // error.
    if (std::abs(value) >= 1e16) return value;
    const double factor = std::pow(10.0, decimals);
    return Round(value * factor) / factor;
}

int RoundToInt(double value) {
    return Saturate<int>(Round(value));
}

int FloorToInt(double value) {
    return Saturate<int>(std::floor(value));
}

int CeilToInt(double value) {
    return Saturate<int>(std::ceil(value));
}

int TruncateToInt(double value) {
    return Saturate<int>(std::trunc(value));
}

std::int64_t RoundToLong(double value) {
    return Saturate<std::int64_t>(Round(value));
}

std::int64_t TruncateToLong(double value) {
    return Saturate<std::int64_t>(std::trunc(value));
}

// The detour through double can round values beyond 2^53, but those are far outside 32 bits and
// saturate anyway.
int SaturateToInt(std::int64_t value) {
    return Saturate<int>(static_cast<double>(value));
}

// Rounding precedes the check, so 2147483647.4 passes, while 2147483647.5 becomes 2147483648 and
// throws.
int ToIntChecked(double value) {
    if (!Fits<int>(Round(value))) throw OverflowException("The number doesn't fit into 32 bits.");
    return RoundToInt(value);
}

std::int64_t ToLongChecked(double value) {
    if (!Fits<std::int64_t>(Round(value))) throw OverflowException("The number doesn't fit into 64 bits.");
    return RoundToLong(value);
}

int NarrowChecked(std::int64_t value) {
    return ToIntChecked(static_cast<double>(value));
}

int Divide(int dividend, int divisor) {
    // In 64 bits the lowest int divided by -1 is 2147483648, which the cast wraps back to the
    // lowest int.
    return static_cast<int>(Divide(std::int64_t{dividend}, std::int64_t{divisor}));
}

std::int64_t Divide(std::int64_t dividend, std::int64_t divisor) {
    RequireDivisor(divisor);
    return divisor == -1 ? -dividend : dividend / divisor;
}

int Remainder(int dividend, int divisor) {
    return static_cast<int>(Remainder(std::int64_t{dividend}, std::int64_t{divisor}));
}

std::int64_t Remainder(std::int64_t dividend, std::int64_t divisor) {
    RequireDivisor(divisor);
    // Any number divided by -1 leaves 0; the processor's own division may trap on the lowest
    // value.
    return divisor == -1 ? 0 : dividend % divisor;
}

int DivideOrZero(int dividend, int divisor) {
    return divisor == 0 ? 0 : Divide(dividend, divisor);
}

int RemainderOrDividend(int dividend, int divisor) {
    return divisor == 0 ? dividend : Remainder(dividend, divisor);
}

int Compare(double left, double right) {
    // With NaN on the left alone this gives 0 - 1 = -1, on the right alone 1, and on both sides 0.
    if (std::isnan(left) || std::isnan(right)) return std::isnan(right) - std::isnan(left);
    return (left > right) - (left < right);
}

} // namespace Engine::Numbers
