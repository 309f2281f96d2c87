#include "engine/widgets/ScrollAxis.h"

#include "engine/math/Math.h"

#include <algorithm>

namespace Engine {
namespace {

// Each is the rate of an exponential decay, per second.
constexpr float Friction = 2.2f;
constexpr float SpringRate = 13;
constexpr float GlideRate = 18;

// Just beyond an end, the content follows this share of the finger's way; further out, ever less.
constexpr float Give = 0.55f;

// Keeps the bounce of the hardest fling within a quarter of the viewport. In viewports a second.
constexpr float FastestBounce = 8;

constexpr float RestingSpeed = 8;
constexpr float RestingDistance = 0.25f;

float WithinEnds(float position, const ScrollAxis::Track& track) {
    return track.movement == ScrollMovement::Unrestricted ? position : Math::Clamp(position, 0, track.length);
}

float StretchFor(float pull, float limit) {
    return pull * Give * limit / (std::abs(pull) * Give + limit);
}

float PullFor(float stretch, float limit) {
    return stretch * limit / (Give * std::max(limit - std::abs(stretch), 0.01f * limit));
}

} // namespace

float ScrollAxis::Overshoot(const Track& track) const {
    return position_ - WithinEnds(position_, track);
}

void ScrollAxis::Pull(float distance, const Track& track) {
    if (track.movement != ScrollMovement::Elastic || track.viewport <= 0) {
        position_ = WithinEnds(position_ + distance, track);
        return;
    }
    const float finger = WithinEnds(position_, track) + PullFor(Overshoot(track), track.viewport) + distance;
    const float end = WithinEnds(finger, track);
    position_ = end + StretchFor(finger - end, track.viewport);
}

// Stretched content moves more slowly than the finger, and a throw further out would only delay its return.
void ScrollAxis::Fling(float velocity, const Track& track) {
    velocity_ = Overshoot(track) * velocity > 0 ? 0 : velocity;
}

void ScrollAxis::Glide(float distance) {
    velocity_ = 0;
    glide_ = glide_ * distance > 0 ? glide_ + distance : distance;
}

void ScrollAxis::Advance(float seconds, const Track& track) {
    if (Overshoot(track) == 0) {
        AdvanceGlide(seconds, track);
        seconds = Coast(seconds, track);
        if (seconds == 0) return;
    }
    if (track.movement == ScrollMovement::Elastic) return SpringBack(seconds, track);
    position_ = WithinEnds(position_, track);
    Stop();
}

void ScrollAxis::AdvanceGlide(float seconds, const Track& track) {
    const float target = WithinEnds(position_ + glide_, track);
    glide_ = (target - position_) * std::exp(-GlideRate * seconds);
    if (std::abs(glide_) < RestingDistance) glide_ = 0;
    position_ = target - glide_;
}

float ScrollAxis::Coast(float seconds, const Track& track) {
    if (std::abs(velocity_) < RestingSpeed) velocity_ = 0;
    const float start = position_;
    const float unhindered = start + velocity_ * (1 - std::exp(-Friction * seconds)) / Friction;
    position_ = WithinEnds(unhindered, track);
    if (position_ == unhindered) {
        velocity_ *= std::exp(-Friction * seconds);
        return 0;
    }
    const float arrivalSpeed = velocity_ - Friction * (position_ - start);
    const float secondsToArrive = std::log(velocity_ / arrivalSpeed) / Friction;
    velocity_ = Math::Clamp(arrivalSpeed, -FastestBounce * track.viewport, FastestBounce * track.viewport);
    return std::max(seconds - secondsToArrive, 0.0f);
}

// Critically damped: one swing out, and back without a second.
void ScrollAxis::SpringBack(float seconds, const Track& track) {
    const float before = Overshoot(track);
    const float end = WithinEnds(position_, track);
    const float decay = std::exp(-SpringRate * seconds);
    const float drift = (velocity_ + SpringRate * before) * seconds;
    const float after = (before + drift) * decay;
    velocity_ = (velocity_ - SpringRate * drift) * decay;
    position_ = end + after;
    if (std::abs(after) > RestingDistance || std::abs(velocity_) > RestingSpeed) return;
    position_ = end;
    velocity_ = 0;
}

} // namespace Engine
