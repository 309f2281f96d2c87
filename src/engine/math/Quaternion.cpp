/*
 * Builds rotations from angles, axes and directions, reads the angles back and blends between
 * rotations. The builders go through AngleAxis, apart from the roll in Euler, and get unit length
 * from it. Angle takes the difference of two rotations, and SlerpUnclamped and RotateTowards work
 * from that angle. Turning a vector counts on unit length; Normalized restores it.
 */
#include "engine/math/Quaternion.h"

namespace Engine {
namespace {

Vector3 AxisPart(Quaternion rotation) {
    return {rotation.x, rotation.y, rotation.z};
}

Quaternion FromParts(Vector3 axisPart, float w) {
    return {axisPart.x, axisPart.y, axisPart.z, w};
}

// Rounding noise around zero must not come out as 359.99997.
float ToPositiveDegrees(double radians) {
    const auto degrees = static_cast<float>(radians * (180 / 3.14159265358979323846));
    // -90 becomes 270, while -0.00005 is lifted to 0.
    return degrees < -0.0001f ? degrees + 360 : std::fmax(degrees, 0.0f);
}

} // namespace

Quaternion Quaternion::Euler(float x, float y, float z) {
    // Written out, since every limb of every figure turns by this in every frame.
    const float halfRoll = z * Math::Deg2Rad / 2;
    const Quaternion roll = FromParts({0, 0, std::sin(halfRoll)}, std::cos(halfRoll));
    // Without pitch and yaw the other two factors would be the identity.
    if (x == 0 && y == 0) return roll;
    return AngleAxis(y, Vector3::Up()) * AngleAxis(x, Vector3::Right()) * roll;
}

// A quaternion holds the half angle, as it acts twice on a vector: 90 about y gives (0, 0.707, 0,
// 0.707). An axis too short to normalize gives the identity.
Quaternion Quaternion::AngleAxis(float angle, Vector3 axis) {
    const float half = angle * Math::Deg2Rad / 2;
    const Vector3 direction = axis.Normalized();
    return direction == Vector3::Zero() ? Identity() : FromParts(direction * std::sin(half), std::cos(half));
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Quaternion aim = FromToRotation(Vector3::Forward(), forward);
    // Seen from the aimed frame, the xy part of up shows where y should point. The roll about z is
    // applied before the aim, so it leaves forward alone. If up runs along forward, no xy part
    // remains and the aim stands as it is.
    const Vector2 wantedUp = (aim.Inverse() * up).XY().Normalized();
    if (forward == Vector3::Zero() || wantedUp == Vector2::Zero()) return aim;
    return aim * AngleAxis(SignedAngle(Vector2::Up(), wantedUp), Vector3::Forward());
}

Quaternion Quaternion::FromToRotation(Vector3 from, Vector3 to) {
    from = from.Normalized();
    to = to.Normalized();
    // Equal directions also give a zero axis and take the fallback, but their angle of 0 makes the
    // choice harmless. For (1, 0, 0) to (-1, 0, 0) the fallback is (0, 0, 1).
    Vector3 axis = Cross(from, to);
    // Opposite directions leave the axis open. A half turn about z keeps flat things facing the viewer.
    if (axis.Normalized() == Vector3::Zero())
        axis = std::abs(from.z) < 0.9f ? Cross(from, Cross(Vector3::Forward(), from)) : Cross(from, Vector3::Right());
    return AngleAxis(Angle(from, to), axis);
}

Vector3 Quaternion::EulerAngles() const {
    const double a = x, b = y, c = z, d = w;
    // Dividing by the squared length lets unnormalized rotations be read too; in the atan2 calls
    // the length cancels out.
    const double sinPitch = 2 * (d * a - b * c) / (a * a + b * b + c * c + d * d);
    // Looking straight up or down, yaw and roll turn about the same axis: yaw takes all of it.
    if (std::abs(sinPitch) > 0.9999999) {
        // Euler(90, 30, 10) reads back as about (90, 20, 0), the same rotation. This branch also
        // keeps values rounded past 1 away from asin.
        const double yaw = std::atan2(2 * (d * b - a * c), d * d + a * a - b * b - c * c);
        return {sinPitch > 0 ? 90.0f : 270.0f, ToPositiveDegrees(yaw), 0};
    }
    return {ToPositiveDegrees(std::asin(sinPitch)),
            ToPositiveDegrees(std::atan2(2 * (a * c + d * b), d * d - a * a - b * b + c * c)),
            ToPositiveDegrees(std::atan2(2 * (a * b + d * c), d * d - a * a + b * b - c * c))};
}

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot(*this, *this));
    return length > 0 ? FromParts(AxisPart(*this) / length, w / length) : Identity();
}

// The cross product is what makes the order of the factors matter.
Quaternion Quaternion::operator*(Quaternion first) const {
    const Vector3 a = AxisPart(*this), b = AxisPart(first);
    return FromParts(b * w + a * first.w + Cross(a, b), w * first.w - Dot(a, b));
}

// Equals q * point * inverse(q) for unit length, with two cross products. A quarter turn about z
// takes (1, 0, 0) to (1, 0, 0) + (0, 1, 0) + (-1, 0, 0) = (0, 1, 0).
Vector3 Quaternion::operator*(Vector3 point) const {
    const Vector3 axis = AxisPart(*this);
    const Vector3 sideways = Cross(axis, point) * 2;
    return point + sideways * w + Cross(axis, sideways);
}

float Angle(Quaternion from, Quaternion to) {
    const Quaternion turn = from.Inverse() * to;
    // q and -q are the same rotation; the absolute w picks the shorter way, so 270 degrees counts
    // as 90.
    return 2 * std::atan2(AxisPart(turn).Magnitude(), std::abs(turn.w)) * Math::Rad2Deg;
}

Quaternion Slerp(Quaternion from, Quaternion to, float t) {
    return SlerpUnclamped(from, to, Math::Clamp01(t));
}

Quaternion SlerpUnclamped(Quaternion from, Quaternion to, float t) {
    const Quaternion turn = from.Inverse() * to;
    // The sign turns the axis round where Angle took the shorter way; without it the turn would
    // run the wrong way.
    return from * Quaternion::AngleAxis(Angle(from, to) * t, AxisPart(turn) * Math::Sign(turn.w));
}

Quaternion RotateTowards(Quaternion from, Quaternion to, float maxAngle) {
    const float angle = Angle(from, to);
    // A negative maxAngle turns away from the target, so an angle of 0 needs its own test before
    // the division.
    return angle == 0 || angle <= maxAngle ? to : SlerpUnclamped(from, to, maxAngle / angle);
}

} // namespace Engine
