#pragma once
// Near equality, and ranges with both ends included: of numbers, and of points.

#include "engine/math/Rect.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

namespace MathExtensions {

using Math::Approximately;

template <class T> constexpr bool InRange(T value, decltype(value) min, decltype(value) max) {
    return MathHelper::IsInRange(value, min, max);
}

} // namespace MathExtensions

namespace RectExtensions {

constexpr Vector2 Clamp(const Rect& rect, Vector2 position) {
    return {Math::Clamp(position.x, rect.XMin(), rect.XMax()), Math::Clamp(position.y, rect.YMin(), rect.YMax())};
}

} // namespace RectExtensions

} // namespace Qorv
