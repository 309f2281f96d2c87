#pragma once
// Tells how fast a finger moves, from its last tenth of a second. One frame alone is too noisy, and a finger that
// rested before it lifted must not throw anything.

#include "engine/math/Vector.h"

#include <array>

namespace Engine {

class VelocityTracker {
public:
    // Once a frame, also when the finger stood still.
    void Add(Vector2 distance, float seconds);
    Vector2 Velocity() const;

private:
    struct Move {
        Vector2 distance;
        float seconds = 0;
    };

    std::array<Move, 16> moves_; // The latest first.
};

} // namespace Engine
