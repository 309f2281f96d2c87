/*
 * Computes the vector results that take random numbers, projections or a look across components.
 * The nearest point on a line is found by shifting the line to the origin, projecting there and
 * shifting back. The triangle test compares the signs of three cross products.
 */
#include "framework/utils/extensions/VectorExtensionMethods.h"

#include "engine/math/Random.h"

namespace Qorv {

REGISTER_ENUM(Dimension, x, y, z);

namespace VectorExtensionMethods {

Vector3 ScaledToOne(Vector3 v) {
    return {Math::Sign(v.x), Math::Sign(v.y), Math::Sign(v.z)};
}

float MinAbsComponent(Vector3 v) {
    return std::min({std::abs(v.x), std::abs(v.y), std::abs(v.z)});
}

Vector2 Random(Vector2, float min, float max) {
    return {Engine::Random::Range(min, max), Engine::Random::Range(min, max)};
}

Vector3 Random(Vector3 v, float min, float max) {
    // XY() is there to choose the overload for two components, which ignores the values.
    return {Random(v.XY(), min, max), Engine::Random::Range(min, max)};
}

Vector3 MultiplyElementWise(Vector3 v, Vector3 u) {
    return Scale(v, u);
}

Vector3 DivideElementWise(Vector3 v, Vector3 u) {
    return {v.x / u.x, v.y / u.y, v.z / u.z};
}

Vector3 DivideElementWise(Vector2 v, Vector2 u) {
    return {v.x / u.x, v.y / u.y, 0};
}

Vector3 Towards(Vector3 from, Vector3 to, float normalizedDistance) {
    return LerpUnclamped(from, to, normalizedDistance);
}

Vector3 InBetween(Vector3 a, Vector3 b) {
    return Towards(a, b, 0.5f);
}

Vector3 NearestPointOnAxis(Vector3 axisDirection, Vector3 point, bool isNormalized) {
    const Vector3 direction = isNormalized ? axisDirection : axisDirection.Normalized();
    return direction * Dot(point, direction);
}

Vector3 NearestPointOnLine(Vector3 lineDirection, Vector3 point, Vector3 pointOnLine, bool isNormalized) {
    return pointOnLine + NearestPointOnAxis(lineDirection, point - pointOnLine, isNormalized);
}

Vector2 ProjectOn(Vector2 vector, Vector2 onNormal) {
    // Dividing by the squared length lets `onNormal` have any other length than 1: (3, 4) on (2,
    // 0) gives (2, 0) * 6 / 4 = (3, 0).
    return onNormal * (Dot(vector, onNormal) / Dot(onNormal, onNormal));
}

bool PointInTriangle2D(Vector2 point, Vector2 a, Vector2 b, Vector2 c) {
    const auto [lowest, highest] =
        std::minmax({Cross(b - a, point - a), Cross(c - b, point - b), Cross(a - c, point - c)});
    // Each product tells the side of one edge. Inside, no two signs differ; which sign it is
    // depends on the winding, and zero means on the edge's line.
    return lowest >= 0 || highest <= 0;
}

} // namespace VectorExtensionMethods

} // namespace Qorv
