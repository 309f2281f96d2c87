#pragma once
// A transformation of space. In a * b, b comes first. The columns lie one after the other, as the graphics card wants.

#include "engine/math/Quaternion.h"

namespace Engine {

struct Matrix4 {
    Vector4 columns[4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

    static constexpr Matrix4 Identity() { return {}; }
    // Scales, then rotates, then translates.
    static Matrix4 TRS(Vector3 translation, Quaternion rotation, Vector3 scale);
    static Matrix4 Translate(Vector3 translation) { return TRS(translation, {}, Vector3::One()); }
    static Matrix4 Rotate(Quaternion rotation) { return TRS({}, rotation, Vector3::One()); }
    static Matrix4 Scale(Vector3 scale) { return TRS({}, {}, scale); }

    // Both look along +z, and map what is seen to -1..1 on each axis, the near plane to z = -1.
    static Matrix4 Orthographic(float left, float right, float bottom, float top, float near, float far);
    static Matrix4 Perspective(float verticalDegrees, float aspect, float near, float far);

    constexpr float& operator()(int row, int column) { return columns[column][row]; }
    constexpr float operator()(int row, int column) const { return columns[column][row]; }
    const float* Data() const { return &columns[0].x; }
    constexpr Vector3 Translation() const { return columns[3].XYZ(); }

    // All zeros where there is no inverse, as with a scale of zero.
    Matrix4 Inverse() const;

    constexpr Vector3 MultiplyVector(Vector3 vector) const {
        const Vector4 &a = columns[0], &b = columns[1], &c = columns[2];
        return {a.x * vector.x + b.x * vector.y + c.x * vector.z, a.y * vector.x + b.y * vector.y + c.y * vector.z,
                a.z * vector.x + b.z * vector.y + c.z * vector.z};
    }
    constexpr Vector3 MultiplyPoint(Vector3 point) const { return MultiplyVector(point) + Translation(); }
    // MultiplyPoint for a matrix that may hold a perspective.
    Vector3 ProjectPoint(Vector3 point) const;

    constexpr bool operator==(const Matrix4&) const = default;
    Vector4 operator*(Vector4 vector) const;
    Matrix4 operator*(const Matrix4& first) const;
};

} // namespace Engine
