#pragma once
// A piece of the plane: an upright box with rounded corners. A circle is all corner and a box has none, so that one
// formula serves every pair of shapes.

#include "engine/math/Vector.h"

namespace Engine {

struct Area {
    Vector2 center;
    Vector2 halfSize; // Without the rounding.
    float radius = 0;

    static constexpr Area Circle(Vector2 center, float radius) { return {center, {}, radius}; }
    static constexpr Area Box(Vector2 center, Vector2 size) { return {center, size / 2, 0}; }

    float Left() const { return center.x - halfSize.x - radius; }
    float Right() const { return center.x + halfSize.x + radius; }

    bool Touches(const Area& other) const {
        const float reach = radius + other.radius;
        return Max(GapTo(other), Vector2::Zero()).SqrMagnitude() <= reach * reach;
    }

    // The shortest move that takes this area out of one that it touches.
    Vector2 WayOutOf(const Area& other) const;

private:
    // Between the two boxes without their rounding, negative on an axis where they overlap.
    Vector2 GapTo(const Area& other) const {
        return Vector2(std::abs(center.x - other.center.x), std::abs(center.y - other.center.y)) - halfSize -
               other.halfSize;
    }
};

} // namespace Engine
