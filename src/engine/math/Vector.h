/*
 * Supplies the vector types and the free functions on which the rectangles, rotations and matrices
 * build. The types are plain values that start at zero, and most of their arithmetic is constexpr;
 * what needs a root is not. A Vector2 turns into a Vector3 by itself, with z = 0, while the way
 * back must be asked for with XY. Functions written for Vector3 alone, such as Approximately,
 * therefore take a Vector2 as well.
 */
#pragma once
// Points and directions: x to the right, y up, z away from the viewer. Equality is exact; Approximately forgives
// rounding.

#include "engine/math/Math.h"

namespace Engine {

struct Vector2 {
    float x = 0, y = 0;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}

    static constexpr Vector2 Zero() { return {0, 0}; }
    static constexpr Vector2 One() { return {1, 1}; }
    static constexpr Vector2 Right() { return {1, 0}; }
    static constexpr Vector2 Left() { return {-1, 0}; }
    static constexpr Vector2 Up() { return {0, 1}; }
    static constexpr Vector2 Down() { return {0, -1}; }

    // Indexes aren't checked: anything but 0 means y. In the larger vectors, too, an index out of
    // range lands on the last field.
    constexpr float& operator[](int axis) { return axis == 0 ? x : y; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : y; }

    // Enough for comparing lengths, without the root: compare it with the square of the limit, as
    // ClampMagnitude does.
    constexpr float SqrMagnitude() const { return x * x + y * y; }
    float Magnitude() const { return std::sqrt(SqrMagnitude()); }
    // Zero for a vector that is too short to have a direction.
    Vector2 Normalized() const;

    // Compares field by field, so a NaN makes a vector unequal even to itself, while -0 equals 0.
    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator-() const { return {-x, -y}; }
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float factor) { return {a.x * factor, a.y * factor}; }
    friend constexpr Vector2 operator*(float factor, Vector2 a) { return a * factor; }
    // A divisor of 0 is not caught; it gives infinities or NaN, so callers such as Normalized test
    // the length first.
    friend constexpr Vector2 operator/(Vector2 a, float divisor) { return {a.x / divisor, a.y / divisor}; }
    // The compound operators go through the binary ones, so the arithmetic stands in one place.
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }
    constexpr Vector2& operator/=(float divisor) { return *this = *this / divisor; }
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Not explicit on purpose of use: Vector.cpp and Rect.h's neighbours can pass a Vector2 where
    // a Vector3 is wanted, and Min and Max below join an xy pair with a z.
    constexpr Vector3(Vector2 xy, float z = 0) : x(xy.x), y(xy.y), z(z) {}

    static constexpr Vector3 Zero() { return {0, 0, 0}; }
    static constexpr Vector3 One() { return {1, 1, 1}; }
    static constexpr Vector3 Right() { return {1, 0, 0}; }
    static constexpr Vector3 Left() { return {-1, 0, 0}; }
    static constexpr Vector3 Up() { return {0, 1, 0}; }
    static constexpr Vector3 Down() { return {0, -1, 0}; }
    static constexpr Vector3 Forward() { return {0, 0, 1}; }
    static constexpr Vector3 Back() { return {0, 0, -1}; }

    // Drops z without projecting or scaling.
    constexpr Vector2 XY() const { return {x, y}; }
    constexpr float& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : z; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : z; }

    constexpr float SqrMagnitude() const { return x * x + y * y + z * z; }
    float Magnitude() const { return std::sqrt(SqrMagnitude()); }
    // Zero for a vector that is too short to have a direction.
    Vector3 Normalized() const;

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    // As a friend it converts both sides alike, so a Vector2 can be added to a Vector3: (1, 2) +
    // (0, 0, 3) gives (1, 2, 3).
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float factor) { return {a.x * factor, a.y * factor, a.z * factor}; }
    friend constexpr Vector3 operator*(float factor, Vector3 a) { return a * factor; }
    friend constexpr Vector3 operator/(Vector3 a, float by) { return {a.x / by, a.y / by, a.z / by}; }
    constexpr Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    constexpr Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }
    constexpr Vector3& operator/=(float divisor) { return *this = *this / divisor; }
};

// Also serves as a column of Matrix4, whose Data hands out a pointer to the first x; the order of
// the fields is therefore part of the matrix layout.
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr Vector4() = default;
    constexpr Vector4(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}
    constexpr Vector4(Vector3 xyz, float w) : x(xyz.x), y(xyz.y), z(xyz.z), w(w) {}

    static constexpr Vector4 Zero() { return {0, 0, 0, 0}; }
    static constexpr Vector4 One() { return {1, 1, 1, 1}; }

    // Leaves w out and does not divide by it, so after a perspective this is not yet the projected
    // point.
    constexpr Vector3 XYZ() const { return {x, y, z}; }
    constexpr float& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : axis == 2 ? z : w; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : axis == 2 ? z : w; }

    constexpr bool operator==(const Vector4&) const = default;
    // xyz goes through the Vector3 operators; w is treated as an ordinary fourth component.
    friend constexpr Vector4 operator+(Vector4 a, Vector4 b) { return {a.XYZ() + b.XYZ(), a.w + b.w}; }
    friend constexpr Vector4 operator-(Vector4 a, Vector4 b) { return {a.XYZ() - b.XYZ(), a.w - b.w}; }
    friend constexpr Vector4 operator*(Vector4 a, float factor) { return {a.XYZ() * factor, a.w * factor}; }
};

