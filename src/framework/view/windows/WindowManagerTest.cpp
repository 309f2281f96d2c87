/*
 * Runs the window manager in a test game, with a probe window and an animation that report each
 * hook to one function, Pass. A test can make such a step throw, or run an action in the middle of
 * it, and so open or close windows at awkward moments. The fixture defines templates and three
 * definitions that differ in preloading and pooling, then loads the manager. Tests open windows,
 * let frames run with Settled, and check with IsUsable that a window is fully there. The step
 * tables are shared by all tests, so the fixture clears them first.
 */
#include "framework/view/windows/WindowManager.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/animation/AWindowAnimationController.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

#include <set>

namespace Qorv {
namespace {

using Texts = std::vector<std::string>;

// The steps at which a window throws.
std::set<std::string> faultySteps;
// What the next window does that reaches such a step.
std::map<std::string, Action<>> reactions;

// A faulty step throws each time it is reached, while a reaction runs once. It is taken out of the
// map before it is called, so a reaction that leads to the same step again does not call itself.
// The extracted node keeps the action alive while it runs.
void Pass(const std::string& step) {
    if (faultySteps.contains(step)) throw InvalidOperationException("A faulty window");
    if (const auto reaction = reactions.extract(step)) reaction.mapped()();
}

// Its context is what it does while it is prepared.
class ProbeWindow : public WindowController<Action<BaseWindowController&>> {
public:
    // Shared by all probe windows, so the entries of several windows mix in the order in which
    // they happen.
    static inline Texts hooks;

private:
    // Open passes an empty Action, so calling an empty one has to do nothing. A test that needs to
    // act before the window opens passes a real one.
    void PrepareToOpenWindow(const Context& prepare) override { prepare(*this); }
    void OnWindowOpening() override { Note("opening"); }
    void OnWindowOpened() override { Note("opened"); }
    void OnWindowReady() override { Note("ready"); }
    void OnWindowClosing() override { Note("closing"); }
    // The two words keep a close that belongs to preloading apart from a real one.
    void OnWindowClosed(bool onPreload) override { Note(onPreload ? "preloaded" : "closed"); }
    void OnWindowWillBeDestroyed() override { Note("destroyed"); }
    // The hooks from here on only pass their step and are not noted, so the order test does not
    // have to list them.
    void OnWindowStateChange() override { Pass("state"); }
    void OnWindowFocusChange(bool) override { Pass("focus"); }
    void OnWindowOccludedChange(bool) override { Pass("occluded"); }
    void ShowWindow() override { Pass("showing"); }
    void HideWindow() override { Pass("hiding"); }
    void OnShow() override { Pass("shown"); }
    void OnHide() override { Pass("hidden"); }

    // The hook is noted before it can throw, so a failed one is in the list as well. The step
    // handed to Pass refers to the new element, and a reaction may add more hooks and move the
    // vector. Pass must therefore not use the step after it has called the reaction.
    static void Note(const std::string& hook) { Pass(hooks.emplace_back(hook)); }
};

// Gives the opening and the closing a length in frames, so that tests can act in between. A failed
// "grow" alone still leaves a usable window; if "jump" fails as well, the window closes again.
class ThreeFrameAnimation : public AWindowAnimationController {
    bool IsAnimating() const override { return false; }
    void SetToOpenedState() override { Pass("jump"); }
    void SetToClosedState() override {}
    void FinishAnimation() override { Pass("finish"); }
    Task<bool> AnimateOpen() override { return Play("grow"); }
    Task<bool> AnimateClose() override { return Play("shrink"); }

