/*
 * Adds up wishes along a line, merges them across it, and divides the available room by them.
 */
#include "engine/layout/LayoutSize.h"

#include <algorithm>

namespace Engine {

LayoutSize LayoutSize::FollowedBy(const LayoutSize& next) const {
    const float weights = std::max(flexible, 0.0f) + std::max(next.flexible, 0.0f);
    return {min + next.min, preferred + next.preferred, weights > 0 ? weights : Unsaid};
}

LayoutSize LayoutSize::Beside(const LayoutSize& other) const {
    const float weight = std::max(flexible, other.flexible);
    return {std::max(min, other.min), std::max(preferred, other.preferred), weight > 0 ? weight : Unsaid};
}

LayoutSize LayoutSize::Padded(float padding) const {
    return {min + padding, preferred + padding, flexible};
}

// The minimum wins even over the room. Only a flexible of exactly 0 stops at the preferred size;
// unsaid fills the room.
float LayoutSize::Within(float room) const {
    return std::max(min, flexible == 0 ? std::min(room, preferred) : room);
}

// With a minimum of 100, a preferred total of 300 and room for 200, each member goes halfway from
// its minimum to its preferred size. That branch never divides by zero, as it needs min < room <
// preferred.
LineShare::LineShare(const LayoutSize& total, float room) {
    if (room <= total.min) {
        towardsPreferred_ = 0;
        leftOver_ = room - total.min;
    } else if (room < total.preferred) {
        towardsPreferred_ = (room - total.min) / (total.preferred - total.min);
    } else if (total.flexible > 0) {
        perFlexible_ = (room - total.preferred) / total.flexible;
    } else {
        leftOver_ = room - total.preferred;
    }
}

float LineShare::Of(const LayoutSize& member) const {
    return member.min + (member.preferred - member.min) * towardsPreferred_ +
           std::max(member.flexible, 0.0f) * perFlexible_;
}

} // namespace Engine
