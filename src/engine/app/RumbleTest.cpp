/*
 * Checks the timing of a pattern and its cancelling on a virtual controller, whose callback
 * records in motorRuns whether the motor was told to run.
 */
#include "engine/app/Rumble.h"

#include "engine/base/Finally.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

bool motorRuns = false;

void PlugInController() {
    SDL_VirtualJoystickDesc controller{.version = SDL_VIRTUAL_JOYSTICK_DESC_VERSION};
    controller.Rumble = [](void*, Uint16 strength, Uint16) {
        motorRuns = strength > 0;
        return 0;
    };
    SDL_JoystickAttachVirtualEx(&controller);
}

TEST(Rumble, FollowsAPatternToItsEndOrUntilItIsCancelled) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_JOYSTICK), 0);
    const Finally quit(SDL_Quit);
    if (SDL_NumJoysticks() > 0) GTEST_SKIP() << "A real controller would come first.";

    Rumble rumble;
    // Buzzes before any controller is there, so the later calls also show that one plugged in
    // afterwards is found.
    rumble.Play({.pattern = {0, 10}});
    PlugInController();

    rumble.Play({.pattern = {250, 500}, .repeatTimes = 1});
    std::string starts;
    for (int quarter = 0; quarter < 10; ++quarter, rumble.Advance(0.25)) {
        starts += motorRuns ? '!' : '.';
        // The library would stop it by the wall clock.
        SDL_JoystickRumble(SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(0)), 0, 0, 0);
    }
    // Pauses of 250 ms and buzzes of 500 ms put the starts at 250 and 1000 ms, which are quarters
    // 1 and 4.
    EXPECT_EQ(starts, ".!..!.....");

    rumble.Play({.pattern = {0, 500}, .repeatTimes = 5});
    EXPECT_TRUE(motorRuns);
    // An empty pattern stops the motor and drops the repeats that were left.
    rumble.Play({});
    rumble.Advance(1);
    EXPECT_FALSE(motorRuns);
}

} // namespace
} // namespace Engine