    // The step is taken by value because the task sleeps for three frames. A reference to the
    // temporary string made from "grow" would dangle when it wakes up.
    static Task<bool> Play(std::string step) {
        co_await Wait::Frames(3);
        Pass(step);
        co_return true;
    }
};

// The templates in the tests name these types under "$type".
REGISTER_TYPE(ProbeWindow);
REGISTER_TYPE(ThreeFrameAnimation);

class Windows : public testing::Test {
protected:
    // The assets must be defined before the global data is loaded, since the provider lists two of
    // the definitions by ID, and the manager is loaded last.
    Windows() {
        faultySteps.clear();
        reactions.clear();
        // Covers what lies below from the start of its opening, whereas a probe window does so
        // only once it is open.
        Assets::Define("sudden", R"({"rect": {}, "components": [
            {"$type": "BaseWindowController", "WindowOccludesView": "SinceOpening"}]})");
        // The blurred background makes each open window hold a cached texture, so that ActiveCount
        // shows whether one was left behind.
        Assets::Define("probe", R"({"rect": {},
            "components": [{"$type": "ProbeWindow", "BlurredBackground": "#Blur"}, {"$type": "ThreeFrameAnimation"}],
            "children": [{"name": "Blur",
                          "components": [{"$type": "WindowBlurredBackground", "BlurMaterial": "materials/blur"}]}]})");
        // The three definitions share a template but not their fate after closing: "once" is
        // destroyed, "kept" and "asleep" are reused, and "asleep" is deactivated in the pool.
        once = Define("once", R"("PreloadSetting": "LoadAndDestroy")");
        kept = Define("kept", R"("PreloadSetting": "Preload")");
        asleep = Define("asleep", R"("PreloadSetting": "LoadAndStore", "PoolingBehaviour": "Deactivate")");
        Assets::Define("provider", R"({"$type": "WindowDefinitionsProvider", "Definitions": ["once", "kept"]})");
        LoadGlobalData(game, {"provider"});
        manager = Instantiate(Assets::Load<WindowManager>("services/window-manager"));
        game.Finish(manager->Load({}));
        // Removes what loading may have noted, as the order test compares the whole list.
        ProbeWindow::hooks.clear();
    }

    // The keys are the inside of a JSON object without braces, and must not be empty, as a comma
    // stands before them. For "once" the result is {"$type": "WindowDefinition",
    // "TembrelReference": "probe", "ID": "once", "PreloadSetting": "LoadAndDestroy"}.
    static Ref<WindowDefinition> Define(const std::string& id, const std::string& keys) {
        Assets::Define(id, R"({"$type": "WindowDefinition", "TembrelReference": "probe", "ID": ")" + id + "\", " +
                               keys + "}");
        return Assets::Load<WindowDefinition>(id);
    }

    Ref<WindowDetail> Open(const Ref<WindowDefinition>& definition, const WindowClosedCallback& onClosed = {}) {
        return manager->OpenWindowOnRoot(definition, ProbeWindow::Context(), onClosed);
    }
    // Six frames cover the three of an animation and leave some for the steps around it. The
    // argument is evaluated first, so Settled(Open(once)) opens the window and then waits, and the
    // returned detail lets calls be nested.
    Ref<WindowDetail> Settled(const Ref<WindowDetail>& detail) {
        game.RunFrames(6);
        return detail;
    }
    // Checks more than the state: a window that came back from the pool or from under another
    // could be open and yet transparent, inactive or deaf to input.
    static bool IsUsable(const Ref<WindowDetail>& detail) {
        const auto group = detail->RootStagel()->GetComponent<CanvasGroup>();
        return detail->State() == WindowState::Opened && detail->HasFocus() && group->Alpha() == 1 &&
               group->Interactable() && group->BlocksRaycasts() && group->IsActiveAndEnabled();
    }

    // Declared first and so destroyed last, after the manager and the definitions that live in it.
    TestGame game;
    Ref<WindowManager> manager;
    Ref<WindowDefinition> once, kept, asleep;
};

