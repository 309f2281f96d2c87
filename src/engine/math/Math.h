#pragma once
// Arithmetic on single numbers, in single precision. Angles are in degrees unless a name says otherwise.

#include <cmath>
#include <limits>

namespace Engine::Math {

constexpr float Pi = 3.14159265358979f;
constexpr float Deg2Rad = Pi / 180;
constexpr float Rad2Deg = 180 / Pi;
constexpr float Infinity = std::numeric_limits<float>::infinity();
constexpr float Epsilon = std::numeric_limits<float>::denorm_min();

// The first argument decides the type, so that Clamp(speed, 0, 10) needs no suffixes. Unlike std::clamp it accepts
// crossed limits, and tries the lower one first.
template <class T> constexpr T Clamp(T value, decltype(value) min, decltype(value) max) {
    return value < min ? min : value > max ? max : value;
}
constexpr float Clamp01(float value) {
    return Clamp(value, 0, 1);
}

// Zero counts as positive.
constexpr float Sign(float value) {
    return value >= 0 ? 1.0f : -1.0f;
}

constexpr float LerpUnclamped(float from, float to, float t) {
    return from + (to - from) * t;
}
constexpr float Lerp(float from, float to, float t) {
    return LerpUnclamped(from, to, Clamp01(t));
}
constexpr float InverseLerp(float from, float to, float value) {
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}
float SmoothStep(float from, float to, float t);
float MoveTowards(float current, float target, float maxDelta);

// One step of a critically damped spring, which arrives in about smoothTime and never overshoots.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float maxSpeed, float deltaTime);

// Equal within a millionth of the larger one.
bool Approximately(float a, float b);

// Wraps into 0..length, negative values too.
float Repeat(float value, float length);
float PingPong(float value, float length);

// The shortest turn from one angle to the other, above -180 and up to 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float t);

} // namespace Engine::Math
