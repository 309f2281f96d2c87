/*
 * Does the vector work that needs roots or arc tangents. The Vector2 versions go through Vector3
 * with z = 0 and drop it again, so both follow the same limits.
 */
#include "engine/math/Vector.h"

namespace Engine {

Vector2 Vector2::Normalized() const {
    return Vector3(*this).Normalized().XY();
}

Vector3 Vector3::Normalized() const {
    const float length = Magnitude();
    // The limit also keeps a zero vector from being divided by its length.
    return length > 1e-5f ? *this / length : Zero();
}

Vector2 MoveTowards(Vector2 current, Vector2 target, float maxDistance) {
    return MoveTowards(Vector3(current), Vector3(target), maxDistance).XY();
}

Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDistance) {
    const Vector3 way = target - current;
    const float distance = way.Magnitude();
    // Returning the target itself lets callers compare exactly for arrival. A negative maxDistance
    // moves away, so distance 0 is tested separately to avoid dividing by it.
    if (distance == 0 || distance <= maxDistance) return target;
    return current + way / distance * maxDistance;
}

Vector2 ClampMagnitude(Vector2 vector, float maxLength) {
    return ClampMagnitude(Vector3(vector), maxLength).XY();
}

Vector3 ClampMagnitude(Vector3 vector, float maxLength) {
    return vector.SqrMagnitude() > maxLength * maxLength ? vector / vector.Magnitude() * maxLength : vector;
}

float Angle(Vector3 from, Vector3 to) {
    // atan2 needs no normalized input and stays accurate near 0 and 180, where an arc cosine loses
    // digits. A zero vector gives 0.
    return std::atan2(Cross(from, to).Magnitude(), Dot(from, to)) * Math::Rad2Deg;
}

float SignedAngle(Vector2 from, Vector2 to) {
    return std::atan2(Cross(from, to), Dot(from, to)) * Math::Rad2Deg;
}

} // namespace Engine
