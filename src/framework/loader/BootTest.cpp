/*
 * Starts the whole game and checks start-up from the outside: how soon it is up, what covers the
 * first screen, which finalizer wins, what a failed item shows, and how a window opens over the
 * loading screen. Tests that need other content define it between constructing the game and
 * starting it, so that the loader finds it in place. A loadable that throws supplies the failure,
 * and a condition on a saved counter tells the first start from later ones.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/events/EventSystem.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/core/services/IGameLoader.h"
#include "framework/data/logic/ICondition.h"
#include "framework/liveops/quests/QuestTranslators.h"
#include "framework/loader/LoaderDisplayHider.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

class Flood : public Object, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<Flood>& type) { type.Implements<ILoadable>(); }

    // Throws right in the call instead of through a task. The load item awaits its content inside
    // a try block, so either way the message ends up in the item's error.
    Task<> Load(Action<float>) override { throw IOException("Under water."); }
};
REGISTER_TYPE(Flood);

class NoIntroYet : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<NoIntroYet>& type) { type.Implements<ICondition>(); }

    // Holds until an intro has been counted. The value is read at each call, so a count restored
    // from the save is seen.
    bool Evaluate() const override { return Assets::Load<PersistentIntVariable>("test/intros")->GetValue() == 0; }
};
REGISTER_TYPE(NoIntroYet);

class Welcome : public WindowController<> {};
REGISTER_TYPE(Welcome);

TEST(Boot, TheGameIsUpWithinAFewFrames) {
    // Each answer from outside takes a frame: opening the back-end, the platform's code, the sign-in, the cloud save,
    // the first name.
    constexpr int CallsInARow = 5;
    BootedGame game(BootedGame::Until::FirstFrame);
    // AGame::IsLoaded() alone comes too early, because the loader may still have the boot scene to
    // unload. Its service goes last, so both together mean that Finalize has run through.
    ASSERT_TRUE(game.RunUntil([] { return AGame::IsLoaded() && !AGame::IsServiceRegistered<IGameLoader>(); }));
    // The quest service starts one category a frame.
    const size_t categories =
        Assets::Load<QuestCategoryDefinitionsTranslator>("global/quest-categories")->Definitions().size();
    // A fixed 0.25 seconds, plus a frame for each call and each category: 3 categories would allow
    // 8 frames on top.
    EXPECT_LE(Time::Now(), 0.25 + double(CallsInARow + categories) * BootedGame::FrameTime);
    EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "main");
}

TEST(Boot, TheLoadingScreenShieldsTheFirstScreenForAsLongAsItCoversIt) {
    BootedGame game(BootedGame::Until::FirstFrame);
    const Ref<SceneObject> play = game.WaitFor("Menu/Play");
    ASSERT_TRUE(game.Find("LoadingScreen"));
    // The condition doubles as a check in each frame: while the loading screen exists, the first
    // hit at the Play button must belong to it. The run ends once the screen is gone.
    EXPECT_TRUE(game.RunUntil([&] {
        const Ref<SceneObject> cover = game.Find("LoadingScreen");
        if (!cover) return true;
        std::vector<Ref<SceneObject>> hits;
        EventSystem::RaycastAll(ScreenPointOf(*play), hits);
        // at(0) throws if nothing is hit, so a gap in the cover fails the test as well.
        EXPECT_TRUE(hits.at(0)->GetTransform().IsChildOf(cover->GetTransform())) << hits.at(0)->Path();
        return false;
    }));
}

// The game's own setup with another finalizer, which counts its intros in a saved variable.
void DefineIntroOnFirstStart() {
    Assets::Define("test/intros", R"({"$type": "PersistentIntVariable", "SaveID": "intros", "AutoSave": true,
        "DataContainerDefinition": "saves/game"})");
    Assets::Define("test/scene", R"({"objects": [{"components": [{"$type": "BaseScreenController"}]}]})");
    Assets::Define("test/intro",
                   R"({"$type": "AddressableScreenDefinition", "ID": "intro", "SceneAsset": "test/scene"})");
    Assets::Define("test/notice", R"({"rect": {}, "components": [{"$type": "Welcome"}]})");
    Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "w", "TembrelReference": "test/notice"})");
    // The records are tried in order. The empty one brings no finalizer, the second applies only
    // while the intro count is 0, and the last has no condition and takes the rest. Within its
    // sequence, the null and the finalizer without a screen must be passed over, and the window
    // finalizer must win, so that the closing entry for the intro isn't reached.
    Assets::Define("loading/setup", R"({"$type": "LoadSetupDefinition",
        "Groups": ["loading/data", "loading/framework", "loading/game"],
        "Finalizer": {"$type": "ConditionalMultiLoadFinalizer", "ConditionalRecords": [
            {},
            {"Condition": {"$type": "NoIntroYet"}, "Finalizer":
                {"$type": "IntroLoadFinalizer", "IntroScreen": "test/intro", "IntroPlayerIntVariable": "test/intros"}},
            {"Finalizer": {"$type": "SequentialLoadFinalizer", "Finalizers": [
                null, {"$type": "ScreenLoadFinalizer"},
                {"$type": "WindowOnScreenLoadFinalizer", "Screen": "screens/main", "Window": "test/window"},
                {"$type": "ScreenLoadFinalizer", "Screen": "test/intro"}]}}]}})");
}

TEST(Boot, TheFirstFinalizerThatSucceedsShowsTheFirstScreenAndSavesOutliveRebootAndQuit) {
    // The first round shows the intro and reboots; the second builds a new game on what the first
    // one saved, as after a quit. In both, the saved count has to keep the intro from coming back.
    for (const bool isFirstSession : {true, false}) {
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        DefineIntroOnFirstStart();
        game.Start();
        game.FinishLoading();
        if (isFirstSession) {
            EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "intro");
            game.Reboot();
        }
        game.RunFrames(3);
        EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "main");
        EXPECT_TRUE(AGame::Service<WindowManager>()->GetTopWindow());
    }
}

TEST(Boot, TheLoadingScreenSaysWhichItemFailed) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // The asset gives no ID, so NameAfterFile makes it "cellar", the name that the error has to
    // show.
    Assets::Define("loading/game/cellar", R"({"$type": "SerializedLoadItemDefinition", "Target": {"$type": "Flood"}})");
    game.Start();
    EXPECT_EQ(game.TextOf("Failure/Reason"), "Load item 'cellar' failed: Under water.");
    // Two digits without a leading zero, so 10 to 99: other items have counted, and a failed load
    // must not show 100%.
    EXPECT_THAT(game.TextOf("Percentage"), testing::MatchesRegex("[1-9][0-9]%"));
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("'cellar'")));
    EXPECT_FALSE(AGame::IsLoaded());

    const auto panel = game.ComponentOf<CanvasGroup>("LoadingScreen/Panel");
    // Hiding comes first, so that the second pass has to bring the panel back from 0. The half
    // second lets the alpha settle before it is compared.
    for (const bool isVisible : {false, true}) {
        AGame::Service<LoaderDisplayHider>()->SetVisible(isVisible, false);
        game.RunSeconds(0.5);
        EXPECT_EQ(panel->Alpha(), isVisible ? 1 : 0);
    }
}

TEST(Boot, AWindowThatOpensDuringLoadingIsDrawnOverTheLoadingScreenAndTakesTaps) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // The failing item halts start-up, so the loading screen and its camera stay for as long as
    // the test needs them.
    Assets::Define("loading/game/cellar", R"({"$type": "SerializedLoadItemDefinition", "Target": {"$type": "Flood"}})");
    game.Start();
    game.WaitFor("Failure");
    game.TakeErrors();
    const Ref<WindowManager> windows = AGame::Service<WindowManager>();
    const Ref<Camera> front = Camera::All().back();
    EXPECT_EQ(front, game.ComponentOf<Camera>("LoadingCamera"));

    windows->OpenErrorWindow(std::string("No connection."));
    game.RunSeconds(0.5);
    // The window camera has to be stacked on the loading camera while the window is open, and has
    // to leave the stack once Ok closes it.
    EXPECT_THAT(front->Stack(), testing::ElementsAre(windows->MainCamera()));
    game.TapAndWait("Ok");
    EXPECT_FALSE(windows->GetTopWindow());
    EXPECT_TRUE(front->Stack().empty()) << "The first screen's canvases would show through.";
}

} // namespace
} // namespace Qorv