TEST_F(Windows, OpenAndCloseInOrderAndHandOverTheResult) {
    // The list of hooks also takes the events and the result, so one comparison covers the order
    // among all three.
    Texts& heard = ProbeWindow::hooks;
    manager->WindowEventSignal().AddListener(
        [&](WindowEventType type, const Ref<WindowDetail>&) { heard.emplace_back(ToText(type)); });
    const auto window = Open(once, [&](const Ref<WindowReturnData>& data) { heard.push_back(ToText(data->Result())); });
    const auto closed = window->WaitForClosed();
    EXPECT_FALSE(manager->CloseWindow(window, 1)) << "it is still opening";
    EXPECT_TRUE(IsUsable(Settled(window)));

    // Copied while the window is open. It turns empty when the object is destroyed, which is
    // checked below.
    const Ref<SceneObject> root = window->RootStagel();
    window->GetWindowController()->CloseWindow(7);
    // Comes while the first close is still animating, so it is refused and the 8 is lost.
    window->GetWindowController()->CloseWindow(8);
    EXPECT_EQ(game.Finish(closed)->Result().Get<int>(), 7) << "a refused close leaves the result";
    // Each hook comes before its event, and the callback runs last, when even "AllClosed" has been
    // sent.
    EXPECT_EQ(heard, (Texts{"opening", "Opening", "opened", "Open", "ready", "closing", "Closing", "closed",
                            "destroyed", "Closed", "AllClosed", "7"}));
    EXPECT_FALSE(root);
    EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0);
}

// The closing animation takes three frames, so the second window is opened while the first cannot
// be reused yet, and has to be a new one. By the third opening the first is back in the pool, and
// its detail is handed out again.
TEST_F(Windows, AreReusedUnlessTheDeviceSaysNo) {
    EXPECT_TRUE(manager->IsWindowPreloaded(kept));
    for (const auto& definition : {kept, asleep}) {
        const auto first = Settled(Open(definition));
        EXPECT_TRUE(IsUsable(first)) << definition->ID();
        manager->CloseWindow(definition);
        const auto second = Settled(Open(definition));
        EXPECT_NE(second, first) << "the first was still closing";
        EXPECT_EQ(Settled(Open(definition)), first);
        EXPECT_TRUE(IsUsable(first));
    }
    // Turned off before the windows are closed, because it is the closing that decides whether
    // they are kept.
    WindowManager::PreloadUserTurnedOn(false);
    manager->CloseAllWindowsImmediately();
    EXPECT_FALSE(manager->IsWindowPreloaded(kept));
}

TEST_F(Windows, OccludeThoseBelowAndGiveTheFocusBack) {
    const auto lower = Settled(Open(kept));
    const auto upper = Open(once);
    // No frame has run since the upper window was opened: it has the focus already, but covers the
    // lower one only when it is fully open.
    EXPECT_EQ(manager->WindowDetailInFocus(), upper);
    EXPECT_EQ(manager->GetTopWindow({"once"}), lower);
    EXPECT_FALSE(lower->GetWindowController()->IsOccluded());
    Settled(upper);
    EXPECT_FALSE(lower->GetWindowController()->IsViewVisible());
    EXPECT_FALSE(manager->BottomUI()->GetComponent<Canvas>()->Enabled());

    manager->CloseWindow(upper);
    EXPECT_TRUE(IsUsable(Settled(lower)));
    manager->CloseAllWindows();
    // No frame has run here either, so the view counts as uncovered when the closing begins.
    EXPECT_FALSE(manager->ViewOccluded());
}

// The lower window closes the one that is just covering it, or all windows including itself, from
// within its own hook. In the first case the lower one stays and still hides the view; in the
// second nothing is left, so a new window is opened to check.
TEST_F(Windows, MayCloseOthersAsSoonAsTheyAreCovered) {
    for (const std::string step : {"occluded", "hiding", "hidden"}) {
        for (const bool closesAll : {false, true}) {
            const auto lower = Settled(Open(kept));
            reactions[step] = [this, closesAll] {
                // The cast gives both branches the type void, which the conditional needs, as the
                // second call returns a bool.
                closesAll ? manager->CloseAllWindowsImmediately() : void(manager->CloseWindowImmediately(once));
            };
            Settled(Open(once));
            EXPECT_EQ(manager->ViewOccluded(), !closesAll) << step;
            EXPECT_TRUE(IsUsable(closesAll ? Settled(Open(kept)) : lower)) << step;
            manager->CloseAllWindowsImmediately();
        }
    }
}

