/*
 * Tests the reading of whole command lines, and follows a script from its text to the touches that
 * the game sees. No Player is needed: the test itself calls Act and Input::BeginFrame for each
 * frame.
 */
#include "engine/app/Options.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Strings.h"
#include "engine/input/Input.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// Splits at spaces, so no value in these tests can contain one.
Options Read(std::string_view commandLine) {
    return Options::Parse(Strings::Split(commandLine, " "));
}

TEST(Options, AScriptActsInItsFramesAtPointsCountedFromTheTop) {
    const Options options = Read("--headless --drag 2-4:100,80:200,80 --screenshot 5:a:b.png --screenshot end.png");
    std::vector<std::pair<TouchPhase, Vector2>> seen;
    for (int frame = 1; frame <= options.LastFrame(); ++frame) {
        options.script.Act(frame);
        Input::BeginFrame();
        for (const Touch& touch : Input::Touches())
            seen.emplace_back(touch.phase, touch.position);
    }

    using testing::Pair;
    // The screen is 1280 high, so 80 from the top is 1280 - 80 = 1200 from the bottom. Frame 3
    // lies halfway between 2 and 4, at 150.
    EXPECT_THAT(seen, testing::ElementsAre(Pair(TouchPhase::Began, Vector2(100, 1200)),
                                           Pair(TouchPhase::Moved, Vector2(150, 1200)),
                                           Pair(TouchPhase::Ended, Vector2(200, 1200))));
    // The drag ends in frame 4, but the screenshot of frame 5 comes later.
    EXPECT_EQ(options.LastFrame(), 5);
    EXPECT_THAT(options.script.ScreenshotsOf(5), testing::ElementsAre("a:b.png"));
    EXPECT_EQ(options.finalScreenshot, "end.png");
}

TEST(Options, MistakesAreRefused) {
    // The last line reads well option by option and fails only in the check after the loop.
    for (const char* commandLine :
         {"--frames", "--frames 0", "--scene", "--size 720", "--size 0x10", "--tap 5:10", "--drag 5-5:0,0:1,1",
          "--fast", "--do 5:fly", "--do 5:toast", "--do 5:rotate:twice", "--headless --screenshot never.png"})
        EXPECT_THROW(Read(commandLine), ArgumentException) << commandLine;
}

} // namespace
} // namespace Engine
