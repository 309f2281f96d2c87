/*
 * Runs a counter and its display at a steady rate, and checks the average, the lowest rate, the
 * text and its sorting order.
 */
#include "framework/ui/cheats/FPSDisplay.h"
#include "engine/text/WorldText.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(FPSDisplay, ShowsTheAverageOfItsWindowTwiceASecond) {
    TestWorld world;
    const auto display = world.Build(R"({"components": [{"$type": "FPSCounter"}, {"$type": "WorldText"},
                                                        {"$type": "FPSDisplay", "MeshRenderer": "#"}]})");
    const auto counter = display->GetComponent<FPSCounter>();
    world.RunFrames(30);
    // At 60 frames a second, 30 filled places of 60 average 1800 / 60 = 30.
    EXPECT_NEAR(counter->AverageFPS(), 30, 1);
    EXPECT_EQ(counter->LowestFPS(), 0);
    world.RunFrames(70);
    // After 100 frames no initial zero is left in the window.
    EXPECT_NEAR(counter->LowestFPS(), 60, 1);
    EXPECT_EQ(display->GetComponent<WorldText>()->Content(), Format("fps: {0}", counter->AverageFPS()));
    EXPECT_EQ(display->GetComponent<WorldText>()->SortingOrder(), 1001);
}

} // namespace
} // namespace Qorv
