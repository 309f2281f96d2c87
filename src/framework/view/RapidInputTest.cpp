/*
 * Plays 2000 random steps of opening, closing, changing screens and tapping against a booted game,
 * then checks that it comes to rest. Closing with the back key must empty the list of windows, and
 * no callback, blur texture or pending screen may be left over. Finally a button is tapped to show
 * that input still gets through.
 */
#include "engine/input/Input.h"
#include "engine/math/Random.h"
#include "engine/widgets/Button.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// The list must not be empty, as an index is drawn from 0 up to but not including its size.
template <class T> T AnyOf(const std::vector<T>& items) {
    return items[Random::Range(0, int(items.size()))];
}

// Defines a scene and a screen that refers to it. Both screens of the test carry the "Opener"
// button, so the last check works on whichever is active.
Ref<ScreenDefinition> DefineScreen(const std::string& id, const std::string& preloadType) {
    Assets::Define(id + "-scene", R"({"objects": [{"components": [{"$type": "BaseScreenController"}], "children": [
        {"layer": "UI", "rect": {}, "components": [{"$type": "Canvas"}, {"$type": "MoveCanvasToWindowCamera"}],
         "children": [{"template": "ui/kit/button", "name": "Opener",
                       "components": [{"$type": "OpenWindowButton", "WindowDefinition": "windows/error"}]}]}]}]})");
    Assets::Define(id, R"({"$type": "AddressableScreenDefinition", "ID": ")" + id + R"(", "SceneAsset": ")" + id +
                           R"(-scene", "PreloadType": ")" + preloadType + "\"}");
    return Assets::Load<ScreenDefinition>(id);
}

// The pooling name serves both as the setting and as the ID of the new asset.
Ref<WindowDefinition> DefineKeptWindow(const std::string& base, const std::string& pooling) {
    Assets::Define(pooling, R"({"$base": ")" + base + R"(", "PreloadSetting": "LoadAndStore", "PoolingBehaviour": ")" +
                                pooling + "\"}");
    return Assets::Load<WindowDefinition>(pooling);
}

// An impatient player, and a game that opens and closes windows and changes screens at any moment.
class RapidInput : public testing::TestWithParam<float> {
protected:
    void TakeRandomStep() {
        const std::vector<Ref<WindowDetail>> open = windows->OpenedWindows();
        const Ref<WindowDetail> some = open.empty() ? nullptr : AnyOf(open);
        // Of the 20 values, 0 to 3 open a window, 0 with an open one as its parent; 4 to 9 close,
        // change screens or press back; 10 to 13 tap twice. From 14 on only frames pass.
        const int step = Random::Range(0, 20);
        // The limit of four holds for this step only; a window reopened from a callback isn't
        // counted against it.
        if (step < 4 && open.size() < 4) Open(step == 0 ? some : nullptr);
        if (step == 4 && some) windows->CloseWindow(some);
        if (step == 5 && some) windows->CloseWindowImmediately(some);
        if (step == 6) windows->CloseAllWindows();
        if (step == 7) screens->ChangeScreen(AnyOf(screenDefinitions));
        if (step == 8 || step == 9) PressBack();
        if (step >= 10 && step < 14) DoubleTapSomeButton();
        // Often no frame passes at all, so the next step hits the game in the middle of a
        // transition. Values from 17 on allow up to 23 frames, enough for some transitions to go
        // further.
        game.RunFrames(Random::Range(0, step < 17 ? 3 : 24));
    }

    void Open(const Ref<WindowDetail>& parent = nullptr) {
        // Counted up before the call and down in the callback, so the sum is 0 only if there were
        // as many callbacks as openings.
        ++awaitedCloses;
        windows->OpenWindow(AnyOf(windowDefinitions), parent, "Really?", [this](const Ref<WindowReturnData>&) {
            --awaitedCloses;
            // Opens a window while another is still reporting its close, in about one case in
            // five.
            if (reopens && Random::Value() < 0.2f) Open();
        });
    }

    void PressBack() {
        Input::FeedBackPress();
        // A frame between press and release lets the game see the key held down.
        game.RunFrames();
        Input::FeedBackRelease();
    }

    void DoubleTapSomeButton() {
        const std::vector<Ref<Button>> buttons = Scene::FindAllComponents<Button>();
        if (buttons.empty()) return;
        // Worked out once for both taps, so the second lands on the same spot even if the first
        // has moved or covered the button.
        const Vector2 point = ScreenPointOf(AnyOf(buttons)->GetObject());
        Tap(game, point);
        Tap(game, point);
    }

    // Must stay the first member: the services and assets below are set up in order of declaration
    // and need the booted game.
    BootedGame game;
    Ref<WindowManager> windows = AGame::Service<WindowManager>();
    Ref<ScreenManager> screens = AGame::Service<ScreenManager>();
    std::vector<Ref<ScreenDefinition>> screenDefinitions{DefineScreen("unloaded", "UnloadOnExit"),
                                                         DefineScreen("stored", "StoreOnFirstLoad")};
    std::vector<Ref<WindowDefinition>> windowDefinitions{Assets::Load<WindowDefinition>("windows/confirmation"),
                                                         DefineKeptWindow("windows/error", "Hide"),
                                                         DefineKeptWindow("windows/confirmation", "Deactivate")};
    int awaitedCloses = 0;
    bool reopens = true;
};

TEST_P(RapidInput, LeavesTheGameIdleAndUsable) {
    game.Finish(screens->ChangeScreenAsync(screenDefinitions[0]));
    // A fixed seed, set after the first screen is there, starts each run from the same random
    // sequence.
    Random::InitState(7);
    Time::Scale(GetParam());
    for (int step = 0; step < 2000; ++step)
        TakeRandomStep();

    // Whatever is left must give way to the back key alone.
    reopens = false;
    // Gives transitions under way time to end, so that the count taken next is steady.
    game.RunFrames(60);
    // The count is taken once, so each window gets exactly one press. One that ignores it makes
    // the assertion below fail rather than the loop run on.
    for (std::size_t left = windows->OpenedWindows().size(); left > 0; --left) {
        PressBack();
        game.RunFrames(20);
    }
    ASSERT_TRUE(windows->OpenedWindows().empty());
    EXPECT_EQ(awaitedCloses, 0);
    EXPECT_FALSE(windows->ViewOccluded());
    EXPECT_FALSE(screens->NextScreenDefinition());
    EXPECT_TRUE(screens->ActiveSceneController()->HasFocus());
    EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0);
    // Inactive objects are included, since a pooled window may be switched off.
    for (const auto& window : windows->MainUI()->GetComponentsInChildren<BaseWindowController>(Search::IncludeInactive))
        EXPECT_EQ(window->State(), WindowState::Pooled) << window->Name();

    game.Tap("Opener");
    game.RunFrames(30);
    // An assertion, because the next line uses the top window and must not run without one.
    ASSERT_EQ(windows->OpenedWindows().size(), 1) << "something covers the screen";
    Tap(game, *windows->GetTopWindow()->RootRectTransform()->Find("SafeArea/Frame/Body/Ok"));
    game.RunFrames(20);
    EXPECT_TRUE(windows->OpenedWindows().empty());
}

// At scale 0 game time stands still, so windows and screens must get through their transitions
// without it.
INSTANTIATE_TEST_SUITE_P(AtTimeScale, RapidInput, testing::Values(0.0f, 1.0f));

} // namespace
} // namespace Qorv