TEST_F(Windows, MayCloseAsSoonAsTheyComeBackIntoView) {
    for (const auto& definition : {kept, asleep}) {
        for (const std::string step : {"occluded", "showing", "shown"}) {
            const auto lower = Settled(Open(definition));
            Settled(Open(once));
            // Set only after the upper window has covered the lower one. Set earlier, the
            // "occluded" step of the covering would use it up, and the return into view would go
            // untested.
            reactions[step] = [lower] { lower->GetWindowController()->CloseWindowImmediately(); };
            manager->CloseWindow(once);
            Settled(lower);
            EXPECT_FALSE(lower->GetWindowController()->IsVisible()) << step;
            // The window was closed halfway through being shown, and must not carry that state
            // into its next opening.
            EXPECT_TRUE(IsUsable(Settled(Open(definition)))) << step;
            manager->CloseAllWindowsImmediately();
        }
    }
}

TEST_F(Windows, MayCloseAsSoonAsTheyAreWokenUp) {
    // A covered window of this template is deactivated, so it has to be woken up when the upper
    // one closes. The reaction closes it at that moment.
    Assets::Define("sleeper", R"({"rect": {}, "components": [
        {"$type": "ProbeWindow", "ActionOnBeingOccluded": "Deactivate"}]})");
    for (const auto& definition : {Define("stored", R"("PreloadSetting": "LoadAndStore")"), asleep}) {
        // Swapped before the first opening, so that the window is built from the sleeper template.
        definition->TembrelReference(AssetReference("sleeper"));
        const auto lower = Settled(Open(definition));
        Settled(Open(once));
        reactions["occluded"] = [lower] { lower->GetWindowController()->CloseWindowImmediately(); };
        manager->CloseWindow(once);
        Settled(lower);
        EXPECT_TRUE(IsUsable(Settled(Open(definition))));
        manager->CloseAllWindowsImmediately();
    }
}

TEST_F(Windows, StayHiddenIfTheyAreCoveredBeforeTheyAreThere) {
    once->TembrelReference(AssetReference("sudden"));
    for (const auto& definition : {kept, asleep}) {
        // The cover is opened from within the opening hook of the lower window and hides it at
        // once. The lower one must still finish its opening, but out of sight, and appear when the
        // cover closes.
        reactions["opening"] = [this] { Open(once); };
        const auto lower = Settled(Open(definition));
        EXPECT_FALSE(lower->GetWindowController()->IsVisible());
        manager->CloseWindow(once);
        EXPECT_TRUE(IsUsable(Settled(lower)));
        manager->CloseAllWindowsImmediately();
    }
}

TEST_F(Windows, MayReplaceTheOneThatCoversThem) {
    once->TembrelReference(AssetReference("sudden"));
    const auto lower = Settled(Open(kept));
    // The stack changes twice while the lower window is being told that it is covered: the first
    // cover goes and a second one comes. It must end up occluded by the second, not shown because
    // the first is gone.
    reactions["occluded"] = [this] {
        manager->CloseWindowImmediately(once);
        Open(once);
    };
    Settled(Open(once));
    EXPECT_TRUE(lower->GetWindowController()->IsOccluded());
    manager->CloseWindow(once);
    EXPECT_TRUE(IsUsable(Settled(lower)));
}

TEST_F(Windows, GetTheFocusAlsoIfTheyWereLastClosedAsleepUnderAnother) {
    Assets::Define("sleeper", R"({"rect": {}, "components": [
        {"$type": "BaseWindowController", "ActionOnBeingOccluded": "Deactivate"}]})");
    asleep->TembrelReference(AssetReference("sleeper"));
    // The first round closes the window while it is deactivated under another one. The second
    // round opens the definition again and shows whether that left a trace.
    for (int opening = 0; opening < 2; ++opening) {
        EXPECT_TRUE(IsUsable(Settled(Open(asleep))));
        Settled(Open(once));
        manager->CloseWindow(asleep);
        manager->CloseWindow(once);
        game.RunFrames(6);
    }
}

