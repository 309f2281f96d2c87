/*
 * Builds, inverts and applies 4 by 4 matrices. They are stored as columns and multiply column
 * vectors from the left, so in a product the right-hand matrix acts first and a placement's
 * translation lies in the last column. Points enter with w as 1, and only ProjectPoint divides by
 * the resulting w.
 */
#include "engine/math/Matrix.h"

namespace Engine {

Matrix4 Matrix4::TRS(Vector3 translation, Quaternion rotation, Vector3 scale) {
    const auto [x, y, z, w] = rotation;
    // The first three columns are the turned axes, each stretched by its own scale, so a point is
    // scaled first, then turned, then moved. The formula expects a quaternion of length 1.
    return {{{Vector3(1 - 2 * (y * y + z * z), 2 * (x * y + w * z), 2 * (x * z - w * y)) * scale.x, 0},
             {Vector3(2 * (x * y - w * z), 1 - 2 * (x * x + z * z), 2 * (y * z + w * x)) * scale.y, 0},
             {Vector3(2 * (x * z + w * y), 2 * (y * z - w * x), 1 - 2 * (x * x + y * y)) * scale.z, 0},
             {translation, 1}}};
}

Matrix4 Matrix4::Orthographic(float left, float right, float bottom, float top, float near, float far) {
    const Vector3 scale(2 / (right - left), 2 / (top - bottom), 2 / (far - near));
    const Vector3 center = Vector3(left + right, bottom + top, near + far) / 2;
    // The translation acts after the scale, so the centre has to be scaled as well. With left 0
    // and right 800, the scale is 1/400 and x = 800 lands on 2 - 1 = 1.
    return TRS(-Engine::Scale(center, scale), {}, scale);
}

Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float near, float far) {
    const float zoom = 1 / std::tan(verticalDegrees * Math::Deg2Rad / 2);
    // The 1 in the third column copies the depth into w, so the later division shrinks what is far
    // away. Near maps to -1 and far to 1: with 1 and 3 the depth is (2z - 3) / z. Near must be
    // above zero.
    return {{{zoom / aspect, 0, 0, 0},
             {0, zoom, 0, 0},
             {0, 0, (far + near) / (far - near), 1},
             {0, 0, -2 * far * near / (far - near), 0}}};
}

// Cramer's rule, with the minors gathered into cross products of the columns.
Matrix4 Matrix4::Inverse() const {
    const Vector3 a = columns[0].XYZ(), b = columns[1].XYZ(), c = columns[2].XYZ(), d = columns[3].XYZ();
    const float x = columns[0].w, y = columns[1].w, z = columns[2].w, w = columns[3].w;
    const Vector3 s = Cross(a, b), t = Cross(c, d), u = a * y - b * x, v = c * w - d * z;
    const float determinant = Dot(s, v) + Dot(t, u);
    // A matrix that can't be inverted gives all zeros instead of infinities.
    const float factor = std::isnormal(determinant) ? 1 / determinant : 0;
    const Vector4 rows[4] = {{Cross(b, v) + t * y, -Dot(b, t)},
                             {Cross(v, a) - t * x, Dot(a, t)},
                             {Cross(d, u) + s * w, -Dot(d, s)},
                             {Cross(u, c) - s * z, Dot(c, s)}};
    Matrix4 inverse;
    for (int column = 0; column < 4; ++column)
        inverse.columns[column] = Vector4(rows[0][column], rows[1][column], rows[2][column], rows[3][column]) * factor;
    return inverse;
}

Vector3 Matrix4::ProjectPoint(Vector3 point) const {
    const Vector4 projected = *this * Vector4(point, 1);
    // Under a perspective, w is the depth before the camera and must not be 0.
    return projected.XYZ() / projected.w;
}

Vector4 Matrix4::operator*(Vector4 vector) const {
    return columns[0] * vector.x + columns[1] * vector.y + columns[2] * vector.z + columns[3] * vector.w;
}

Matrix4 Matrix4::operator*(const Matrix4& first) const {
    // Each column of the product is this matrix applied to a column of the other, so (A * B) * v
    // equals A * (B * v).
    return {{*this * first.columns[0], *this * first.columns[1], *this * first.columns[2], *this * first.columns[3]}};
}

} // namespace Engine
