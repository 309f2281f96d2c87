/*
 * Finds the gap between the boxes without their rounding, then moves along that gap, or along the
 * axis of least overlap where there is none.
 */
#include "engine/physics/Area.h"

namespace Engine {

Vector2 Area::WayOutOf(const Area& other) const {
    const Vector2 side(std::copysign(1.0f, center.x - other.center.x), std::copysign(1.0f, center.y - other.center.y));
    const Vector2 gap = GapTo(other);
    const Vector2 apart = Max(gap, Vector2::Zero());
    const float reach = radius + other.radius;
    // Circles of radius 0.1 whose centers are 0.15 apart have a reach of 0.2, so the move is 0.15
    // * (0.2 / 0.15 - 1) = 0.05.
    if (const float distance = apart.Magnitude(); distance > 0) return Scale(apart, side) * (reach / distance - 1);
    return gap.x > gap.y ? Vector2(side.x * (reach - gap.x), 0) : Vector2(0, side.y * (reach - gap.y));
}

} // namespace Engine
