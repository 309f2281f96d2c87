/*
 * Tests changes of screen: the order of the calls, and what windows, failures, transitions and
 * reboots do in the middle of one. The fixture defines small scenes and screens as JSON assets,
 * loads the window manager before the screen manager, and then asks for the first screen. A probe
 * in these scenes writes what it is told into one shared string, throws at the step a test names,
 * and runs actions left for it. A test sets these variables, starts a change, runs frames, and
 * compares the string, the loaded screens and what remains of covers and textures.
 */
#include "engine/canvas/Image.h"
#include "engine/device/CrashReport.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "framework/view/screens/AdditionalSceneRootComponentGetter.h"
#include "framework/view/screens/RuntimeScreenDefinitions.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"
#include "testing/BootedGame.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

#include <random>

namespace Qorv {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// What the screens were told, as "a.opened b.focus …".
std::string heard;
// The entry at which a screen throws.
std::string faultyStep;
// What the next screen does once it is ready.
Action<> whenReady;
// What the next screen does that is hidden.
Action<> whenHidden;
// What the screen does about an event of the windows.
std::map<WindowEventType, Action<>> whenWindows;

// Stands in for a real screen. The hooks that call Note show up in the heard string; those that
// call Pass directly can be made to throw, but leave no entry for the expected strings to list.
class ProbeScreen : public BaseScreenController, public virtual IWindowManagerUpdateCallback {
    void Note(const std::string& what) {
        // The entry is written before Pass may throw, so a step that fails is still heard.
        heard += (heard.empty() ? "" : " ") + Name() + "." + what;
        Pass(what);
    }
    void Pass(const std::string& what) const {
        // The whole entry is compared, so "b.init" makes b fail and lets a through the same step.
        if (Name() + "." + what == faultyStep) throw InvalidOperationException("A faulty screen");
    }
    Task<> InitializeScreen() override {
        Note("init");
        // Stretches the set-up over some frames, so that a test can step in while a screen is
        // still loading.
        co_await Wait::Frames(2);
    }
    void PrepareScreen(std::span<const Any> params) override { Note(params.empty() ? "prepare" : ToText(params[0])); }
    void OnScreenOpened() override { Note("opened"); }
    void OnScreenReady() override {
        Note("ready");
        // The action is taken out before it runs. It may start another change or open a window,
        // and a later ready call must not run it again.
        if (whenReady) std::exchange(whenReady, {})();
    }
    void OnScreenClosing() override {
        BaseScreenController::OnScreenClosing();
        Note("closing");
    }
    void OnScreenWillDestroy() override { Note("doomed"); }
    void OnScreenFocusChange(bool hasFocus) override { Note(hasFocus ? "focus" : "blur"); }
    void OnScreenActiveChange(bool active) override { Pass(active ? "active" : "inactive"); }
    void OnScreenOccludedChange(bool occluded) override { Pass(occluded ? "covered" : "uncovered"); }
    void OnWindowManagerUpdate(WindowEventType eventType, const Ref<WindowDetail>&) override {
        // Taking the entry out of the map makes a reaction happen once. One that opens or closes
        // windows can cause the same event again, and would otherwise call itself.
        if (const auto reaction = whenWindows.extract(eventType)) reaction.mapped()();
    }
    void HandleBackKeyPress() override { Note("back"); }
    void HideScreen() override {
        if (whenHidden) std::exchange(whenHidden, {})();
    }
    void HandleGameEvent(std::string_view eventID, const Any&, bool&) override {
        if (eventID == "ping") Note("ping");
    }
};

// Closes on the back key, so an empty list of opened windows tells a test that the key went to the
// window.
class WindowOverScreen : public WindowController<> {
    void HandleBackKeyPress() override { CloseWindow(); }
};

// Registered so that the "$type" entries in the JSON below can name them.
REGISTER_TYPE(ProbeScreen);
REGISTER_TYPE(WindowOverScreen);

class Screens : public testing::Test {
protected:
    Screens() {
        // These variables outlive a test, so what the last one heard and its faulty step must not
        // reach the next.
        heard = faultyStep = "";
        Assets::Define("test/plate", R"({"rect": {}, "components": [{"$type": "WindowOverScreen"}]})");
        Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "w", "TembrelReference": "test/plate"})");
    }

    // A screen that can be swiped, with more root objects if wanted.
    static Ref<ScreenDefinition> Define(const std::string& id, const std::string& preloadType = "UnloadOnExit",
                                        const std::string& moreObjects = "") {
        // The first root object bears the ID as its name and holds the probe, a camera and a
        // canvas seen by that camera. moreObjects is pasted right behind it, so it has to begin
        // with a comma.
        Assets::Define("scenes/" + id, R"({"objects": [{"name": ")" + id + R"(",
            "components": [{"$type": "ProbeScreen"},
                           {"$type": "CameraSwipeTransitionController", "CameraCutout": "#./Eye", "RootCanvas": "#./UI"}],
            "children": [{"name": "Eye", "components": [{"$type": "CameraCutout"}]},
                         {"name": "UI", "rect": {}, "components": [{"$type": "Canvas", "camera": "#../Eye"}]}]})" +
                                           moreObjects + "]}");
        Assets::Define("test/screens/" + id, R"({"$type": "LegacyScreenDefinition", "ID": ")" + id +
                                                 R"(", "ScenePath": ")" + id + R"(", "PreloadType": ")" + preloadType +
                                                 "\"}");
        return Assets::Load<ScreenDefinition>("test/screens/" + id);
    }

    // The order counts: the definitions must be there before the services load, and the windows
    // before the screens.
    void LoadServices(const Action<bool>& earlyListener = {}) {
        Assets::Define("test/all", R"({"$type": "ScreenDefinitionsProvider", "Definitions": ["test/screens/*"]})");
        Assets::Define("test/none", R"({"$type": "WindowDefinitionsProvider"})");
        LoadGlobalData(game, {"test/all", "test/none"});
        windows = Instantiate(Assets::Load<WindowManager>("services/window-manager"));
        game.Finish(windows->Load({}));
        // Added before the screen manager loads, so this listener is in place ahead of whatever is
        // added during that load.
        if (earlyListener) windows->ViewOcclusionChangeSignal().AddListener(earlyListener);
        AGame::IsLoaded(true);
        game.Finish(screens->Load({}));
    }
    void Start(const std::string& transitionKeys = "") {
        LoadServices();
        // The keys are a bare piece of JSON that is pasted into the component, without braces of
        // their own. The manager of transitions is built before the first change is asked for.
        if (!transitionKeys.empty())
            game.Build(R"({"components": [{"$type": "TransitionManager", )" + transitionKeys + "}]}");
        Change(a);
    }
    void StartWithTransition(const std::string& transition) {
        // Two braces close the inner and the outer transition object; Start adds the rest.
        // Unscaled time keeps the animation going when a test sets the time scale to 0, where
        // scaled steps would add nothing to its progress.
        Start(R"("UseDefaultTransition": true, "DefaultTransition": {"Transition": {"UseUnscaledDeltaTime": true, )" +
              transition + "}}");
    }

    // Gives what the screens heard meanwhile.
    std::string Change(const Ref<IScreenDefinition>& screen, std::vector<Any> params = {}) {
        // What was heard earlier is dropped here, and the result is moved out at the end, so a
        // test can go on reading the string from empty.
        heard.clear();
        EXPECT_TRUE(game.Finish(screens->ChangeScreenAsync(screen, params)));
        game.RunFrames();
        return std::exchange(heard, "");
    }
    Ref<WindowDetail> OpenWindow() { return windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("test/window")); }
    void PressBack() {
        Input::FeedBackPress();
        Input::FeedBackRelease();
        game.RunFrames(5);
    }
    // A loaded screen that is not visible stands in brackets: "(ahead)" is kept in memory, "a" is
    // shown.
    static std::vector<std::string> LoadedScreens() {
        std::vector<std::string> names;
        for (const Ref<ProbeScreen>& screen : Scene::FindAllComponents<ProbeScreen>())
            names.push_back(screen->IsVisible() ? screen->Name() : "(" + screen->Name() + ")");
        return names;
    }
    // The covers of the transitions are children of this layer and are switched off after use, not
    // removed. So an enabled graphic means that a cover is still up, and null that none is.
    Ref<Graphic> Cover() const {
        for (const Ref<Graphic>& graphic : windows->BottomUI()->GetComponentsInChildren<Graphic>())
            if (graphic->Enabled()) return graphic;
        return nullptr;
    }

    // Members are set up in this order and destroyed in reverse. The game comes first because the
    // definitions and the screen manager below are made while it is running.
    TestGame game;
    Ref<ScreenDefinition> a = Define("a"), b = Define("b");
    // No test defines a scene called "nowhere", so a change to this screen gets under way and then
    // fails to load.
    Ref<IScreenDefinition> missing = New<LegacyRuntimeScreenDefinition>("x", "nowhere", ScreenPreloadType::Preload);
    Ref<ScreenManager> screens = game.Add<ScreenManager>();
    // Empty until LoadServices has run.
    Ref<WindowManager> windows;
};

TEST_F(Screens, AChangeTellsBothScreensAndTheListenersInOrder) {
    std::string firstChange;
    screens->OnScreenStartChangingSignal().AddOnce(
        [&](ScreenChangingData data) { firstChange = data.OldScreenID() + ">" + data.NewScreenID(); });
    Start();
    // There is no screen to leave at first, so the old ID is empty.
    EXPECT_EQ(firstChange, ">a");

    // Change empties the string before this is heard, so "WILL" needs no space in front; the later
    // listeners bring their own.
    screens->OnScreenWillChangeSignal().AddOnce([] { heard += "WILL"; });
    screens->OnNewScreenShownSignal().AddOnce([](auto) { heard += " SHOWN"; });
    screens->OnScreenStartChangingSignal().AddOnce(
        [](ScreenChangingData data) { heard += " " + data.OldScreenID() + ">" + data.NewScreenID(); });
    screens->OnOldScreenHiddenSignal().AddOnce([](auto) { heard += " HIDDEN"; });
    screens->OnScreenChangedSignal().AddOnce([](auto) { heard += " CHANGED"; });

    // The parameter "gift" is written in place of "prepare". The old screen loses the focus only
    // after the new one is set up, and the new one is opened after the old one is hidden.
    EXPECT_EQ(Change(b, {"gift"}),
              "WILL a.closing a.doomed b.init a.blur b.gift SHOWN a>b HIDDEN b.opened b.focus b.ready CHANGED");
    EXPECT_THAT(LoadedScreens(), ElementsAre("b"));
    EXPECT_EQ(Scene::Active()->Name(), "b");
    EXPECT_EQ(CrashReport::GetKey("Screen"), "b");
}

TEST_F(Screens, TheShownScreenIsReloadedAndOneWithItsIDIsPreparedAgain) {
    Start();
    const auto before = screens->ActiveSceneController();
    EXPECT_EQ(Change(a), "a.closing a.doomed a.init a.prepare a.opened a.focus a.ready");
    // The reference held from before the change has become empty, which shows that the controller
    // was replaced and not used again.
    EXPECT_FALSE(before);

    // The ID is that of the shown screen, but the scene is that of b. The ID decides, so b is not
    // loaded.
    Change(New<LegacyRuntimeScreenDefinition>("a", "b", ScreenPreloadType::UnloadOnExit));
    EXPECT_THAT(LoadedScreens(), ElementsAre("a"));

    for (const auto mode : {SceneReloadMode::UnloadFullyBeforeLoad, SceneReloadMode::LoadThenWaitForUnloadAsync}) {
        game.Finish(screens->ActiveScreen()->ReloadScene(mode));
        // A second probe would be a scene left over from the reload, and a different one would
        // mean that the manager still points to the old controller.
        EXPECT_THAT(Scene::FindAllComponents<ProbeScreen>(), ElementsAre(screens->ActiveSceneController()));
    }
}

TEST_F(Screens, AreKeptAsTheirDefinitionsSayUnlessTheDeviceSaysNo) {
    const auto ahead = Define("ahead", "Preload"), stored = Define("stored", "StoreOnFirstLoad");
    Start();
    // The preloaded screen is there, hidden, before it was ever asked for; the stored one has yet
    // to be loaded for the first time.
    EXPECT_THAT(LoadedScreens(), ElementsAre("(ahead)", "a"));
    Change(stored);
    Change(ahead);
    // Neither "ahead.doomed" nor "stored.init" appears: the one is kept when it is left, and the
    // other comes back without a new set-up.
    EXPECT_EQ(Change(stored), "ahead.closing ahead.blur stored.prepare stored.opened stored.focus stored.ready");
    EXPECT_THAT(LoadedScreens(), ElementsAre("(ahead)", "stored"));

    // From here on the stored screen goes when it is left, while the preloaded one that is already
    // in memory stays.
    ScreenManager::PreloadUserTurnedOn(false);
    Change(a);
    EXPECT_THAT(LoadedScreens(), ElementsAre("(ahead)", "a"));
}

TEST_F(Screens, APreloadThatFailsDoesNotHoldUpTheFirstScreen) {
    Define("ahead", "Preload");
    // The fault hits the screen that is loaded ahead, so the error has to be reported while the
    // first screen still opens.
    faultyStep = "ahead.init";
    Start();
    EXPECT_THAT(LoadedScreens(), ElementsAre("a"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("A faulty screen")));
}

TEST_F(Screens, WindowsTakeTheFocusAndTheBackKeyAndTheirEventsReachTheScreen) {
    Start();
    const auto window = OpenWindow();
    game.RunFrames(5);
    // The window holds the focus, so a has none to lose and b is opened without "focus" and
    // "ready". Both follow once the window has closed.
    EXPECT_EQ(Change(b), "a.closing a.doomed b.init b.prepare b.opened");
    window->GetWindowController()->SendGameEvent("ping");
    PressBack();
    PressBack();
    // The first press closes the window, which hands the focus to b; the second finds no window
    // and reaches the screen.
    EXPECT_EQ(heard, "b.ping b.focus b.ready b.back");
}

TEST_F(Screens, AWindowThatANewScreenOpensAtOnceGetsTheBackKey) {
    Start();
    Assets::Load<SceneObject>("test/plate"); // So that the window opens inside the call.
    whenReady = [this] { OpenWindow(); };
    // The window opens inside the ready call, so the screen loses the focus it has just been
    // given.
    EXPECT_THAT(Change(b), testing::EndsWith("b.ready b.blur"));
    PressBack();
    EXPECT_TRUE(windows->OpenedWindows().empty());
}

TEST_F(Screens, TheFocusFollowsWhatTheScreenDoesAboutItsWindows) {
    Start();
    Assets::Load<SceneObject>("test/plate");
    const auto screen = screens->ActiveSceneController();
    // The window is closed while its own opening is being announced. The focus must go by the
    // windows that are left, not by the event.
    whenWindows[WindowEventType::Opening] = [this] { windows->CloseAllWindowsImmediately(); };
    OpenWindow();
    EXPECT_TRUE(screen->HasFocus());

    OpenWindow();
    // Closing the last window opens another from inside the event. The reaction runs once, so
    // exactly one window remains and it keeps the focus.
    whenWindows[WindowEventType::AllClosed] = [this] { OpenWindow(); };
    windows->CloseAllWindowsImmediately();
    EXPECT_EQ(windows->OpenedWindows().size(), 1u);
    EXPECT_FALSE(screen->HasFocus());
}

TEST_F(Screens, AreCoveredOnlyWhileAWindowIsLeftToCoverThem) {
    // Closes the window while the signal about its covering is still being sent. The screen must
    // not end up marked as covered by a window that has gone.
    LoadServices([this](bool) { windows->CloseAllWindowsImmediately(); });
    Change(a);
    OpenWindow();
    game.RunFrames(5);
    EXPECT_FALSE(screens->ActiveSceneController()->IsOccluded());
}

TEST_F(Screens, AWindowThatOpensBeforeTheFirstScreenGetsTheBackKey) {
    LoadServices();
    // No screen has been asked for yet, so the key must find the window without one.
    OpenWindow();
    game.RunFrames(5);
    PressBack();
    EXPECT_TRUE(windows->OpenedWindows().empty());
}

TEST_F(Screens, AScreenComesBackIfItsOwnHidingClosesTheWindowOverIt) {
    Assets::Define("scenes/shy",
                   R"({"objects": [{"components": [{"$type": "ProbeScreen", "OcclusionMode": "Hide"}]}]})");
    Start();
    Change(New<LegacyRuntimeScreenDefinition>("shy", "shy", ScreenPreloadType::UnloadOnExit));
    // Hiding the covered screen closes the window that made it hide, so the screen has to be shown
    // again from within that step.
    whenHidden = [this] { windows->CloseAllWindowsImmediately(); };
    OpenWindow();
    game.RunFrames(5);
    // HideScreen empties the action, so this proves that the screen was really hidden in between;
    // otherwise the next check would mean nothing.
    EXPECT_FALSE(whenHidden);
    EXPECT_TRUE(screens->ActiveSceneController()->IsVisible());
}

TEST_F(Screens, BadRequestsAreRefused) {
    Start();
    // An empty scene path and a null definition are each turned down at once with one error, which
    // makes two.
    EXPECT_FALSE(screens->ChangeScreen(New<LegacyRuntimeScreenDefinition>("x", "", ScreenPreloadType::Preload)));
    EXPECT_FALSE(screens->ChangeScreen(nullptr));
    EXPECT_EQ(game.TakeErrors().size(), 2u);

    EXPECT_TRUE(screens->ChangeScreen(b));
    // The change to b is still under way, so a second request is refused and b is the screen that
    // stays.
    EXPECT_FALSE(screens->ChangeScreen(a));
    game.RunFrames(10);
    EXPECT_THAT(LoadedScreens(), ElementsAre("b"));
}

TEST_F(Screens, AFailureAnywhereLeavesOneScreenUncoveredAndTheManagerReady) {
    Start(R"("UseDefaultTransition": true, "DefaultTransition": {"Transition": {"$type": "ScreenshotFadeOut"}},
             "TransitionPresets": [{"FromScreen": "a", "ToScreen": "x", "Transition": {"$type": "FadeOutTransition"}}])");
    // Each case is a target, the step that throws and the screen expected to remain. Up to
    // "a.blur" the old screen stays; from "b.prepare" on the new one does. "hidden" is thrown by
    // the listener below. The missing screen has the ID x, so it gets the fade from the presets
    // and the others the screenshot.
    const std::tuple<Ref<IScreenDefinition>, const char*, const char*> cases[] = {
        {missing, "", "a"},    {b, "a.closing", "a"}, {b, "b.init", "a"},     {b, "a.blur", "a"},
        {b, "b.prepare", "b"}, {b, "hidden", "b"},    {b, "a.inactive", "b"}, {b, "b.opened", "b"}};
    screens->OnOldScreenHiddenSignal().AddListener([](auto) {
        if (faultyStep == "hidden") throw InvalidOperationException("A faulty listener");
    });
    for (const auto& [target, step, remaining] : cases) {
        faultyStep = step;
        screens->ChangeScreen(target);
        // Longer than the slower of the two fades, which takes 0.5 + 0.3 seconds by default.
        game.RunSeconds(1);
        EXPECT_FALSE(game.TakeErrors().empty()) << step;
        EXPECT_THAT(LoadedScreens(), ElementsAre(remaining)) << step;
        EXPECT_TRUE(screens->ActiveSceneController()->HasFocus()) << step;
        // Shows, with the count of textures below, that the transition was cleaned up although the
        // change broke off.
        EXPECT_FALSE(Cover()) << step;
        EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0) << step;
        faultyStep = "";
        // Goes back to a without a fault, so the next case starts from the same place.
        Change(a);
    }

    // Here the shown screen itself fails to load again, so what matters is that the next request
    // still brings it back.
    faultyStep = "a.init";
    Change(a);
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("Couldn't load screen [a]")));
    faultyStep = "";
    Change(a);
    EXPECT_THAT(LoadedScreens(), ElementsAre("a")) << "after a failed reload";
}

TEST_F(Screens, AReloadedOneIsShownAlsoIfItFailsToBeCovered) {
    Start();
    OpenWindow();
    game.RunFrames(5);
    // Set after the window has covered the first a, so that the fault meets the reloaded one.
    faultyStep = "a.covered";
    screens->ChangeScreen(a);
    game.RunFrames(10);
    EXPECT_FALSE(game.TakeErrors().empty());
    EXPECT_THAT(LoadedScreens(), ElementsAre("a"));
}

TEST_F(Screens, AFailedChangeIsNotAnnouncedThoughTheNextOneStartsAtItsEnd) {
    Start();
    OpenWindow();
    game.RunFrames(5);
    std::string announced;
    screens->OnScreenChangedSignal().AddListener([&](auto screen) { announced += screen->ID(); });
    // Starts the next change from inside a ready call. "b" alone must be announced: any further ID
    // would come from the change that failed.
    whenReady = [this] { screens->ChangeScreen(b); };
    screens->ChangeScreen(missing);
    windows->CloseAllWindowsImmediately();
    game.RunFrames(20);
    EXPECT_EQ(announced, "b");
    EXPECT_FALSE(game.TakeErrors().empty());
}

TEST_F(Screens, OneThatIsDisposedOfDuringItsSetUpJustGoes) {
    Start();
    const auto detail = b->GetNewScreenDetail();
    detail->TryStartLoading(true);
    // The set-up waits for two frames, so the screen is disposed of below while it is still
    // unfinished.
    game.RunFrames();
    EXPECT_FLOAT_EQ(detail->LoadProgress(), 0.7f);
    game.Finish(detail->DisposeScreen(screens, true));
    game.RunFrames(5);
    EXPECT_FALSE(detail->IsLoaded() || detail->IsLoading());
    EXPECT_THAT(LoadedScreens(), ElementsAre("a"));
}

TEST_F(Screens, AdditionalScenesBecomePartOfTheScreenOrFailWithIt) {
    // Gives a root object that loads further scenes; names is a list of JSON strings, with their
    // quotes.
    const auto loaderOf = [](const std::string& names) {
        return R"({"components": [{"$type": "AdditionalScenesLoader", "AdditionalScenes": [)" + names + "]}]}";
    };
    Assets::Define("scenes/inner", R"({"objects": [{"name": "Lens", "components": [{"$type": "Camera"}]}]})");
    Assets::Define("scenes/outer", R"({"objects": [)" + loaderOf(R"("inner")") + "]}");
    const auto whole = Define("whole", "Preload", "," + loaderOf(R"("outer")"));
    const auto broken = Define("broken", "UnloadOnExit", "," + loaderOf(R"("nowhere", "inner")"));
    Start();

    Ref<Camera> lens;
    // The scene can be found already because it is preloaded. The camera sits two levels down, in
    // a scene loaded by a scene that this one loads.
    AdditionalSceneRootComponentGetter::Create<Camera>(*Scene::Find("whole"), [&](Ref<Camera> found) { lens = found; });
    Change(whole);
    // The camera was defined in "inner" but now belongs to "whole", so the added scenes were
    // merged into it.
    EXPECT_EQ(lens->GetObject().GetScene()->Name(), "whole");

    Change(broken);
    // One of the two scenes exists, yet it must not stay behind when the screen fails with the
    // other.
    EXPECT_EQ(game.TakeErrors().size(), 2u);
    EXPECT_FALSE(Scene::Find("broken") || Scene::Find("inner") || Scene::Find("outer"));
}

TEST_F(Screens, AFadeIsOpaqueWhileTheScreensAreSwapped) {
    StartWithTransition(R"("$type": "FadeOutTransition", "HideDuration": 0.005)");
    float alpha = 0;
    // Taken at the moment of the swap. The hiding time is so short that a frame overshoots it: one
    // of 0.02 seconds gives 0.02 / 0.005 = 4, which Play cuts to 1. Uncut, the OutQuad ease would
    // give -8.
    screens->OnNewScreenShownSignal().AddOnce([&](auto) { alpha = Cover()->Alpha(); });
    Change(b);
    EXPECT_EQ(alpha, 1);
    EXPECT_FALSE(Cover());
}

TEST_F(Screens, ASwipeSharesTheViewBetweenBothCameras) {
    StartWithTransition(R"("$type": "SwipeTransition", "Direction": "Left")");
    // Fetched before the change, as the active controller is that of the new screen by the time of
    // the swipe.
    const auto leaving = screens->ActiveSceneController()->GetComponentInChildren<Camera>();
    screens->ChangeScreen(b);
    // Stops in the middle of the swipe, which Change would run to its end.
    ASSERT_TRUE(game.RunUntil([&] { return leaving->ViewportRect().width < 0.75f; }));

    const auto arriving = screens->ActiveSceneController()->GetComponentInChildren<Camera>();
    EXPECT_EQ(leaving->ViewportRect().x, 0);
    // The two views must meet without a gap: if the old one is 0.7 wide, the new one begins at
    // 0.7.
    EXPECT_FLOAT_EQ(arriving->ViewportRect().x, leaving->ViewportRect().width);
    game.RunSeconds(1);
    EXPECT_EQ(arriving->ViewportRect(), Rect(0, 0, 1, 1));
    EXPECT_THAT(LoadedScreens(), ElementsAre("b"));
}

TEST_F(Screens, RestlessFingersLeaveNothingBehind) {
    // Defined before the start, since loading the services gathers the screens and preloads this
    // one.
    const Ref<ScreenDefinition> all[] = {a, b, Define("kept", "Preload")};
    StartWithTransition(R"("$type": "ScreenshotSwipeTransition", "Duration": 0.1)");
    // A fixed seed gives the same steps in each run, so a failure can be repeated. Two of the six
    // numbers fall to the default case, which lets frames pass between the requests.
    std::mt19937 random(7);
    for (int step = 0; step < 3000; ++step) {
        switch (random() % 6) {
        case 0: screens->ChangeScreen(all[random() % 3]); break;
        case 1: OpenWindow(); break;
        case 2: windows->CloseAllWindows(); break;
        case 3: Time::Scale(float(random() % 2)); break;
        default: game.RunFrames();
        }
    }
    // Lets a running change finish, then closes the windows that are left and gives the focus time
    // to return. The time scale may have ended on 0.
    game.RunSeconds(1);
    windows->CloseAllWindows();
    game.RunSeconds(1);

    EXPECT_FALSE(screens->NextScreenDefinition());
    EXPECT_TRUE(screens->ActiveSceneController()->HasFocus());
    // Only the visible ones are counted, because the preloaded screen may be loaded and hidden.
    EXPECT_EQ(std::ranges::count_if(Scene::FindAllComponents<ProbeScreen>(), [](auto& s) { return s->IsVisible(); }),
              1);
    EXPECT_FALSE(Cover());
    EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0);
}

TEST(ScreenChange, ARebootMayOvertakeItAtAnyMoment) {
    BootedGame game;
    Assets::Define("scenes/other", R"({"objects": [{"components": [{"$type": "BaseScreenController"}]}]})");
    const auto other = New<LegacyRuntimeScreenDefinition>("other", "other", ScreenPreloadType::UnloadOnExit);
    // The numbers of frames let the reboot fall into different stages of the change, from just
    // after the request onwards. The game is shared, so each round begins where the last reboot
    // ended.
    for (const int frames : {0, 1, 2, 3, 6}) {
        AGame::Service<ScreenManager>()->ChangeScreen(other);
        game.RunFrames(frames);
        game.Reboot();
        game.RunSeconds(0.3);
        // The service is asked for again after the reboot, not held across it.
        EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "main");
        EXPECT_FALSE(Scene::Find("other"));
        EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0);
    }
}

TEST(ScreenChange, TheGameMayQuitInTheMiddleOfIt) {
    for (const int frames : {0, 2, 6}) {
        BootedGame game;
        game.RunSeconds(0.6);
        const Ref<ScreenManager> screens = AGame::Service<ScreenManager>();
        screens->ChangeScreen(Assets::Load<ScreenDefinition>("screens/upgrades"));
        game.RunFrames(frames);
        // Proves that the change is still running when the game is destroyed at the end of the
        // round, which is what is tested here.
        EXPECT_TRUE(screens->NextScreenDefinition());
    }
}

} // namespace
} // namespace Qorv
