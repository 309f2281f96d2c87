#pragma once
// A rotation. Angles are in degrees; a positive turn about z is counter-clockwise on the screen. In a * b, b comes
// first.

#include "engine/math/Vector.h"

namespace Engine {

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr Quaternion() = default;
    constexpr Quaternion(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}

    static constexpr Quaternion Identity() { return {}; }
    // Turns about z, then x, then y.
    static Quaternion Euler(float x, float y, float z);
    static Quaternion Euler(Vector3 angles) { return Euler(angles.x, angles.y, angles.z); }
    static Quaternion AngleAxis(float angle, Vector3 axis);
    // Points z along forward, and y as near to up as it can.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up());
    static Quaternion FromToRotation(Vector3 from, Vector3 to);

    // Each from 0 up to 360.
    Vector3 EulerAngles() const;
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    constexpr bool operator==(const Quaternion&) const = default;
    Quaternion operator*(Quaternion first) const;
    Vector3 operator*(Vector3 point) const;
    Quaternion& operator*=(Quaternion first) { return *this = *this * first; }
};

constexpr float Dot(Quaternion a, Quaternion b) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}
float Angle(Quaternion from, Quaternion to);

// Along the shorter arc, at an even pace.
Quaternion Slerp(Quaternion from, Quaternion to, float t);
Quaternion SlerpUnclamped(Quaternion from, Quaternion to, float t);
Quaternion RotateTowards(Quaternion from, Quaternion to, float maxAngle);

} // namespace Engine
