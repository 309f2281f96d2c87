#include "engine/events/VelocityTracker.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr float Memory = 0.1f;

} // namespace

void VelocityTracker::Add(Vector2 distance, float seconds) {
    std::shift_right(moves_.begin(), moves_.end(), 1);
    moves_.front() = {distance, seconds};
}

// Later moves count more, because a flick is fastest at its end.
Vector2 VelocityTracker::Velocity() const {
    Move sum;
    float age = 0;
    for (const Move& move : moves_) {
        const float weight = std::max(1 - age / Memory, 0.0f);
        sum.distance += move.distance * weight;
        sum.seconds += move.seconds * weight;
        age += move.seconds;
    }
    return sum.seconds > 0 ? sum.distance / sum.seconds : Vector2::Zero();
}

} // namespace Engine
