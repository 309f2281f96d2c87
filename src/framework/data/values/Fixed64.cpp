/*
 * Computes with 64-bit raw values that stand for the number times 2^32. Products and quotients are
 * formed in 128 bits and then narrowed, either by Saturated, which stops at the ends of the range,
 * or by a plain cast in FastMul, which wraps. The logarithm, power and angle functions are built
 * on these operators, so their rounding carries through. Read and the writer in Describe form a
 * pair and must keep to the same raw format.
 */
#include "framework/data/values/Fixed64.h"

#include "engine/base/Numbers.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// Holds every intermediate result exactly.
using Wide = __int128;

constexpr Fixed64 Two{2};

Fixed64 Saturated(Wide rawValue) {
    return Fixed64::FromRaw(
        static_cast<std::int64_t>(std::clamp<Wide>(rawValue, Fixed64::MIN_VALUE, Fixed64::MAX_VALUE)));
}

// Works on the wide type because the magnitude of MIN_VALUE doesn't fit into 64 bits.
Wide Magnitude(Wide value) {
    return value < 0 ? -value : value;
}

Wide Product(Fixed64 x, Fixed64 y) {
    // The shift takes off the extra factor of 2^32 and rounds down, also below zero: raw -1 times
    // one half gives raw -1, not 0.
    return Wide{x.RawValue()} * y.RawValue() >> Fixed64::FRACTIONAL_PLACES;
}

Fixed64 Read(const JsonValue& json) {
    // The text is the raw value, so "4294967296" means 1. A JSON number is refused.
    if (!json.IsString() && !json.IsNull()) throw InvalidCastException("A Fixed64 is written as a text.");
    return Fixed64::FromRaw(Parse<std::int64_t>(json.IsNull() ? "" : json.AsString()));
}

} // namespace

void Fixed64::Describe(TypeBuilder<Fixed64>& type) {
    type.Converted(&Read, [](Fixed64 number) { return JsonValue(ToText(number.rawValue_)); });
}

Fixed64::Fixed64(double value) : rawValue_(Numbers::TruncateToLong(value * ONE)) {}

std::string Fixed64::ToString() const {
    // A double hasn't the digits for this.
    constexpr std::int64_t Scale = 10'000'000'000;
    // Rounding comes before the split, so that a carry out of the decimals reaches the whole part.
    const Wide scaled = (Magnitude(rawValue_) * Scale + ONE / 2) >> FRACTIONAL_PLACES;
    std::string text = Format("{0}{1}.{2:D10}", rawValue_ < 0 ? "-" : "", static_cast<std::int64_t>(scaled / Scale),
                              static_cast<std::int64_t>(scaled % Scale));
    // The point stops the erasing, so 10 goes from "10.0000000000" to "10." and keeps its own
    // zero.
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    return text;
}

Fixed64 Fixed64::operator+(Fixed64 other) const {
    return Saturated(Wide{rawValue_} + other.rawValue_);
}

Fixed64 Fixed64::operator-(Fixed64 other) const {
    return Saturated(Wide{rawValue_} - other.rawValue_);
}

Fixed64 Fixed64::operator*(Fixed64 other) const {
    return Saturated(Product(*this, other));
}

Fixed64 Fixed64::operator/(Fixed64 other) const {
    if (other == Zero) throw DivideByZeroException("The divisor is zero.");
    // One extra bit is kept so that adding 1 and halving rounds to the nearest. For raw 1 divided
    // by 2, halves is 1 and the quotient 1. Using magnitudes makes negative results round alike.
    const Wide halves = (Magnitude(rawValue_) << (FRACTIONAL_PLACES + 1)) / Magnitude(other.rawValue_);
    const Wide quotient = (halves + 1) >> 1;
    return Saturated((rawValue_ < 0) == (other.rawValue_ < 0) ? quotient : -quotient);
}

Fixed64 Fixed64::operator%(Fixed64 other) const {
    return other == Zero ? *this : FromRaw(Numbers::Remainder(rawValue_, other.rawValue_));
}

Fixed64 Fixed64::FastMul(Fixed64 x, Fixed64 y) {
    return FromRaw(static_cast<std::int64_t>(Product(x, y)));
}

Fixed64 Fixed64::Round(Fixed64 x) {
    const bool isAboveOdd = (x.rawValue_ & ONE) != 0;
    // The bit of value ONE tells whether the floor is odd. So 2.5 stays at 2 and 3.5 goes to 4,
    // while -2.5 has the odd floor -3 and goes up to -2.
    const bool goesUp = x.Fraction() > ONE / 2 || (x.Fraction() == ONE / 2 && isAboveOdd);
    return goesUp ? Floor(x) + One : Floor(x);
}

Fixed64 Fixed64::Sqrt(Fixed64 x) {
    if (x < Zero) throw ArgumentOutOfRangeException("Negative value passed to Sqrt (Parameter 'x')");
    // The raw value is scaled by 2^32 once more, since the root halves the exponent of the scale.
    // The result stays below 2^95, so 2^94 is the highest power of four to try.
    Wide rest = Wide{x.rawValue_} << FRACTIONAL_PLACES;
    Wide root = 0;
    for (Wide bit = Wide{1} << 94; bit != 0; bit >>= 2) {
        const bool fits = rest >= root + bit;
        if (fits) rest -= root + bit;
        root = (root >> 1) + (fits ? bit : 0);
    }
    // Rounds to the nearest. For a scaled value of 7 the loop ends with root 2 and rest 3, and as
    // 3 > 2 the result is 3.
    return Saturated(rest > root ? root + 1 : root);
}

