/*
 * Plays whole headless runs of a small scene whose one component writes down what it is told and
 * when. The tests then compare this diary and the saved picture with what the command line asked
 * for.
 */
#include "engine/app/Player.h"

#include "engine/app/Application.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// Global, because the component and its Player are gone by the time the test reads it.
std::vector<std::string> diary;

class Diarist : public Component {
    // Assigns instead of appending, so each run begins a new diary.
    void OnCreate() override { diary = {Format("safe height {0}", Screen::SafeArea().height)}; }
    void OnAppFocus(bool hasFocus) override { Note(hasFocus ? "focus" : "blur"); }
    void OnAppPause(bool isPaused) override { Note("pause"); }
    void OnAppQuit() override { Note("quit"); }
    void OnDestroy() override { diary.push_back("destroyed"); }
    void OnFrame() override {
        if (Input::BackReleased()) Application::Quit();
    }

    static void Note(std::string_view what) { diary.push_back(Format("{0} in {1}", what, Time::FrameCount())); }
};
REGISTER_TYPE(Diarist);

void Play(std::vector<std::string> arguments) {
    Assets::Define("test/diary", R"({"objects": [{"name": "Diarist", "components": [{"$type": "Diarist"}]}]})");
    // Put in front, so that a --scene among the test's own arguments comes later and wins.
    arguments.insert(arguments.begin(), {"--headless", "--scene", "test/diary"});
    // The Player is a temporary and ends with this statement, which brings the "destroyed" entry.
    Player(Options::Parse(arguments)).Play();
}

TEST(Player, ARunGoesFromFocusToQuitAndTakesItsScreenshots) {
    const TestWorld world;
    const std::string picture = Folders::Data() / "second.png";
    // The back key pressed in frame 3 is released in frame 4, where the Diarist quits, long before
    // frame 100.
    Play({"--frames", "100", "--back", "3", "--size", "360x640", "--notch", "--screenshot", "2:" + picture});

    // A width of 360 gives density 1, so notch and home bar take 36 + 16 of the 640 pixels and
    // leave 588.
    EXPECT_THAT(diary, testing::ElementsAre("safe height 588", "focus in 0", "blur in 4", "pause in 4", "quit in 4",
                                            "destroyed"));
    EXPECT_THAT(Files::ReadBytes(picture), testing::StartsWith("\x89PNG"));
}

TEST(Player, AMissingSceneFailsTheStart) {
    TestWorld world;
    EXPECT_ANY_THROW(Play({"--frames", "1", "--scene", "test/missing"}));
}

} // namespace
} // namespace Engine
