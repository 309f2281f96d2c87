/*
 * Tries the parts of a tutorial that the player sees, and what they rely on: spotlight, click
 * relay, scene references, corners, bubble, waits and paged windows. Each test gets a new game and
 * new tutorials from the fixture, builds what else it needs from JSON, and then drives the part
 * directly or through the tutorials service. Time passes as a test runs frames or seconds, so the
 * waits between two calls are part of what is checked.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/widgets/Button.h"
#include "framework/tutorials/TutorialBubbleController.h"
#include "framework/tutorials/TutorialEvents.h"
#include "framework/tutorials/TutorialSceneReferences.h"
#include "framework/tutorials/TutorialSpotlightController.h"
#include "framework/tutorials/TutorialUtils.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "framework/view/windows/blur/CachedRenderTextures.h"
#include "testing/Gestures.h"
#include "testing/TestTutorials.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// Written as whole numbers, so that small rounding errors in a layout don't fail a comparison.
std::string Shown(Vector2 vector) {
    return Format("{0:0} {1:0}", vector.x, vector.y);
}

struct TutorialParts : testing::Test {
    Ref<SceneObject> ShowOverlay() {
        const Ref<Transform> parent = tutorials.windows->TopUI();
        return Instantiate(Assets::Load<SceneObject>("ui/tutorials/overlay"), parent);
    }
    Ref<Component> Target(std::string_view name) const { return &tutorials.Find(name)->GetTransform(); }

    // The game must be declared before the tutorials: members are built in this order, and the
    // tutorials take a reference to the game. They are destroyed in the reverse order.
    TestGame game;
    TestTutorials tutorials{game};
};

// A target that gives its own size instead of having a rectangle on a canvas. Half of it is 30 by
// 40, so its corners lie 50 from its middle.
struct TallUnit : Component, virtual INonCanvasSpotlightTarget {
    Vector3 CanvasSize() const override { return {60, 80}; }
};
REGISTER_TYPE(TallUnit);

TEST_F(TutorialParts, TheSpotlightFramesWhatItIsPointedAt) {
    const auto spotlight = ShowOverlay()->GetComponentInChildren<TutorialSpotlightController>();
    const auto value = [&](const char* property) { return spotlight->SpotlightMaterial()->GetFloat(property); };
    // The middle, half the size, and the radius of the corners.
    const auto window = [&] {
        // The elongation is what half the size has beyond the corner radius, so the radius is
        // added back. A half size of 150 by 55 with a radius of 20 is stored as 130 and 35.
        const float radius = value("_Radius");
        return Format("{0:0} {1:0}, {2:0} {3:0}, {4:0}", value("_CenterX"), value("_CenterY"),
                      value("_ElongationX") + radius, value("_ElongationY") + radius, radius);
    };
    game.RunFrames();
    spotlight->FocusAt({});
    spotlight->MaxCornerRadius(20);
    spotlight->FocusAt({Target("Gate")}, {.Left = 10, .Right = 30});
    // The gate is 260 by 110 around 150 -200, so it reaches from 20 to 280 across. The padding
    // stretches that from 10 to 310: the middle moves to 160 and half the width becomes 150. The
    // height has no padding, and half of it stays 55.
    EXPECT_EQ(window(), "160 -200, 150 55, 20") << "it starts there";
    game.RunSeconds(1);
    EXPECT_EQ(value("_Focus"), 1);
    spotlight->FocusAt({Target("Gate"), Target("Shop")});
    game.RunFrames(3);
    // Three frames after the change the middle is still on its way from 160 to 0.
    EXPECT_GT(value("_CenterX"), 1) << "it glides";
    game.RunSeconds(3);
    // The window now holds both targets. It reaches from -280 to 280, and its right edge is that
    // of the gate, this time without padding.
    EXPECT_EQ(window(), "0 -200, 280 55, 20");

    CachedRenderTextures::SignalWillRenderBlurredBackground().Dispatch();
    // The focus must drop within the signal itself, with no frame in between, because the
    // background is rendered right after it. Once that has finished, the focus is back by the next
    // frame.
    EXPECT_EQ(value("_Focus"), 0);
    CachedRenderTextures::SignalBlurredBackgroundRenderingFinished().Dispatch();
    game.RunFrames();
    EXPECT_EQ(value("_Focus"), 1);

    spotlight->Unfocus();
    game.RunSeconds(0.2);
    // Losing the focus ends with the whole object switched off, here within 0.2 seconds.
    EXPECT_FALSE(spotlight->GetObject().ActiveSelf());

    // The next target stands in the world and not on a canvas, so a main camera is built for it
    // first.
    game.Build(R"({"tag": "MainCamera", "transform": {"position": [0, 0, -10]}, "components": [{"$type": "Camera"}]})");
    spotlight->MaxCornerRadius(-1);
    spotlight->FocusAt({&game.Add<TallUnit>()->GetTransform()});
    // With the negative maximum the radius isn't held at 20 any more. It becomes the distance to
    // the corners, 50 for half sizes of 30 and 40, and nothing is left for the elongation.
    EXPECT_EQ(window(), "0 0, 50 50, 50") << "a circle through the corners";
}

TEST_F(TutorialParts, ARelayIsPlacedAlikeOnAnotherCanvas) {
    const auto relay = game.Build(R"({"rect": {},
        "components": [{"$type": "Canvas", "mode": "Overlay"}, {"$type": "CanvasScaler", "reference": [360, 640]}],
        "children": [{"name": "Relay", "rect": {"anchor": "center", "pivot": "top", "size": [1, 1]}}]})")
                           ->GetTransform()
                           .Find("Relay");
    // The relay starts with a size of 1 by 1, a pivot at its top and a canvas with a scaler of its
    // own, so position, size and pivot all have to change for the checks below to hold.
    TutorialUtils::MatchPosition(relay, Target("Gate"));
    const RectTransform& rect = *RectTransform::Of(*relay);
    EXPECT_EQ(Shown(rect.LocalPosition().XY()), "150 -200");
    EXPECT_EQ(Shown(rect.Size()), "260 110");
    // With the pivot in the middle, the local position checked above is the centre of the gate.
    EXPECT_EQ(rect.Pivot(), Vector2(0.5f, 0.5f));

    TutorialUtils::MatchPosition(Ref<Component>(), Target("Gate"));
    TutorialUtils::MatchPosition(relay, Ref<SceneObject>());
    // A missing object or template is logged and the call returns. The two errors come in the
    // order of the two calls.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre("obj may not be null", "template may not be null"));
}

struct UnitReference : ATutorialSceneObjectReferenceByType<TallUnit> {};
REGISTER_TYPE(UnitReference);

TEST_F(TutorialParts, ReferencesAreSwitchedTogetherAndFindWhatComesLater) {
    const auto unit = Assets::Create<UnitReference>();
    const ATutorialStep::SceneReferences both{Assets::Load<TutorialStagelReference>("test/Gate"), unit};
    // No unit exists yet, so its reference yields nothing. That entry has to be passed over
    // without keeping the gate from being switched.
    ATutorialController::SetAllActive(both, false);
    EXPECT_FALSE(tutorials.Find("Gate")->ActiveSelf());
    const auto late = game.Add<TallUnit>();
    // Only an object that was found is kept, so the earlier vain search doesn't stop this one.
    EXPECT_EQ(unit->GetValue(), &late->GetObject());
    ATutorialController::SetAllActive(both, false);
    EXPECT_FALSE(late->GetObject().ActiveSelf());
}

TEST_F(TutorialParts, CornersPopUpAroundTheTarget) {
    // Narrower than the standard corner, so the width of 30 sets the size of the corners in the
    // first step.
    RectTransform::Of(Target("Slot")->GetTransform())->Size({30, 80});
    tutorials.service->TryStartTutorial(TestTutorials::Define("first", R"(
        {"StepType": "ClickButton", "ClickTarget": "test/Slot"},
        {"StepType": "ClickButton", "ClickTarget": "test/Gate", "CornersPadding": {"Left": -10, "Right": 20}},
        {"StepType": "ClickButton", "ClickTarget": "test/Gate", "HighlightCorners": false})"));
    const auto corners = Ref(RectTransform::Of(tutorials.Find("ClickRelay/Corners")->GetTransform()));
    const auto corner = Ref(RectTransform::Of(tutorials.Find("ClickRelay/Corners/TopLeft")->GetTransform()));
    game.RunSeconds(0.5);
    EXPECT_EQ(Shown(corner->Size()), "30 30");
    EXPECT_EQ(corners->LocalScale(), Vector3::One());

    tutorials.service->TutorialInstance()->InvokeStepFinish();
    // Seen without a frame in between: the end of a step hides the corners at once, and those of
    // the next step begin to grow from zero.
    EXPECT_EQ(corners->LocalScale(), Vector3::Zero());
    game.RunSeconds(0.7);
    EXPECT_EQ(Shown(corner->Size()), "49 49");
    // The gate is 260 wide. An offset of -10 on the left and 20 on the right adds 30, which makes
    // 290, while the height stays 110.
    EXPECT_EQ(Shown(corners->Size()), "290 110");
    tutorials.service->TutorialInstance()->InvokeStepFinish();
    game.RunSeconds(0.7);
    // The third step has the same target but turns its corners off, so those of the second must
    // not remain.
    EXPECT_EQ(corners->LocalScale(), Vector3::Zero());
}

TEST_F(TutorialParts, CornersStayAroundTheTargetOfTheNextList) {
    TestTutorials::Define("next", R"({"StepType": "ClickButton", "ClickTarget": "test/Gate"})");
    // The first list ends as it begins, so its step is announced after that of the chained list.
    // If the corners obeyed this late call, the step without corners would hide those of the gate.
    tutorials.service->TryStartTutorial(
        TestTutorials::Define("first", R"({"StepType": "None", "HighlightCorners": false})",
                              R"("HasChainedStepList": true, "ChainedStepList": "test/next",)"));
    game.RunSeconds(0.5);
    EXPECT_EQ(tutorials.Find("ClickRelay/Corners")->GetTransform().LocalScale(), Vector3::One());
}

TEST_F(TutorialParts, ABubbleThatIsHiddenInItsDelayNeverShows) {
    const Ref<SceneObject> overlay = ShowOverlay();
    const auto bubble = overlay->GetComponentInChildren<TutorialBubbleController>();
    const auto picture = overlay->GetTransform().Find("SafeArea/Bubble/Panel/Picture");
    const auto isShown = [&] { return bubble->BubbleAnimator()->GetBool("Shown"); };
    const auto lesson = TestTutorials::Define("first", R"({"BubbleShowDelay": 0.5, "Picture": "ui/icon-coin"}, {})");
    bubble->ShowBubble(lesson->Steps()[0]);
    game.RunSeconds(0.3);
    // Showing it again at 0.3 seconds restarts the delay of 0.5. At 0.6 only 0.3 of it have
    // passed, so the bubble is still hidden; at 0.9 it is over.
    bubble->ShowBubble(lesson->Steps()[0]);
    game.RunSeconds(0.3);
    EXPECT_FALSE(isShown()) << "the delay began anew";
    game.RunSeconds(0.3);
    EXPECT_TRUE(isShown());
    EXPECT_TRUE(picture->GetObject().ActiveSelf());
    bubble->ShowBubble(lesson->Steps()[1]);
    game.RunFrames(2);
    // The second step has no picture, so the one of the step before must be switched off.
    EXPECT_FALSE(picture->GetObject().ActiveSelf());

    bubble->HideBubble();
    bubble->ShowBubble(lesson->Steps()[0]);
    // Hiding must also drop a bubble that is still waiting for its delay. The second that follows
    // is twice that delay, so a leftover timer would be noticed.
    bubble->HideBubble();
    game.RunSeconds(1);
    EXPECT_FALSE(isShown());
}

TEST_F(TutorialParts, AWaitUntilReportsOnce) {
    Assets::Define("test/view", R"({"$type": "ViewIdentifier"})");
    Assets::Define("test/page", R"({"rect": {}, "components": [{"$type": "BaseWindowController"}]})");
    Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "w", "TembrelReference": "test/page"})");
    const auto view = Assets::Load<ViewIdentifier>("test/view");
    const auto window = Assets::Load<WindowDefinition>("test/window");
    const auto openAndClose = [&] {
        tutorials.windows->OpenWindowOnRoot(window);
        game.RunFrames(5);
        tutorials.windows->CloseWindow(window);
        game.RunFrames(5);
    };
    // It ends with the view shown, so each wait in the loop below starts from the same state.
    const auto toggleView = [&] {
        view->OnHide();
        view->OnShow();
    };
    const std::string shown = R"({"$type": "TutorialWaitUntilShow", "ViewIdentifier": "test/view"})";
    const std::string hidden = R"({"$type": "TutorialWaitUntilHide", "viewIdentifier": "test/view"})";
    const std::string closed =
        R"({"$type": "WaitUntilWindow", "windowDefinition": "test/window", "awaitingEvent": "Closed"})";
    // The closing brace is left out, so that a case can add an operator before it. The null in the
    // collection must be ignored.
    const std::string both =
        R"({"$type": "TutorialCompoundWaitUntil", "Collection": [)" + shown + ", null, " + closed + "]";

    // How often each has reported at once, after the view was hidden and shown, and after the window has closed twice.
    view->OnShow();
    // The view is already shown, so that wait reports at once, while the one for hiding needs the
    // toggle. The collection needs both of its waits unless the operator is Any. No number goes
    // above 1, although the view is toggled and the window closed repeatedly. The map sorts the
    // cases by their text, which is harmless as no case depends on another.
    for (const auto& [json, expected] :
         std::map<std::string, std::string>{{shown, "1 1 1"},
                                            {hidden, "0 1 1"},
                                            {closed, "0 0 1"},
                                            {both + "}", "0 0 1"},
                                            {both + R"(, "Operator": "Any"})", "1 1 1"}}) {
        static int count = 0;
        const Ref<ATutorialWaitUntil> wait =
            TestTutorials::Define(Format("wait-{0}", ++count), R"({"WaitUntil": )" + json + "}")
                ->Steps()[0]
                ->WaitUntil();
        int reports = 0;
        wait->RegisterCallback([&] { ++reports; });
        std::string heard = ToText(reports);
        toggleView();
        heard += Format(" {0}", reports);
        openAndClose();
        openAndClose();
        EXPECT_EQ(heard + Format(" {0}", reports), expected) << json;

        reports = 0;
        // A wait that has reported can be used again. After Cancel nothing may be added to what it
        // reported on registering.
        wait->RegisterCallback([&] { ++reports; });
        const int atOnce = reports;
        wait->Cancel();
        toggleView();
        openAndClose();
        EXPECT_EQ(reports, atOnce) << json;
    }
}

TEST_F(TutorialParts, AWindowLeadsThroughItsPages) {
    Assets::Define("test/pages", R"({"rect": {}, "components": [
        {"$type": "TutorialWindowController", "ConversionTutorialId": "heroes", "StepStateIds": ["1", "2", "3"],
         "NextStepButton": "#Next", "CloseWindowButton": "#Close", "StepsMultiState": "#Pages"}], "children": [
        {"template": "ui/kit/button", "name": "Next"}, {"template": "ui/kit/button", "name": "Close"},
        {"name": "Pages", "components": [{"$type": "MultiStatePresetBehaviour", "CurrentState": "1",
                                          "StatePresets": {"1": {}, "2": {}, "3": {}}}]}]})");
    Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "w", "TembrelReference": "test/pages",
                                      "PreloadSetting": "LoadAndStore"})");
    std::string heard;
    AGame::GlobalEventAggregator()->Register<EventTutorialWindowShown>(
        [&](EventTutorialWindowShown event) { heard += "+" + event.TutorialId; });
    AGame::GlobalEventAggregator()->Register<EventTutorialWindowClosed>(
        [&](EventTutorialWindowClosed event) { heard += "-" + event.TutorialId; });

    // The second opening must begin at the first page again and be announced again, whatever the
    // window kept from the first.
    for (int opening = 0; opening < 2; ++opening) {
        const auto window = tutorials.windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("test/window"));
        game.RunFrames(3);
        const Transform& root = window->RootStagel()->GetTransform();
        const auto isOn = [&](const char* name) { return root.Find(name)->GetObject().ActiveSelf(); };
        for (const char* page : {"1", "2", "3"}) {
            EXPECT_EQ(root.Find("Pages")->GetComponent<AMultiStateBehaviour>()->CurrentState(), page);
            // The page is a C string, so one side is made a std::string to compare the text and
            // not the address.
            EXPECT_EQ(isOn("Next"), page != std::string("3"));
            EXPECT_EQ(isOn("Close"), page == std::string("3"));
            // On the last page this button is switched off, but its event is still invoked. That
            // must not close the window or be announced, as the text heard at the end shows.
            root.Find("Next")->GetComponent<Button>()->OnClick().Invoke();
        }
        tutorials.windows->CloseWindow(window);
        game.RunFrames(3);
    }
    EXPECT_EQ(heard, "+heroes-heroes+heroes-heroes");
}

} // namespace
} // namespace Qorv
