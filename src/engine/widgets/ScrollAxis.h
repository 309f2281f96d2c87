#pragma once
// How scrolled content moves along one axis: it follows a finger, coasts when let go, and gives like rubber beyond its
// ends. All motion is solved exactly, so it feels the same at any frame rate.

namespace Engine {

enum class ScrollMovement { Unrestricted, Elastic, Clamped };

class ScrollAxis {
public:
    struct Track {
        float length = 0;   // At rest the position lies between 0 and this.
        float viewport = 0; // Content is never pulled further than this beyond an end.
        ScrollMovement movement = ScrollMovement::Elastic;
    };

    float Position() const { return position_; }
    void Position(float position) { position_ = position; }
    float Velocity() const { return velocity_; }
    float Overshoot(const Track& track) const;

    void Stop() { velocity_ = glide_ = 0; }
    void Pull(float distance, const Track& track);
    void Fling(float velocity, const Track& track);
    // Covers the distance quickly but smoothly, and ends at an end: a notch of the wheel.
    void Glide(float distance);

    void Advance(float seconds, const Track& track);

private:
    void AdvanceGlide(float seconds, const Track& track);
    // Returns the time that is left when it runs into an end.
    float Coast(float seconds, const Track& track);
    void SpringBack(float seconds, const Track& track);

    float position_ = 0;
    float velocity_ = 0;
    float glide_ = 0;
};

} // namespace Engine
