/*
 * Checks the quit sequence from a component's side: pause comes before quit, a throwing listener
 * stops neither, and preferences set while quitting are kept.
 */
#include "engine/app/Application.h"

#include "engine/device/Preferences.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

class Saver : public Component {
public:
    std::vector<std::string> heard;

private:
    void OnAppPause(bool isPaused) override { heard.push_back(isPaused ? "pause" : "resume"); }
    void OnAppQuit() override {
        heard.push_back(Application::IsPlaying() ? "quit" : "quit too late");
        Preferences::SetInt("Quit", 1);
    }
};

void FailToQuit() {
    throw InvalidOperationException("Not now");
}

TEST(Application, QuittingPausesFirstAndSavesWhateverAListenerThrows) {
    TestWorld world;
    const Ref<Saver> saver = world.Add<Saver>();
    // The application is not paused yet, so this must be dropped: no "resume" may appear in the
    // list.
    Application::NotifyPause(false);

    Application::OnQuit().Add(&FailToQuit);
    Application::NotifyQuit();
    // The repeat must add no second "quit" and no second error.
    Application::NotifyQuit();
    // Listeners outlive a Reset, so this one would fail later tests.
    Application::OnQuit().Remove(&FailToQuit);

    EXPECT_THAT(saver->heard, testing::ElementsAre("pause", "quit"));
    EXPECT_FALSE(Application::IsPlaying());
    EXPECT_EQ(world.TakeErrors().size(), 1u);
    // The value was set after the save on pausing, so only the final save can bring it back.
    Preferences::Unload();
    EXPECT_EQ(Preferences::GetInt("Quit"), 1);
}

} // namespace
} // namespace Engine
