#pragma once
// A number with 32 bits before the point and 32 after it. It is computed in integers alone, so it comes out the same on
// every device. The operators stop at the ends of the range; the Fast forms wrap. Files hold the raw value as a text.

#include "engine/Engine.h"

namespace Qorv {

class Fixed64 {
public:
    static void Describe(TypeBuilder<Fixed64>& type);

    static constexpr int NUM_BITS = 64, FRACTIONAL_PLACES = 32, FRACTIONAL_PLACES_FOR_THOUSANDS = 29;
    // Raw values.
    static constexpr std::int64_t MAX_VALUE = INT64_MAX, MIN_VALUE = INT64_MIN;
    static constexpr std::int64_t ONE = 1LL << FRACTIONAL_PLACES,
                                  ONE_THOUSANDS = 1LL << FRACTIONAL_PLACES_FOR_THOUSANDS;
    static constexpr std::int64_t PI = 13493037704, PI_TIMES_2 = 26986075409, PI_OVER_2 = 6746518852;
    static constexpr std::int64_t LN2 = 2977044471, LOG2MAX = 31 * ONE, LOG2MIN = -32 * ONE;

    static const Fixed64 MaxValue, MinValue, Zero, One, Thousand;
    static const Fixed64 Pi, PiOver2, PiTimes2, PiInv, PiOver2Inv, Ln2, Log2Max, Log2Min;

    constexpr Fixed64() = default;
    constexpr explicit Fixed64(std::integral auto whole) : rawValue_(std::int64_t{whole} << FRACTIONAL_PLACES) {}
    // Cuts off towards zero.
    explicit Fixed64(double value);
    static constexpr Fixed64 FromRaw(std::int64_t rawValue) {
        Fixed64 number;
        number.rawValue_ = rawValue;
        return number;
    }
    // 1500 gives 1.5.
    static Fixed64 FromThousands(std::int64_t count) { return Fixed64(count) / Thousand; }
    // Despite its name, the second counts in steps of ONE_THOUSANDS, which are eighths.
    static Fixed64 WithThousands(int whole, int thousands) { return FromRaw(whole * ONE + thousands * ONE_THOUSANDS); }

    constexpr std::int64_t RawValue() const { return rawValue_; }
    // Rounds down.
    explicit operator std::int64_t() const { return rawValue_ >> FRACTIONAL_PLACES; }
    explicit operator float() const { return static_cast<float>(rawValue_) / ONE; }
    explicit operator double() const { return static_cast<double>(rawValue_) / ONE; }
    // With up to ten decimals.
    std::string ToString() const;

    auto operator<=>(const Fixed64&) const = default;
    int CompareTo(Fixed64 other) const { return (*this > other) - (*this < other); }

    Fixed64 operator-() const { return Zero - *this; }
    Fixed64 operator+(Fixed64 other) const;
    Fixed64 operator-(Fixed64 other) const;
    // Rounds down.
    Fixed64 operator*(Fixed64 other) const;
    // Rounds to the nearest, and throws a DivideByZeroException.
    Fixed64 operator/(Fixed64 other) const;
    // Of a division by zero, everything remains.
    Fixed64 operator%(Fixed64 other) const;

    static Fixed64 FastAdd(Fixed64 x, Fixed64 y) { return FromRaw(x.rawValue_ + y.rawValue_); }
    static Fixed64 FastSub(Fixed64 x, Fixed64 y) { return FromRaw(x.rawValue_ - y.rawValue_); }
    static Fixed64 FastMul(Fixed64 x, Fixed64 y);
    static Fixed64 FastMod(Fixed64 x, Fixed64 y) { return x % y; }
    static Fixed64 FastAbs(Fixed64 x) { return x < Zero ? FastSub(Zero, x) : x; }

    static Fixed64 Abs(Fixed64 x) { return x < Zero ? -x : x; }
    static int Sign(Fixed64 x) { return x.CompareTo(Zero); }
    static Fixed64 Floor(Fixed64 x) { return FromRaw(x.rawValue_ - x.Fraction()); }
    static Fixed64 Ceiling(Fixed64 x) { return x.Fraction() == 0 ? x : Floor(x) + One; }
    // Halves go to the even neighbour.
    static Fixed64 Round(Fixed64 x);
    static Fixed64 Max(Fixed64 x, Fixed64 y) { return x > y ? x : y; }
    static Fixed64 Min(Fixed64 x, Fixed64 y) { return x < y ? x : y; }
    static Fixed64 Clamp(Fixed64 x, Fixed64 min, Fixed64 max) { return Max(Min(x, max), min); }

    // Outside their domains these throw an ArgumentOutOfRangeException.
    static Fixed64 Sqrt(Fixed64 x);
    static Fixed64 Log2(Fixed64 x);
    static Fixed64 Ln(Fixed64 x) { return FastMul(Log2(x), Ln2); }
    static Fixed64 Pow2(Fixed64 x);
    static Fixed64 Pow(Fixed64 base, Fixed64 exponent);
    static Fixed64 Atan(Fixed64 z);
    static Fixed64 Acos(Fixed64 x);
    // Good to about 0.005.
    static Fixed64 Atan2(Fixed64 y, Fixed64 x);
    // Brings a raw angle into the first quadrant, and says how a sine table has to be mirrored for it.
    static std::int64_t ClampSinValue(std::int64_t angle, bool& flipHorizontal, bool& flipVertical);

private:
    std::int64_t Fraction() const { return rawValue_ & (ONE - 1); }

    std::int64_t rawValue_ = 0;
};

inline constexpr Fixed64 Fixed64::MaxValue = FromRaw(MAX_VALUE), Fixed64::MinValue = FromRaw(MIN_VALUE);
inline constexpr Fixed64 Fixed64::Zero{0}, Fixed64::One{1}, Fixed64::Thousand{1000};
inline constexpr Fixed64 Fixed64::Pi = FromRaw(PI), Fixed64::PiInv = FromRaw(1367130551);
inline constexpr Fixed64 Fixed64::PiOver2 = FromRaw(PI_OVER_2), Fixed64::PiOver2Inv = FromRaw(2734261102);
inline constexpr Fixed64 Fixed64::PiTimes2 = FromRaw(PI_TIMES_2), Fixed64::Ln2 = FromRaw(LN2);
inline constexpr Fixed64 Fixed64::Log2Max = FromRaw(LOG2MAX), Fixed64::Log2Min = FromRaw(LOG2MIN);

} // namespace Qorv
