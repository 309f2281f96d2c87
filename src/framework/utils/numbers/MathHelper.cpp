/*
 * Implements rounding to whole numbers, decimals and leading digits, along with modulo, angle,
 * vector and rotation arithmetic. The overloads of Round all lead to the one switch over the
 * modes; those with a digit count first scale the value and clear it of arithmetic error. Nothing
 * is remembered between calls: SmoothDampQuaternion leaves its velocity with the caller, who
 * passes it in again.
 */
#include "framework/utils/numbers/MathHelper.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Enum.h"

#include <numeric>

namespace Qorv::MathHelper {

REGISTER_ENUM(RoundingMode, Floor, Nearest, Ceil, None);

namespace {

// 100 × 1.13 is 112.99999999999999. What only the arithmetic has taken from a whole number, or added, doesn't count.
template <class Real> Real WithoutArithmeticError(Real value) {
    // Relative to the value, as the gaps between neighbouring floating-point numbers grow with it.
    // Without this step, Floor would turn 1.13 into 1.12.
    constexpr Real Tolerance = 4 * std::numeric_limits<Real>::epsilon();
    const Real whole = std::round(value);
    return std::abs(value - whole) <= std::abs(value) * Tolerance ? whole : value;
}

template <class Real> Real RoundScaled(Real value, Real scale, RoundingMode roundingMode) {
    // Dividing by the scale gives the number nearest to the decimal, as 113 / 100 gives 1.13;
    // multiplying by 0.01 could miss it.
    return Round(WithoutArithmeticError(scale * value), roundingMode) / scale;
}

} // namespace

double Round(double value, RoundingMode roundingMode) {
    switch (roundingMode) {
    case RoundingMode::Floor: return std::floor(value);
    case RoundingMode::Nearest: return Numbers::Round(value);
    case RoundingMode::Ceil: return std::ceil(value);
    case RoundingMode::None: return value;
    }
    throw ArgumentOutOfRangeException(Format("roundingMode: {0}", static_cast<int>(roundingMode)));
}

float Round(float value, RoundingMode roundingMode) {
    return static_cast<float>(Round(double{value}, roundingMode));
}

double Round(double value, int digits, RoundingMode roundingMode) {
    return RoundScaled(value, std::pow(10.0, digits), roundingMode);
}

float Round(float value, int digits, RoundingMode roundingMode) {
    return RoundScaled(value, static_cast<float>(std::pow(10.0, digits)), roundingMode);
}

int RoundToInt(float value, RoundingMode roundingMode) {
    return Numbers::TruncateToInt(Round(value, roundingMode));
}

int RoundToInt(double value, RoundingMode roundingMode) {
    return Numbers::ToIntChecked(Round(value, roundingMode));
}

int MultiplyAndRound(int value, float byValue, RoundingMode roundingMode) {
    return RoundToInt(static_cast<float>(value) * byValue, roundingMode);
}

int RoundToNearest(int value, int nearest) {
    if (nearest < 1 || nearest % 10 != 0) throw ArgumentOutOfRangeException("Must round to a positive multiple of 10");
    // `nearest` is even, so half of it is exact, and a half goes up: 15 to the nearest 10 is 20 /
    // 10 * 10 = 20.
    return (value + nearest / 2) / nearest * nearest;
}

double RoundToXLeadingDigits(double value, int leadingDigits, RoundingMode decimalDigitsRoundingMode) {
    if (std::abs(value) < 10) return Round(value, decimalDigitsRoundingMode);
    if (!std::isfinite(value)) return value;
    // 125000 to two digits drops four: it becomes 12.5, then 13, as `std::round` takes halves away
    // from zero, and 130000 in the end. With fewer digits than asked for, the count is negative
    // and the loops don't run.
    const int droppedDigits = CountDigits(value) - leadingDigits;
    for (int digit = 0; digit < droppedDigits; ++digit)
        value /= 10;
    value = std::round(value);
    for (int digit = 0; digit < droppedDigits; ++digit)
        value *= 10;
    return value;
}

int CountDigits(double number) {
    if (std::isinf(number)) return std::numeric_limits<int>::min();
    // 1000 gives 3 + 1 = 4, and 0.05 gives the floor of -0.3, which is -1.
    return Numbers::FloorToInt(std::log10(std::abs(number)) + 1);
}

bool IsOutsideLimit(float value, float min, float max) {
    return value > max || value < min;
}

bool Approximately(float a, float b, float epsilon) {
    return std::abs(a - b) < epsilon;
}

bool IsSignificantlyLarger(float a, float b, float significance) {
    return a - b > significance;
}

bool IsSignificantlySmaller(float a, float b, float significance) {
    return a - b < -significance;
}

bool IsPowerOfTwo(int number) {
    return std::has_single_bit(static_cast<unsigned>(number));
}

float Average(std::span<const float> values) {
    return std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
}

int PositiveModulo(int value, int modulus) {
    // In 64 bits, since the lowest int divided by -1 doesn't fit an int.
    return static_cast<int>(PositiveModulo(std::int64_t{value}, std::int64_t{modulus}));
}

std::int64_t PositiveModulo(std::int64_t value, std::int64_t modulus) {
    if (modulus == 0) return value;
    const std::int64_t remainder = Numbers::Remainder(value, modulus);
    return remainder < 0 ? remainder + modulus : remainder;
}

float PositiveModulo(float value, float modulus) {
    const float remainder = std::fmod(value, modulus);
    // The result takes the sign of the modulus: 7 by -3 leaves 1, which becomes -2.
    const bool signsDiffer = (modulus > 0 && remainder < 0) || (modulus < 0 && remainder > 0);
    return signsDiffer ? remainder + modulus : remainder;
}

float LimitAngle(float value, float min, float max) {
    if (min <= max) return Limit(value, min, max);
    if (!IsOutsideAngle(value, min, max)) return value;
    // The mean is the middle of the forbidden gap. From 300 to 60 it is 180, so 200 goes to 300
    // and 100 to 60.
    return value > (min + max) / 2 ? min : max;
}

bool IsOutsideAngle(float value, float min, float max) {
    if (min == max) return true;
    return min < max ? IsOutsideLimit(value, min, max) : IsInRange(value, max, min);
}

float Atan2Normalize(float value) {
    return value < 0 ? -value : 360 - value;
}

Vector3 Lerp(Vector3 from, Vector3 to, float delta) {
    return LerpUnclamped(from, to, delta);
}

Vector3 SetVectorLength(Vector3 vector, float size) {
    return vector.Normalized() * size;
}

bool LinePlaneIntersection(Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint,
                           Vector3& intersection) {
    intersection = {};
    const float approach = Dot(lineVec, planeNormal);
    if (approach == 0) return false;
    // The division cancels the length of `lineVec`: twice the vector takes half the factor.
    intersection = linePoint + lineVec * (Dot(planePoint - linePoint, planeNormal) / approach);
    return true;
}

Quaternion SmoothDampQuaternion(Quaternion current, Quaternion target, float& currentVelocity, float smoothTime,
                                float maxSpeed, float deltaTime) {
    if (deltaTime == 0) return current;
    if (smoothTime == 0) return target;
    // A quaternion and its negative are the same rotation, so the sign of the product doesn't
    // matter.
    const float alignment = std::abs(Dot(current, target));
    // Rounding can lift the product of equal rotations above 1, where `acos` gives NaN.
    const float angle = alignment > 0.999999f ? 0 : 2 * std::acos(alignment) * Math::Rad2Deg;
    const float step = Math::SmoothDamp(0, angle, currentVelocity, smoothTime, maxSpeed, deltaTime);
    // The damped step is a share of the whole angle: 15 of 60 degrees is a slerp by 0.25. An angle
    // of 0 can't be divided by.
    return angle == 0 ? target : SlerpUnclamped(current, target, std::min(step / angle, 1.0f));
}

} // namespace Qorv::MathHelper