TEST_F(Windows, CoverTheirWholeFamilyButNoneAboveIt) {
    const auto openFrom = [this](const Ref<WindowDetail>& parent) {
        return Settled(manager->OpenWindow(once, parent, ProbeWindow::Context()));
    };
    const auto parent = Settled(Open(once));
    // Builds a parent, a child and a grandchild. The next child of the same parent must lie above
    // the grandchild too, not just above its own parent.
    openFrom(openFrom(parent));
    EXPECT_TRUE(IsUsable(openFrom(parent)));

    const auto stranger = Settled(Open(once));
    // Opened below the stranger, since its family is older, so it must not take the focus from it.
    openFrom(parent);
    EXPECT_TRUE(IsUsable(stranger));
}

TEST_F(Windows, TakeTheirChildrenAlongOnlyWhenClosedImmediately) {
    for (const bool immediately : {true, false}) {
        const auto parent = Settled(Open(once));
        const auto child = Settled(manager->OpenWindow(once, parent, ProbeWindow::Context()));
        immediately ? manager->CloseWindowImmediately(parent) : manager->CloseWindow(parent);
        // After an ordinary close of the parent the child stays open, with its frames run to the
        // end.
        EXPECT_EQ(manager->IsWindowOpened(Settled(child)), !immediately);
    }
}

TEST_F(Windows, DoNotGetTheirOldChildrenBackFromThePool) {
    const auto parent = Settled(Open(kept));
    const auto child = Settled(manager->OpenWindow(once, parent, ProbeWindow::Context()));
    manager->CloseWindow(parent);
    Settled(parent);
    // Closing immediately takes the children along, which makes it the test: if the reused parent
    // still knew its old child, that would close now.
    manager->CloseWindowImmediately(Settled(Open(kept)));
    EXPECT_TRUE(IsUsable(child));
}

TEST_F(Windows, StayClosedWhenClosedOnTheWayUp) {
    // The window closes itself while it is prepared, with and without animation, or the caller
    // closes it right after the call. A close during preparation counts, although one during the
    // opening is refused.
    const ProbeWindow::Context ways[] = {[](BaseWindowController& window) { window.CloseWindow(); },
                                         [](BaseWindowController& window) { window.CloseWindowImmediately(); },
                                         {}};
    for (const auto& definition : {once, kept, asleep}) {
        for (const ProbeWindow::Context& prepare : ways) {
            int closings = 0;
            const auto window = manager->OpenWindowOnRoot(
                definition, prepare, [&](const Ref<WindowReturnData>&) { ++closings; },
                [](const Ref<WindowDetail>&) { ADD_FAILURE() << "opened"; });
            // The empty action marks the third way, in which the window does nothing itself.
            if (!prepare) manager->CloseWindowImmediately(window);
            EXPECT_NE(Settled(window)->State(), WindowState::Opened);
            EXPECT_EQ(closings, 1);
            EXPECT_TRUE(IsUsable(Settled(Open(definition))));
            manager->CloseAllWindowsImmediately();
        }
    }
}

TEST_F(Windows, CanBeOpenedAgainFromTheirCloseCallback) {
    // Lives outside the callback, because the second close is awaited long after that has
    // returned.
    std::optional<Task<Ref<WindowReturnData>>> secondClose;
    int secondCallbacks = 0;
    const auto window = Settled(Open(kept, [&](const Ref<WindowReturnData>&) {
        secondClose = Open(kept, [&](const Ref<WindowReturnData>&) { ++secondCallbacks; })->WaitForClosed();
    }));
    const auto firstClose = window->WaitForClosed();
    manager->CloseWindowImmediately(window);
    EXPECT_TRUE(firstClose.IsDone());
    // The same detail is open again: the window was back in the pool before its callback ran, so
    // the callback got it at once. Still, each opening has its own close task and callback, and
    // the first task stays done.
    EXPECT_TRUE(IsUsable(Settled(window)));
    EXPECT_EQ(CachedRenderTextures::ActiveCount(), 1);
    EXPECT_FALSE(secondClose->IsDone());

    manager->CloseWindow(window, 2);
    EXPECT_EQ(game.Finish(*secondClose)->Result().Get<int>(), 2);
    EXPECT_EQ(secondCallbacks, 1);
}

