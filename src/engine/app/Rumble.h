#pragma once
// A desktop's only motor: plays the Device's vibrations on the first game controller, if one is plugged in. It starts
// looking for one at the first buzz, so that the game's start doesn't wait for that.

#include "engine/device/Device.h"

namespace Engine {

class Rumble {
public:
    Rumble() = default;
    Rumble(const Rumble&) = delete;
    ~Rumble();

    // Replaces the vibration that is playing.
    void Play(const Vibration& vibration);
    void Advance(double seconds);

private:
    void Buzz(std::int64_t milliseconds);

    Vibration vibration_;
    std::size_t step_ = 0; // Counted through all repeats.
    double millisecondsToNextStep_ = 0;
    bool looksForControllers_ = false;
};

} // namespace Engine
