/*
 * Plays vibrations on the first game controller. A pattern holds milliseconds, in turn a pause and
 * a buzz; Advance walks through it with the time that has passed, and Buzz gives the motor each
 * length, after which it stops by itself.
 */
#include "engine/app/Rumble.h"

#include <SDL.h>

#include <algorithm>

namespace Engine {
namespace {

// It stays open until the subsystem quits: closing it would stop its motor.
SDL_Joystick* FirstController() {
    if (SDL_NumJoysticks() < 1) return nullptr;
    SDL_Joystick* opened = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(0));
    return opened ? opened : SDL_JoystickOpen(0);
}

} // namespace

Rumble::~Rumble() {
    if (looksForControllers_) SDL_QuitSubSystem(SDL_INIT_JOYSTICK);
}

void Rumble::Play(const Vibration& vibration) {
    // Silences the vibration that is being replaced.
    if (looksForControllers_) Buzz(0);
    vibration_ = vibration;
    step_ = 0;
    millisecondsToNextStep_ = 0;
    Advance(0);
}

void Rumble::Advance(double seconds) {
    const std::vector<std::int64_t>& pattern = vibration_.pattern;
    // With repeatTimes 1, two entries make 4 steps. An empty pattern makes none, so the loop never
    // divides by its size.
    const std::size_t steps = pattern.size() * (std::size_t(std::max(vibration_.repeatTimes, 0)) + 1);
    for (millisecondsToNextStep_ -= seconds * 1000; millisecondsToNextStep_ <= 0 && step_ < steps; ++step_) {
        const std::size_t place = step_ % pattern.size();
        if (place % 2 == 1) Buzz(pattern[place]);
        // Adds to the remainder, so time by which a frame overshot shortens the next step.
        millisecondsToNextStep_ += double(pattern[place]);
    }
}

void Rumble::Buzz(std::int64_t milliseconds) {
    if (!looksForControllers_) looksForControllers_ = SDL_InitSubSystem(SDL_INIT_JOYSTICK) == 0;
    SDL_Joystick* controller = FirstController();
    if (!controller) return;
    const Uint16 strength = milliseconds > 0 ? SDL_MAX_UINT16 : 0;
    SDL_JoystickRumble(controller, strength, strength, Uint32(std::max<std::int64_t>(milliseconds, 0)));
}

} // namespace Engine
