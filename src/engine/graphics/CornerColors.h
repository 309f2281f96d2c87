#pragma once
// A colour for each corner of a rectangle, and all those between them.

#include "engine/math/Color.h"
#include "engine/math/Vector.h"

namespace Engine {

struct CornerColors {
    Color topLeft = Color::White(), topRight = Color::White();
    Color bottomLeft = Color::White(), bottomRight = Color::White();

    // From (0, 0) at the lower left to (1, 1) at the upper right.
    Color At(Vector2 place) const {
        return Lerp(Lerp(bottomLeft, bottomRight, place.x), Lerp(topLeft, topRight, place.x), place.y);
    }

    bool operator==(const CornerColors&) const = default;
};

} // namespace Engine
