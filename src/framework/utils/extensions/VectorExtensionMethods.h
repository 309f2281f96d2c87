/*
 * Makes changed copies of vectors, with the changed components in the function's name. The vector
 * is passed by value there, so the caller's own stays as it was, and calls can be nested. The
 * clamps with bounds for several components come down to those for a single one. The functions
 * that take a `Dimension` choose the component at run time instead, and those that change it write
 * through a reference, by way of `Set`.
 */
#pragma once
// Copies of a vector with some components changed, and a little geometry: `WithZ(position, 0)`.

#include "engine/Engine.h"

namespace Qorv {

// The values serve as indices into a vector, so x, y and z must stay 0, 1 and 2.
enum class Dimension { x, y, z };

namespace VectorExtensionMethods {

// clang-format off
constexpr Vector2 xy(Vector3 v) { return {v.x, v.y}; }
// The z of the source lands in the y of the result: (1, 2, 3) gives (1, 3).
constexpr Vector2 xz(Vector3 v) { return {v.x, v.z}; }
constexpr Vector2 yz(Vector3 v) { return {v.y, v.z}; }
// The letters give the order of the result, so this one also swaps: (1, 2, 3) gives (2, 1).
constexpr Vector2 yx(Vector3 v) { return {v.y, v.x}; }
constexpr Vector2 zx(Vector3 v) { return {v.z, v.x}; }
constexpr Vector2 zy(Vector3 v) { return {v.z, v.y}; }

constexpr Vector2 WithX(Vector2 v, float x) { return {x, v.y}; }
constexpr Vector2 WithY(Vector2 v, float y) { return {v.x, y}; }
// Widens to three components, as a Vector2 has no z to replace.
constexpr Vector3 WithZ(Vector2 v, float z) { return {v.x, v.y, z}; }
constexpr Vector3 WithX(Vector3 v, float x) { return {x, v.y, v.z}; }
constexpr Vector3 WithY(Vector3 v, float y) { return {v.x, y, v.z}; }
constexpr Vector3 WithZ(Vector3 v, float z) { return {v.x, v.y, z}; }
constexpr Vector3 WithXY(Vector3 v, float x, float y) { return {x, y, v.z}; }
constexpr Vector3 WithXZ(Vector3 v, float x, float z) { return {x, v.y, z}; }
constexpr Vector3 WithYZ(Vector3 v, float y, float z) { return {v.x, y, z}; }
constexpr Vector4 WithX(Vector4 v, float x) { return {x, v.y, v.z, v.w}; }
constexpr Vector4 WithY(Vector4 v, float y) { return {v.x, y, v.z, v.w}; }
constexpr Vector4 WithZ(Vector4 v, float z) { return {v.x, v.y, z, v.w}; }
constexpr Vector4 WithW(Vector4 v, float w) { return {v.x, v.y, v.z, w}; }

// What is not named becomes 0, whereas the `With` functions keep it: (3, 4) gives (3, 0).
constexpr Vector2 OnlyX(Vector2 v) { return {v.x, 0}; }
constexpr Vector2 OnlyY(Vector2 v) { return {0, v.y}; }
constexpr Vector3 OnlyX(Vector3 v) { return {v.x, 0, 0}; }
constexpr Vector3 OnlyY(Vector3 v) { return {0, v.y, 0}; }
constexpr Vector3 OnlyZ(Vector3 v) { return {0, 0, v.z}; }

// The numbers are added to the old components and do not replace them: (1, 2) with 10 gives (11,
// 2).
constexpr Vector2 WithAddX(Vector2 v, float x) { return {v.x + x, v.y}; }
constexpr Vector2 WithAddY(Vector2 v, float y) { return {v.x, v.y + y}; }
constexpr Vector2 WithAddAll(Vector2 v, float x, float y) { return {v.x + x, v.y + y}; }
constexpr Vector3 WithAddX(Vector3 v, float x) { return {v.x + x, v.y, v.z}; }
constexpr Vector3 WithAddY(Vector3 v, float y) { return {v.x, v.y + y, v.z}; }
constexpr Vector3 WithAddZ(Vector3 v, float z) { return {v.x, v.y, v.z + z}; }
constexpr Vector3 WithAddXY(Vector3 v, float x, float y) { return {v.x + x, v.y + y, v.z}; }
// The last number belongs to z, not y: (1, 2, 3) with 10 and 20 gives (11, 2, 23).
constexpr Vector3 WithAddXZ(Vector3 v, float x, float z) { return {v.x + x, v.y, v.z + z}; }
constexpr Vector3 WithAddYZ(Vector3 v, float y, float z) { return {v.x, v.y + y, v.z + z}; }
constexpr Vector3 WithAddAll(Vector3 v, float x, float y, float z) { return {v.x + x, v.y + y, v.z + z}; }
// One amount for all components: (1, 2) with 5 gives (6, 7).
constexpr Vector2 WithAddAll(Vector2 v, float amount) { return v + Vector2::One() * amount; }
constexpr Vector3 WithAddAll(Vector3 v, float amount) { return v + Vector3::One() * amount; }

// The numbers are factors, so 1 keeps a component and -1 mirrors it.
constexpr Vector2 WithMultX(Vector2 v, float x) { return {v.x * x, v.y}; }
constexpr Vector2 WithMultY(Vector2 v, float y) { return {v.x, v.y * y}; }
constexpr Vector2 WithMultAll(Vector2 v, float x, float y) { return {v.x * x, v.y * y}; }
constexpr Vector3 WithMultX(Vector3 v, float x) { return {v.x * x, v.y, v.z}; }
constexpr Vector3 WithMultY(Vector3 v, float y) { return {v.x, v.y * y, v.z}; }
constexpr Vector3 WithMultZ(Vector3 v, float z) { return {v.x, v.y, v.z * z}; }
constexpr Vector3 WithMultXY(Vector3 v, float x, float y) { return {v.x * x, v.y * y, v.z}; }
constexpr Vector3 WithMultXZ(Vector3 v, float x, float z) { return {v.x * x, v.y, v.z * z}; }
constexpr Vector3 WithMultYZ(Vector3 v, float y, float z) { return {v.x, v.y * y, v.z * z}; }
constexpr Vector3 WithMultAll(Vector3 v, float x, float y, float z) { return {v.x * x, v.y * y, v.z * z}; }

// Bounds are two numbers, or a vector with the minimum in x and the maximum in y.
constexpr Vector3 ClampX(Vector3 v, float min, float max) { return WithX(v, Math::Clamp(v.x, min, max)); }
constexpr Vector3 ClampY(Vector3 v, float min, float max) { return WithY(v, Math::Clamp(v.y, min, max)); }
constexpr Vector3 ClampZ(Vector3 v, float min, float max) { return WithZ(v, Math::Clamp(v.z, min, max)); }
// Unpacks the bounds for the form with two numbers: (0, 10) means from 0 to 10.
constexpr Vector3 ClampX(Vector3 v, Vector2 bounds) { return ClampX(v, bounds.x, bounds.y); }
constexpr Vector3 ClampY(Vector3 v, Vector2 bounds) { return ClampY(v, bounds.x, bounds.y); }
constexpr Vector3 ClampZ(Vector3 v, Vector2 bounds) { return ClampZ(v, bounds.x, bounds.y); }
// Each clamp touches one component only, so the order of the two makes no difference.
constexpr Vector3 ClampXY(Vector3 v, Vector2 x, Vector2 y) { return ClampY(ClampX(v, x), y); }
constexpr Vector3 ClampXZ(Vector3 v, Vector2 x, Vector2 z) { return ClampZ(ClampX(v, x), z); }
constexpr Vector3 ClampYZ(Vector3 v, Vector2 y, Vector2 z) { return ClampZ(ClampY(v, y), z); }
constexpr Vector3 ClampAll(Vector3 v, Vector2 x, Vector2 y, Vector2 z) { return ClampZ(ClampXY(v, x, y), z); }
// One range for all three components: (-1, 0.5, 7) within (0, 1) gives (0, 0.5, 1).
constexpr Vector3 ClampAll(Vector3 v, Vector2 bounds) { return ClampAll(v, bounds, bounds, bounds); }
// clang-format on
constexpr Vector3 ClampXY(Vector3 v, float minX, float maxX, float minY, float maxY) {
    // The braces pair the numbers into bounds. The arguments therefore run minimum, maximum for
    // one axis and then for the next, not both minimums first.
    return ClampXY(v, {minX, maxX}, {minY, maxY});
}
constexpr Vector3 ClampXZ(Vector3 v, float minX, float maxX, float minZ, float maxZ) {
    return ClampXZ(v, {minX, maxX}, {minZ, maxZ});
}
constexpr Vector3 ClampYZ(Vector3 v, float minY, float maxY, float minZ, float maxZ) {
    return ClampYZ(v, {minY, maxY}, {minZ, maxZ});
}
constexpr Vector3 ClampAll(Vector3 v, float minX, float maxX, float minY, float maxY, float minZ, float maxZ) {
    // Three pairs select the overload with separate bounds for each axis.
    return ClampAll(v, {minX, maxX}, {minY, maxY}, {minZ, maxZ});
}

// A dimension that the vector lacks reads as 0 and takes no change. These change the vector in place.
template <class Vector> constexpr bool Has(Dimension dimension) {
    // Derives the number of components from the size: a Vector2 holds 8 / 4 = 2, so y, which is 1,
    // passes and z, which is 2, does not. This needs a type made of floats and nothing else.
    return static_cast<std::size_t>(dimension) < sizeof(Vector) / sizeof(float);
}
template <class Vector> constexpr float Get(Vector v, Dimension dimension) {
    // The check comes before the access, so the index stays within the vector.
    return Has<Vector>(dimension) ? v[static_cast<int>(dimension)] : 0;
}
template <class Vector> constexpr void Set(Vector& v, Dimension dimension, float value) {
    // A missing dimension is passed over without an error, and `Add` and `Multiply` get the same
    // behaviour from here.
    if (Has<Vector>(dimension)) v[static_cast<int>(dimension)] = value;
}
template <class Vector> constexpr void Add(Vector& v, Dimension dimension, float value) {
    // For a missing dimension `Get` yields 0 and `Set` then drops the sum, so no check is needed
    // here.
    Set(v, dimension, Get(v, dimension) + value);
}
template <class Vector> constexpr void Multiply(Vector& v, Dimension dimension, float value) {
    Set(v, dimension, Get(v, dimension) * value);
}

// -1 or 1 for each component; 0 gives 1.
Vector3 ScaledToOne(Vector3 v);
// The smallest size, without its sign: (-3, 2, -1) gives 1.
float MinAbsComponent(Vector3 v);
// The vector only says how many components to draw.
Vector2 Random(Vector2, float min, float max);
Vector3 Random(Vector3, float min, float max);

// Gives a vector and not a dot product: (1, 2, 3) and (4, 5, 6) give (4, 10, 18).
Vector3 MultiplyElementWise(Vector3 v, Vector3 u);
Vector3 DivideElementWise(Vector3 v, Vector3 u);
// The result has three components, with z set to 0 and not divided.
Vector3 DivideElementWise(Vector2 v, Vector2 u);

// Not clamped.
Vector3 Towards(Vector3 from, Vector3 to, float normalizedDistance);
// The midpoint: (0, 0, 0) and (4, 2, 0) give (2, 1, 0).
Vector3 InBetween(Vector3 a, Vector3 b);

// The axis runs through the origin. `isNormalized` is a promise that the direction has length 1.
// With a direction of length 2 it would make the result 4 times too long, as the length enters
// twice.
Vector3 NearestPointOnAxis(Vector3 axisDirection, Vector3 point, bool isNormalized = false);
// Any point of the line will do as `pointOnLine`; the result is the same.
Vector3 NearestPointOnLine(Vector3 lineDirection, Vector3 point, Vector3 pointOnLine, bool isNormalized = false);
// The part of `vector` that runs along `onNormal`, which need not have length 1.
Vector2 ProjectOn(Vector2 vector, Vector2 onNormal);
// In either winding; edges and corners are inside.
bool PointInTriangle2D(Vector2 point, Vector2 a, Vector2 b, Vector2 c);

} // namespace VectorExtensionMethods

} // namespace Qorv
