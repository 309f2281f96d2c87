/*
 * Boots the whole game and checks where it ends up: on the main screen, after reboots, on an intro
 * or with a failed load item. The tests replace parts of the loading setup with assets of their
 * own, which has to happen before the game starts. Census lists services and scene objects so that
 * states before and after a reboot can be compared.
 */
#include "core/loader/LoaderDisplayHider.h"
#include "data/logic/ICondition.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "persistence/variables/PersistentVariables.h"
#include "testing/BootedGame.h"
#include "view/screens/ScreenManager.h"
#include "view/windows/WindowController.h"
#include "view/windows/WindowManager.h"

#include <gmock/gmock.h>

#include <set>

namespace Qorv {
namespace {

// The load item that goes wrong. Load is no coroutine, so it throws from the call itself, before
// there is a task to await.
class Flood : public Object, public virtual ILoadable {
public:
    static void Describe(TypeBuilder<Flood>& type) { type.Implements<ILoadable>(); }

    Task<> Load(Action<float>) override { throw IOException("Under water."); }
};
REGISTER_TYPE(Flood);

// Holds while the saved intro count is 0, which lets the intro finalizer run in the first session
// only until an intro has been counted.
class NoIntroYet : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<NoIntroYet>& type) { type.Implements<ICondition>(); }

    bool Evaluate() const override { return Assets::Load<PersistentIntVariable>("test/intros")->GetValue() == 0; }
};
REGISTER_TYPE(NoIntroYet);

// Adds nothing to its base: the test window only needs some controller to be opened with.
class Welcome : public WindowController<> {};
REGISTER_TYPE(Welcome);

// All that a boot has brought about: the services, and each object by scene and path.
std::multiset<std::string> Census() {
    // A multiset keeps equal names apart, so a service or object that a reboot has doubled changes
    // the census. A set would hide it.
    std::multiset<std::string> names;
    for (const auto& [key, service] : AGame::Services())
        names.insert(service ? service->TypeName() : "a destroyed service");
    // Inactive objects count too, or a hidden leftover would go unnoticed.
    for (const Ref<Transform>& transform : Scene::FindAllComponents<Transform>(Search::IncludeInactive))
        names.insert(transform->GetObject().GetScene()->Name() + transform->GetObject().Path());
    return names;
}

TEST(Boot, TheGameIsUpWithinAFewFramesAndARebootLosesAndDoublesNothing) {
    BootedGame game;
    EXPECT_LE(Time::Now(), 0.25);
    EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "main");
    game.RunSeconds(1);
    const std::multiset<std::string> atFirst = Census();

    // The second reboot starts from what the first one left behind, so leftovers that build up
    // show as well.
    for (int reboots = 0; reboots < 2; ++reboots) {
        const Ref<AGame> oldManager = AGame::Instance();
        game.Reboot();
        game.RunSeconds(1);
        // The reference is still held here, yet it must test false: the old manager has to be
        // destroyed, not just replaced.
        EXPECT_FALSE(oldManager);
        EXPECT_THAT(Census(), testing::ContainerEq(atFirst));
    }
}

TEST(Boot, ARebootInTheMiddleOfLoadingStartsAfresh) {
    // Stops after the first frame, while loading is still under way.
    BootedGame game(BootedGame::Until::FirstFrame);
    game.Reboot();
    EXPECT_FALSE(Scene::Find("boot"));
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
    // The empty record and the null in the sequence are there to be passed over. While no intro is
    // counted, the second record applies and shows the intro; later its condition fails and the
    // third record takes over. That one must not end on its last entry, which would show the intro
    // again, as the test expects the main screen with a window.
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
    // The first round sees the intro and reaches the main screen through a reboot. The second is a
    // new game on the saves of the first, so it must go to the main screen directly.
    for (const bool isFirstSession : {true, false}) {
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        // The constructor stops ahead of the boot scene, so these definitions are in place when
        // Start begins to load.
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
    Assets::Define("loading/game/cellar", R"({"$type": "SerializedLoadItemDefinition", "Target": {"$type": "Flood"}})");
    game.Start();
    EXPECT_EQ(game.TextOf("Failure/Reason"), "Load item 'cellar' failed: Under water.");
    // Two digits without a leading zero: loading got somewhere between 10% and 99% and stopped
    // there.
    EXPECT_THAT(game.TextOf("Percentage"), testing::MatchesRegex("[1-9][0-9]%"));
    // Exactly one error may be logged, and it must name the item.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("'cellar'")));
    EXPECT_FALSE(AGame::IsLoaded());

    const auto panel = game.ComponentOf<CanvasGroup>("LoadingScreen/Panel");
    // Hides first, so that showing has to bring the panel back from 0 to 1.
    for (const bool isVisible : {false, true}) {
        AGame::Service<LoaderDisplayHider>()->SetVisible(isVisible, false);
        game.RunSeconds(0.5);
        EXPECT_EQ(panel->Alpha(), isVisible ? 1 : 0);
    }
}

} // namespace
} // namespace Qorv