// For whole-number pairs. It has no division and no implicit way to Vector2, so rounding can't
// slip in unnoticed.
struct Vector2Int {
    int x = 0, y = 0;

    constexpr Vector2Int() = default;
    constexpr Vector2Int(int x, int y) : x(x), y(y) {}

    static constexpr Vector2Int Zero() { return {0, 0}; }
    static constexpr Vector2Int One() { return {1, 1}; }

    // Floats hold whole numbers exactly up to 16777216; larger ones may be rounded.
    constexpr Vector2 ToVector2() const { return {static_cast<float>(x), static_cast<float>(y)}; }
    constexpr int& operator[](int axis) { return axis == 0 ? x : y; }
    constexpr int operator[](int axis) const { return axis == 0 ? x : y; }

    constexpr bool operator==(const Vector2Int&) const = default;
    friend constexpr Vector2Int operator+(Vector2Int a, Vector2Int b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2Int operator-(Vector2Int a, Vector2Int b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2Int operator*(Vector2Int a, int factor) { return {a.x * factor, a.y * factor}; }
};

// The product of both lengths and the cosine between them: 0 at a right angle, negative beyond it.
// For unit vectors it is the cosine itself.
constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
// The z that the 3D product would have. It is positive if b lies counter-clockwise from a:
// Cross(Right, Up) is 1, and swapping them gives -1. SignedAngle takes its sign from this.
constexpr float Cross(Vector2 a, Vector2 b) {
    return a.x * b.y - a.y * b.x;
}
// Perpendicular to both, with the length of the area they span. Cross(Right, Up) is Forward;
// swapping them flips it. Parallel vectors give zero, which FromToRotation has to handle.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Magnitude();
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Magnitude();
}

// Axis by axis.
constexpr Vector2 Scale(Vector2 a, Vector2 b) {
    return {a.x * b.x, a.y * b.y};
}
constexpr Vector3 Scale(Vector3 a, Vector3 b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}
// Chosen per axis, so the result may be neither input: Min of (1, 5) and (3, 2) is (1, 2), the
// lower left corner of the rectangle around both.
constexpr Vector2 Min(Vector2 a, Vector2 b) {
    return {a.x < b.x ? a.x : b.x, a.y < b.y ? a.y : b.y};
}
constexpr Vector2 Max(Vector2 a, Vector2 b) {
    return {a.x > b.x ? a.x : b.x, a.y > b.y ? a.y : b.y};
}
// The inner call gets two Vector2 and so picks the overload above instead of calling itself.
constexpr Vector3 Min(Vector3 a, Vector3 b) {
    return {Min(a.XY(), b.XY()), a.z < b.z ? a.z : b.z};
}
constexpr Vector3 Max(Vector3 a, Vector3 b) {
    return {Max(a.XY(), b.XY()), a.z > b.z ? a.z : b.z};
}

// t may lie outside 0 to 1 and then continues the line: from 2 to 4, t = 1.5 gives 5. At t = 1
// rounding can miss the target slightly.
constexpr Vector2 LerpUnclamped(Vector2 from, Vector2 to, float t) {
    return from + (to - from) * t;
}
constexpr Vector3 LerpUnclamped(Vector3 from, Vector3 to, float t) {
    return from + (to - from) * t;
}
constexpr Vector2 Lerp(Vector2 from, Vector2 to, float t) {
    return LerpUnclamped(from, to, Math::Clamp01(t));
}
constexpr Vector3 Lerp(Vector3 from, Vector3 to, float t) {
    return LerpUnclamped(from, to, Math::Clamp01(t));
}

// Never passes the target with a maxDistance of 0 or more, and returns exactly the target once it
// is within reach.
Vector2 MoveTowards(Vector2 current, Vector2 target, float maxDistance);
Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDistance);
Vector2 ClampMagnitude(Vector2 vector, float maxLength);
Vector3 ClampMagnitude(Vector3 vector, float maxLength);

// Less than 0.00001 apart.
constexpr bool Approximately(Vector3 a, Vector3 b) {
    // Compares squares, so the limit of 0.00001 appears as 1e-10. It applies to the whole
    // distance, not to each axis.
    return (a - b).SqrMagnitude() < 1e-10f;
}

// In degrees; the signed one is positive counter-clockwise.
float Angle(Vector3 from, Vector3 to);
// Lies between -180 and 180: from Up to Right is -90. LookRotation uses it as the roll about z.
float SignedAngle(Vector2 from, Vector2 to);

} // namespace Engine
