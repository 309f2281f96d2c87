#pragma once
// The rounding modes that data assets choose from, and small arithmetic around them. Angles are in degrees.

#include "engine/Engine.h"

#include <bit>

namespace Qorv::MathHelper {

// Nearest takes halves to the even neighbour.
enum class RoundingMode { Floor, Nearest, Ceil, None };

double Round(double value, RoundingMode roundingMode);
float Round(float value, RoundingMode roundingMode);
double Round(double value, int digits, RoundingMode roundingMode);
float Round(float value, int digits, RoundingMode roundingMode);
// Truncates in mode None, and saturates.
int RoundToInt(float value, RoundingMode roundingMode);
// Takes the nearest in mode None, and throws an OverflowException beyond the range.
int RoundToInt(double value, RoundingMode roundingMode);
int MultiplyAndRound(int value, float byValue, RoundingMode roundingMode);
// `nearest` is a positive multiple of 10.
int RoundToNearest(int value, int nearest);
// 123456 with two digits gives 120000. The mode is for values below 10 only.
double RoundToXLeadingDigits(double value, int leadingDigits, RoundingMode decimalDigitsRoundingMode);
// The digits before the point: 0 for 0.5, -1 for 0.05. Zero and the infinities give the lowest int.
int CountDigits(double number);

template <std::integral T> constexpr T Min(T a, T b) {
    return a < b ? a : b;
}
template <std::integral T> constexpr T Max(T a, T b) {
    return a > b ? a : b;
}
constexpr float Saturate(float value) {
    return Math::Clamp01(value);
}
template <class T> constexpr T Limit(T value, decltype(value) min, decltype(value) max) {
    return Math::Clamp(value, min, max);
}
template <class T> constexpr bool IsInRange(T value, decltype(value) min, decltype(value) max) {
    return min <= value && value <= max;
}
bool IsOutsideLimit(float value, float min, float max);
bool Approximately(float a, float b, float epsilon);
bool IsSignificantlyLarger(float a, float b, float significance);
bool IsSignificantlySmaller(float a, float b, float significance);
bool IsPowerOfTwo(int number);
float Average(std::span<const float> values);

// Never negative for a positive modulus. An integer modulus of 0 leaves the value as it is.
int PositiveModulo(int value, int modulus);
std::int64_t PositiveModulo(std::int64_t value, std::int64_t modulus);
float PositiveModulo(float value, float modulus);

// With min above max, the range wraps past 360.
float LimitAngle(float value, float min, float max);
bool IsOutsideAngle(float value, float min, float max);
float Atan2Normalize(float value);

// Not clamped.
Vector3 Lerp(Vector3 from, Vector3 to, float delta);
Vector3 SetVectorLength(Vector3 vector, float size);
// False for a line that runs parallel to the plane.
bool LinePlaneIntersection(Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint,
                           Vector3& intersection);
Quaternion SmoothDampQuaternion(Quaternion current, Quaternion target, float& currentVelocity, float smoothTime,
                                float maxSpeed = Math::Infinity, float deltaTime = Time::DeltaTime());

// The same bits, read as a real number.
constexpr float AsFloat(std::uint32_t bits) {
    return std::bit_cast<float>(bits);
}
constexpr double AsDouble(std::uint64_t bits) {
    return std::bit_cast<double>(bits);
}

// Keeps the items that pass. The last item takes the place of each one that doesn't, so the order is lost.
template <class T, class Predicate> void BatchListFilter(std::vector<T>& list, Predicate filterMethod) {
    for (std::size_t index = 0; index < list.size();) {
        if (filterMethod(list[index])) {
            ++index;
        } else {
            std::swap(list[index], list.back());
            list.pop_back();
        }
    }
}

} // namespace Qorv::MathHelper

namespace Qorv {
using MathHelper::RoundingMode;
}
