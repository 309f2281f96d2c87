#pragma once
// The one place where real numbers become integers, and where integers are divided by something that may be zero. A
// plain cast is undefined beyond the integer's range, which late-game prices reach, and a plain division by zero ends
// the process.

#include <cstdint>

namespace Engine::Numbers {

// Halves go to the even neighbour.
float Round(float value);
double Round(double value);
double Round(double value, int decimals);

// These saturate at the ends of the range and read NaN as 0. Round takes halves to the even neighbour.
int RoundToInt(double value);
int FloorToInt(double value);
int CeilToInt(double value);
int TruncateToInt(double value);
std::int64_t RoundToLong(double value);
std::int64_t TruncateToLong(double value);
int SaturateToInt(std::int64_t value);

// These round halves to the even neighbour and throw OverflowException for NaN and beyond the range.
int ToIntChecked(double value);
std::int64_t ToLongChecked(double value);
int NarrowChecked(std::int64_t value);

// These throw DivideByZeroException. The lowest value divided by -1 wraps.
int Divide(int dividend, int divisor);
std::int64_t Divide(std::int64_t dividend, std::int64_t divisor);
int Remainder(int dividend, int divisor);
std::int64_t Remainder(std::int64_t dividend, std::int64_t divisor);

// Here nothing fits into a divisor of zero: the quotient is 0 and the whole dividend remains.
int DivideOrZero(int dividend, int divisor);
int RemainderOrDividend(int dividend, int divisor);

// -1, 0 or 1 in a total order: NaN equals itself and is below every number.
int Compare(double left, double right);

} // namespace Engine::Numbers