TEST_F(Windows, ThatFailLeaveNothingBehind) {
    int closings = 0, errors = 0;
    const WindowClosedCallback count = [&](const Ref<WindowReturnData>&) { ++closings; };
    manager->WindowErrorSignal().AddListener([&](std::exception_ptr) { ++errors; });
    // A text instead of the Action that the probe window expects, so preparing it fails. Two
    // errors are collected, of which one goes through the error signal.
    manager->OpenWindowOnRoot(kept, "the wrong context", count);
    EXPECT_EQ(game.TakeErrors().size(), 2);
    EXPECT_EQ(errors, 1);

    Assets::Define("empty", "{}");
    once->TembrelReference(AssetReference("empty"));
    for (int attempt = 0; attempt < 2; ++attempt) // The second finds the template loaded, and fails inside the call.
        Settled(Open(once, count));
    EXPECT_EQ(game.TakeErrors().size(), 2);
    // Inactive objects are counted as well, so a hidden remainder of a failed window would show
    // up.
    EXPECT_EQ(manager->MainUI()->GetComponentsInChildren<RectTransform>(Search::IncludeInactive).size(), 2);

    EXPECT_TRUE(IsUsable(Settled(Open(kept))));
    manager->CloseAllWindowsImmediately();
    // The sum over all three failed openings: only one of them got as far as reporting a close.
    EXPECT_EQ(closings, 1);
}

TEST_F(Windows, OpenAndCloseWhicheverHookAnimationOrListenerFails) {
    manager->WindowEventSignal().AddListener([](WindowEventType, const Ref<WindowDetail>&) { Pass("event"); });
    manager->ViewOcclusionChangeSignal().AddListener([](bool) { Pass("view"); });
    // The step fails each time it is reached, for both windows, on the way up and down.
    for (const std::string step :
         {"state", "opening", "focus", "showing", "shown", "grow", "opened", "ready", "occluded", "closing", "shrink",
          "finish", "hiding", "hidden", "closed", "destroyed", "callback", "event", "view"}) {
        SCOPED_TRACE(step);
        faultySteps = {step};
        const auto lower = Settled(Open(kept));
        const auto upper = Settled(Open(once, [](const Ref<WindowReturnData>&) { Pass("callback"); }));
        EXPECT_TRUE(IsUsable(upper));

        const auto closed = upper->WaitForClosed();
        manager->CloseWindow(upper);
        EXPECT_TRUE(IsUsable(Settled(lower)));
        EXPECT_TRUE(closed.IsDone());

        manager->CloseWindowImmediately(lower);
        EXPECT_EQ(lower->RootStagel()->GetComponent<CanvasGroup>()->Alpha(), 0);
        EXPECT_TRUE(manager->IsWindowPreloaded(kept));
        EXPECT_FALSE(manager->ViewOccluded());
        EXPECT_EQ(CachedRenderTextures::ActiveCount(), 0);
        // Proves that the step was reached at all. A name that no hook, animation or listener
        // passes would fail here.
        EXPECT_FALSE(game.TakeErrors().empty());
    }
}

// With the animation and the jump to its end both failing, nothing can bring the window into view.
// It must not stay open unseen, so it closes and reports that once.
TEST_F(Windows, ThatCannotBeBroughtIntoViewCloseAgain) {
    faultySteps = {"grow", "jump"};
    int closings = 0;
    Settled(Open(once, [&](const Ref<WindowReturnData>&) { ++closings; }));
    EXPECT_TRUE(manager->OpenedWindows().empty());
    EXPECT_EQ(closings, 1);
    EXPECT_FALSE(game.TakeErrors().empty());
}

} // namespace
} // namespace Qorv