Fixed64 Fixed64::Log2(Fixed64 x) {
    if (x <= Zero) throw ArgumentOutOfRangeException("Non-positive value passed to Ln (Parameter 'x')");
    std::int64_t logarithm = 0;
    // Brings x into the range from 1 to below 2, counting the halvings or doublings as the whole
    // part. A zero would never get there, hence the check above.
    for (; x < One; x.rawValue_ <<= 1)
        logarithm -= ONE;
    for (; x >= Two; x.rawValue_ >>= 1)
        logarithm += ONE;
    // Squaring doubles the logarithm, which brings its next bit before the point.
    for (std::int64_t bit = ONE / 2; bit != 0; bit >>= 1) {
        // x is below 2, so the square is below 4 and can't wrap. For 10, x starts as 1.25 with
        // logarithm 3; its square 1.5625 leaves the half out, and the next, about 2.44, adds the
        // quarter.
        x = FastMul(x, x);
        if (x < Two) continue;
        x.rawValue_ >>= 1;
        logarithm += bit;
    }
    return FromRaw(logarithm);
}

Fixed64 Fixed64::Pow2(Fixed64 x) {
    // From -31 downwards this divides by MaxValue, so the result stays at raw 2 and never reaches
    // 0.
    if (x < Zero) return One / Pow2(-x);
    if (x >= Log2Max) return MaxValue;

    // The power series of e to the fraction × ln 2.
    const Fixed64 fraction = FromRaw(x.Fraction());
    Fixed64 sum = One;
    Fixed64 term = One;
    // Runs until a term rounds to 0. For 2.5 the fraction 0.5 sums up to about 1.4142, and the
    // shift by the whole part 2 makes it about 5.657.
    for (int index = 1; term != Zero; ++index) {
        term = FastMul(FastMul(fraction, term), Ln2) / Fixed64(index);
        sum = sum + term;
    }
    return Saturated(Wide{sum.rawValue_} << static_cast<std::int64_t>(x));
}

Fixed64 Fixed64::Pow(Fixed64 base, Fixed64 exponent) {
    // Asked before the zero base, so 0 to the power of 0 is 1. A negative base ends in Log2's
    // exception, even with a whole exponent.
    if (base == One || exponent == Zero) return One;
    if (base != Zero) return Pow2(exponent * Log2(base));
    if (exponent < Zero) throw DivideByZeroException("Attempted to divide by zero.");
    return Zero;
}

Fixed64 Fixed64::Atan(Fixed64 z) {
    if (z < Zero) return -Atan(-z);
    const bool isInverted = z > One;
    // Uses atan(z) = π/2 - atan(1/z), which keeps z within 1, where each term is less than half
    // the one before.
    if (isInverted) z = One / z;

    // Euler's series, which converges for all z, and quickly up to 1.
    constexpr int MostTerms = 28;
    const Fixed64 square = z * z;
    const Fixed64 squarePlusOne = square + One;
    Fixed64 sum = One;
    Fixed64 term = One;
    for (int index = 1; index <= MostTerms && term != Zero; ++index) {
        term = term * (square * Fixed64(2 * index) / (squarePlusOne * Fixed64(2 * index + 1)));
        sum = sum + term;
    }
    const Fixed64 angle = sum * z / squarePlusOne;
    return isInverted ? PiOver2 - angle : angle;
}

Fixed64 Fixed64::Acos(Fixed64 x) {
    if (Abs(x) > One) throw ArgumentOutOfRangeException("Value outside -1 to 1 passed to Acos (Parameter 'x')");
    if (x == Zero) return PiOver2;
    // For a negative x the arctangent is negative, and adding π moves it into the upper half: -0.5
    // gives about -1.047 + 3.142 = 2.094.
    const Fixed64 angle = Atan(Sqrt(One - x * x) / x);
    return x < Zero ? angle + Pi : angle;
}

Fixed64 Fixed64::Atan2(Fixed64 y, Fixed64 x) {
    constexpr Fixed64 Bend = FromRaw(1202590842); // 0.28
    // With y = 0 this is 0, so Atan2(0, 0) returns 0 instead of dividing by zero.
    const Fixed64 upright = PiOver2 * Fixed64(Sign(y));
    if (x == Zero) return upright;

    const Fixed64 z = y / x;
    const Fixed64 divisor = One + Bend * z * z;
    // The square of a very steep slope saturates, and the angle is then taken as straight up or
    // down.
    if (divisor == MaxValue) return upright;
    if (Abs(z) < One) {
        const Fixed64 angle = z / divisor;
        if (x > Zero) return angle;
        return y < Zero ? angle - Pi : angle + Pi;
    }
    // For y = 1 and x = -1, z is -1 and this gives 1.571 + 1 / 1.28, about 2.352, already in the
    // right quadrant. Just a negative y needs the shift by π.
    const Fixed64 angle = PiOver2 - z / (z * z + Bend);
    return y < Zero ? angle - Pi : angle;
}

std::int64_t Fixed64::ClampSinValue(std::int64_t angle, bool& flipHorizontal, bool& flipVertical) {
    // 2π × 2^28, with more digits than PI_TIMES_2 has, so that large angles lose less.
    constexpr std::int64_t ManyTurns = 7244019458077122842;
    std::int64_t reduced = angle;
    // Each modulus is half the previous one and the last is a single turn, so the remainder
    // shrinks step by step.
    for (int shift = 0; shift <= 28; ++shift)
        reduced %= ManyTurns >> shift;
    if (angle < 0) reduced += PI_TIMES_2;

    flipVertical = reduced >= PI;
    reduced %= PI;
    flipHorizontal = reduced >= PI_OVER_2;
    // The remainder is not mirrored here. For 5π/6 it is π/3 with flipHorizontal set, and the sine
    // sought is that of π/2 - π/3 = π/6.
    return flipHorizontal ? reduced - PI_OVER_2 : reduced;
}

} // namespace Qorv
