#pragma once
// Angles in degrees, counter-clockwise, with 0 along the x axis.

#include "framework/utils/numbers/MathHelper.h"

namespace Qorv::AngleUtils {

inline float Normalize(float degrees) {
    return MathHelper::PositiveModulo(degrees, 360.0f);
}

// -1 if the first lies before the second, the shorter way round; 1 if behind it, or exactly opposite.
inline int Compare(float angle1, float angle2) {
    const float ahead = Normalize(Normalize(angle1) - Normalize(angle2));
    return ahead > 180 ? -1 : ahead > 0;
}

inline Vector2 GetVectorFromAngle(float degrees) {
    return {std::cos(degrees * Math::Deg2Rad), std::sin(degrees * Math::Deg2Rad)};
}

inline Vector3 GetVectorFromAngle3D_XY(float degrees) {
    const Vector2 direction = GetVectorFromAngle(degrees);
    return {direction.x, direction.y, 0};
}

inline Vector3 GetVectorFromAngle3D_XZ(float degrees) {
    const Vector2 direction = GetVectorFromAngle(degrees);
    return {direction.x, 0, direction.y};
}

} // namespace Qorv::AngleUtils
