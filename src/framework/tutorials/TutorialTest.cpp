/*
 * Plays small lessons, written as JSON, against the tutorial service and reads the course of
 * events from one string of notes. In the fixture, the buttons add their name with "!", the
 * callback passed by Start adds "#" when its list ends, and the deactivation of the tutorial adds
 * "."; steps add marks of their own through Note. Notes() empties the string, so an expectation
 * covers what came since the last reading, and the order of the marks is part of what is tested.
 * In a chain, "." comes only after the last list.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/tutorials/TutorialEvents.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "testing/Gestures.h"
#include "testing/TestAnalytics.h"
#include "testing/TestTutorials.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::MatchesRegex;

// Cancels from inside a running action, so that the controller is in the middle of entering,
// leaving or skipping a step when its list is taken away.
struct CancelAction : ATutorialAction {
    void Execute() override { AGame::Service<ITutorialsManager>()->CancelCurrentTutorial(); }
};
REGISTER_TYPE(CancelAction);

// Throws where an action should run, to show that the actions after it still get their turn.
struct FailingAction : ATutorialAction {
    void Execute() override { throw InvalidOperationException("broken"); }
};
REGISTER_TYPE(FailingAction);

struct Tutorials : testing::Test {
    Tutorials() {
        for (const char* name : {"Gate", "Shop"})
            tutorials.Find(name)->GetComponent<Button>()->OnClick().Add(
                [name] { NoteAction::Notes += std::string(name) + "!"; });
        tutorials.service->TutorialDeactivated().AddListener([] { NoteAction::Notes += "."; });
    }

    bool Start(const Ref<Lesson>& lesson) {
        // The callback belongs to this list alone: a list chained to it adds no "#" of its own.
        return tutorials.service->TryStartTutorial(lesson, [] { NoteAction::Notes += "#"; });
    }
    void Tap(std::string_view path) { Engine::Tap(game, *tutorials.Find(path)); }
    // What has happened since the last call.
    static std::string Notes() { return std::exchange(NoteAction::Notes, {}); }

    // The order counts: analytics and tutorials are built on game, so it has to be constructed
    // before them and destroyed after them.
    TestGame game;
    TestAnalytics analytics{game};
    TestTutorials tutorials{game};
};

// While a window holds the time.
TEST_F(Tutorials, AFingerPlaysThreeSteps) {
    Assets::Define("texts/test",
                   R"({"$type": "StringTable", "entries": {"hello": {"en": "Hello!"}, "drag": {"en": "Drag it"}}})");
    const auto lesson = TestTutorials::Define("first", R"(
        {"OverlayType": "DarkenBg", "BubbleTextLocalized": "test/hello",
         "ExecuteOnEnter": [)" + Note("a") + R"(], "ExecuteOnExit": [)" +
                                                           Note("b") + R"(]},
        {"StepType": "ClickButton", "OverlayType": "Spotlight", "ClickTarget": "test/Gate"},
        {"StepType": "Drag", "DragFrom": "test/Piece", "DragTo": "test/Slot", "BubbleTextLocalized": "test/drag"})");
    // No game time passes from here on, so the hint and the change of steps have to go by unscaled
    // time.
    Time::Scale(0);
    ASSERT_TRUE(Start(lesson));
    Tap("Gate");
    EXPECT_EQ(Notes(), "a") << "the hint isn't there yet";
    game.RunSeconds(0.3);
    const auto message = tutorials.Find("SafeArea/Bubble/Panel/Message")->GetComponent<Text>();
    EXPECT_EQ(message->Content(), "Hello!");
    Tap("Gate");
    EXPECT_EQ(Notes(), "b") << "the tap goes to the overlay alone";

    game.RunSeconds(0.5);
    // The second step lets only its click target through, so the handler of Shop stays silent.
    Tap("Shop");
    EXPECT_EQ(Notes(), "");
    Tap("Gate");
    EXPECT_EQ(Notes(), "Gate!");

    game.RunSeconds(0.5);
    EXPECT_EQ(message->Content(), "Drag it");
    const Vector2 piece = ScreenPointOf(*tutorials.Find("Piece")), slot = ScreenPointOf(*tutorials.Find("Slot"));
    // Let go away from the slot, the piece goes back and the step is still waiting.
    Drag(game, piece, piece + Vector2(0, 100));
    Release(game);
    EXPECT_EQ(Notes(), "<back>");
    Drag(game, piece, slot);
    Release(game);
    // The list ends within the drop: after "<", which begins the gesture, and before the piece
    // adds "Slot" and ">".
    EXPECT_EQ(Notes(), "<#.Slot>");
    EXPECT_FALSE(tutorials.service->IsTutorialActive());
    EXPECT_THAT(analytics.Take(), ElementsAre("tutorial_step tutorial_id=first tutorial_step_index=0",
                                              "tutorial_step tutorial_id=first tutorial_step_index=1",
                                              "tutorial_step tutorial_id=first tutorial_step_index=2",
                                              MatchesRegex("tutorial_completed tutorial_id=first duration=[0-9]+")));
    // With the tutorial over, a tap reaches the other buttons again.
    Tap("Shop");
    EXPECT_EQ(Notes(), "Shop!");
}

// Each step notes its letter as it is entered, and a second one when it is skipped.
std::string Passing(char letter, const std::string& keys) {
    // The letter has to be lower case: 'c' - 'a' + 'A' is 67, which is 'C'. The keys come last in
    // the object, so that the StepType in Tapped replaces the "None" given before it.
    return R"({"StepType": "None", "ExecuteOnEnter": [)" + Note({letter}) + R"(], "ExecuteOnManualSkip": [)" +
           Note({static_cast<char>(letter - 'a' + 'A')}) + "], " + keys + "}";
}

constexpr const char* Done = R"("SkipStepIfAnyTrue": [{"$type": "ConstantBooleanCondition"}])";
constexpr const char* DoneIfPreviousWas =
    R"("SkipOnlyIfPreviousSkipped": true, "SkipStepIfAnyTrue": [{"$type": "ConstantBooleanCondition"}])";
// Passing puts a comma before its keys, so a step that is not to be passed over needs some key
// too.
constexpr const char* ToDo = R"("BlockRaycasts": true)";
constexpr const char* Tapped = R"("StepType": "TapToContinue")";

TEST_F(Tutorials, StepsThatAreDoneArePassedOver) {
    // Step a is passed over, as having no previous step counts like a skipped one, and b is passed
    // over by its own condition. Step c plays, so d plays as well although its condition is true.
    // Step e is passed over, and f follows it because e was skipped.
    const auto lesson =
        TestTutorials::Define("first", Passing('a', DoneIfPreviousWas) + "," + Passing('b', Done) + "," +
                                           Passing('c', ToDo) + "," + Passing('d', DoneIfPreviousWas) + "," +
                                           Passing('e', Done) + "," + Passing('f', DoneIfPreviousWas));
    Start(lesson);
    game.RunSeconds(1);
    EXPECT_EQ(Notes(), "cd#.");
    // Step 3 is the last to play and ends while it is being entered, so the completion is reported
    // ahead of it.
    EXPECT_THAT(analytics.Take(),
                ElementsAre("tutorial_step tutorial_id=first tutorial_step_index=2", HasSubstr("tutorial_completed"),
                            "tutorial_step tutorial_id=first tutorial_step_index=3"));
}

TEST_F(Tutorials, SkippingRunsTheActionsOfTheStepsThatAreLeft) {
    const auto lesson =
        TestTutorials::Define("first",
                              Passing('a', ToDo) + "," + Passing('b', Tapped) + "," + Passing('c', Done) + "," +
                                  Passing('d', DoneIfPreviousWas) + "," + Passing('e', ToDo),
                              R"("SkipActions": [)" + Note("S") + "],");
    Start(lesson);
    game.RunSeconds(0.5);
    EXPECT_EQ(Notes(), "ab");
    Tap("SafeArea/Skip");
    // Step b is waiting for a tap and notes its skip as "B". Step c is done and d follows it, so
    // neither adds a letter, while e was still to come and adds "E". The list's own skip action
    // comes next, then the callback and the deactivation.
    EXPECT_EQ(Notes(), "BES#.");
    EXPECT_FALSE(tutorials.service->IsTutorialActive());
}

TEST_F(Tutorials, SkippingPassesOverAStepThatHasJustEnded) {
    Start(TestTutorials::Define("first", R"({"StepType": "None", "ExecuteOnExit": [)" + Note("x") +
                                             R"(], "ExecuteOnManualSkip": [)" + Note("S") + "]}, {}"));
    // No frame has run since the start, so the first step has ended but the list hasn't moved on.
    // Its exit action has noted "x", and the skip must not add "S" for the same step.
    tutorials.service->SkipCurrentTutorial();
    EXPECT_EQ(Notes(), "x#.");
}

TEST_F(Tutorials, AStepThatExpiresLeavesNoHandlerToTheNext) {
    Assets::Define("test/view", R"({"$type": "ViewIdentifier"})");
    Start(TestTutorials::Define("first", R"(
        {"StepType": "ClickButtonWithExpiration", "ClickTarget": "test/Shop",
         "WaitUntil": {"$type": "TutorialWaitUntilShow", "ViewIdentifier": "test/view"}},
        {"StepType": "ClickButton", "ClickTarget": "test/Shop"}, {})"));
    // Showing the view ends the first step without a click. The next one waits for the same
    // button, so a handler left behind would count the tap a second time. The empty third step
    // keeps the list open, which is why no "#." follows.
    Assets::Load<ViewIdentifier>("test/view")->OnShow();
    game.RunSeconds(0.3);
    Tap("Shop");
    EXPECT_EQ(Notes(), "Shop!");
}

// The last step waits for something in each of the ways, and the one before it has just ended.
TEST_F(Tutorials, ACancelledListDoesNotDisturbTheOneThatFollows) {
    Assets::Define("test/view", R"({"$type": "ViewIdentifier"})");
    const auto view = Assets::Load<ViewIdentifier>("test/view");
    TestTutorials::Define("next", R"({"StepType": "ClickButton", "ClickTarget": "test/Gate"}, {})");
    int number = 0;
    // In turn these wait for time, for the move on from a step that has just ended, for a tap and
    // for a view.
    for (const char* step : {R"({"StepType": "WaitForSeconds"})", R"({"StepType": "None"}, {})", "{}",
                             R"({"StepType": "WaitUntil",
                                 "WaitUntil": {"$type": "TutorialWaitUntilShow", "ViewIdentifier": "test/view"}})"}) {
        Start(TestTutorials::Define(std::to_string(++number), step,
                                    R"("HasChainedStepList": true, "ChainedStepList": "test/next",)"));
        tutorials.service->CancelCurrentTutorial();
        // The view is shown and a second passes only after the cancel, so that whatever the first
        // list was waiting for arrives while "next" is running. That has to stay at its first step
        // and show no tap hint.
        view->OnShow();
        game.RunSeconds(1);
        const Ref<ATutorialController>& overlay = tutorials.service->TutorialInstance();
        EXPECT_EQ(overlay->TutorialStepList()->Name(), "next") << step;
        EXPECT_EQ(overlay->CurrentStepIndex(), 0) << step;
        EXPECT_EQ(tutorials.Find("SafeArea/TapHint")->GetComponent<CanvasGroup>()->Alpha(), 0) << step;
        EXPECT_EQ(Notes(), "#") << step;
        tutorials.service->CancelCurrentTutorial();
        // The second cancel finds nothing left to end and must not add another ".".
        tutorials.service->CancelCurrentTutorial();
        view->OnHide();
        game.RunFrames();
        EXPECT_EQ(Notes(), ".") << step;
    }
}

// As it does where a click opens the view that the step waits for, or a drag is the last step.
TEST_F(Tutorials, AGestureThatBeginsTheNextListDoesNotCountInItToo) {
    Assets::Define("test/view", R"({"$type": "ViewIdentifier"})");
    const auto view = Assets::Load<ViewIdentifier>("test/view");
    tutorials.Find("Gate")->GetComponent<Button>()->OnClick().Add([view] { view->OnShow(); });
    TestTutorials::Define("last", R"({"StepType": "Drag", "DragFrom": "test/Slot", "DragTo": "test/Piece"}, {})");
    TestTutorials::Define("next", R"({"StepType": "Drag", "DragFrom": "test/Piece", "DragTo": "test/Slot"})",
                          R"("HasChainedStepList": true, "ChainedStepList": "test/last",)");
    Start(TestTutorials::Define("first", R"({"StepType": "ClickButtonWithExpiration", "ClickTarget": "test/Gate",
         "WaitUntil": {"$type": "TutorialWaitUntilShow", "ViewIdentifier": "test/view"}})",
                                R"("HasChainedStepList": true, "ChainedStepList": "test/next",)"));
    // This tap clicks the target and also opens the view, which are two reasons for the same step
    // to end. Only one may count: "#" comes once, and "next" is still waiting for its drag.
    Tap("Gate");
    game.RunSeconds(0.5);
    EXPECT_EQ(tutorials.service->CurrentTutorialStepList()->Name(), "next");

    // The drop that ends "next" also brings in "last", which asks for a drag the other way. The
    // gesture that is just finishing must not complete that one too.
    Drag(game, ScreenPointOf(*tutorials.Find("Piece")), ScreenPointOf(*tutorials.Find("Slot")));
    Release(game);
    EXPECT_EQ(Notes(), "Gate!#<Slot>");
    EXPECT_EQ(tutorials.service->CurrentTutorialStepList()->Name(), "last");
}

TEST_F(Tutorials, AClickThatCancelsTheTutorialDoesNotFinishItsStep) {
    // The cancel comes out of the very click that the step is waiting for. The notes have no "x",
    // since a cancelled step doesn't run its exit actions.
    tutorials.Find("Gate")->GetComponent<Button>()->OnClick().Add(
        [this] { tutorials.service->CancelCurrentTutorial(); });
    Start(TestTutorials::Define("first", R"({"StepType": "ClickButton", "ClickTarget": "test/Gate",
                                             "ExecuteOnExit": [)" +
                                             Note("x") + "]}, {}"));
    Tap("Gate");
    game.RunSeconds(0.5);
    EXPECT_EQ(Notes(), "Gate!#.");
}

TEST_F(Tutorials, AnActionThatCancelsTheTutorialLeavesTheNextListAlone) {
    TestTutorials::Define("next", R"({"StepType": "ClickButton", "ClickTarget": "test/Gate"}, {})");
    const std::string cancel = R"(: [{"$type": "CancelAction"}]})";
    // The list is cancelled by one of its own actions: on entering the second step, on leaving the
    // first or on skipping it. The JSON breaks off before the colon, which cancel supplies along
    // with the closing brace.
    const std::tuple<std::string, void (ATutorialController::*)()> cases[] = {
        {R"({}, {"StepType": "None", "ExecuteOnEnter")" + cancel, &ATutorialController::InvokeStepFinish},
        {R"({"ExecuteOnExit")" + cancel + ", {}", &ATutorialController::InvokeStepFinish},
        {R"({"ExecuteOnManualSkip")" + cancel + ", {}", &ATutorialController::Skip}};
    int number = 0;
    for (const auto& [steps, end] : cases) {
        Start(TestTutorials::Define(std::to_string(++number), steps,
                                    R"("HasChainedStepList": true, "ChainedStepList": "test/next",)"));
        // The chained list plays on the same overlay, so the index read further down is that of
        // "next". It stays 0 only if the interrupted call doesn't go on to advance the new list.
        const Ref<ATutorialController> overlay = tutorials.service->TutorialInstance();
        (*overlay.*end)();
        game.RunSeconds(1);
        EXPECT_EQ(overlay->CurrentStepIndex(), 0) << steps;
        Tap("Gate");
        EXPECT_EQ(Notes(), "#Gate!") << steps;
        tutorials.service->CancelCurrentTutorial();
        game.RunFrames();
        // Throws away the mark of this round's end, so that the next round starts with empty
        // notes.
        Notes();
    }
}

TEST_F(Tutorials, AnActionThatFailsHoldsNobodyUp) {
    // The failing action stands before the noting one both times, so "a" and "b" show that the
    // rest still runs, and index 1 shows that the step ends as usual. The two throws leave two
    // errors.
    Start(TestTutorials::Define("first", R"(
        {"StepType": "None", "ExecuteOnEnter": [{"$type": "FailingAction"}, )" +
                                             Note("a") + R"(],
         "ExecuteOnExit": [{"$type": "FailingAction"}, )" +
                                             Note("b") + "]}, {}"));
    game.RunSeconds(0.5);
    EXPECT_EQ(Notes(), "ab");
    EXPECT_EQ(tutorials.service->TutorialInstance()->CurrentStepIndex(), 1);
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("broken"), HasSubstr("broken")));
}

TEST_F(Tutorials, ACallbackThatFailsLeavesNoOverlay) {
    // The only step ends at once, which calls the throwing callback. The error is logged, and the
    // tutorial must still be deactivated.
    tutorials.service->TryStartTutorial(TestTutorials::Define("first", R"({"StepType": "None"})"),
                                        [] { throw InvalidOperationException("broken"); });
    game.RunFrames();
    EXPECT_FALSE(tutorials.service->IsTutorialActive());
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("broken")));
}

TEST_F(Tutorials, WhatAStepHasShownGoesWithIt) {
    Assets::Define("texts/test", R"({"$type": "StringTable", "entries": {"hello": {"en": "Hello!"}}})");
    TestTutorials::Define("next", "{}, {}");
    const std::string look = R"("BubbleTextLocalized": "test/hello", "OverlayType": "Spotlight",
                                "AdditionalSpotlightTargets": ["test/Gate"]})";
    // The text in look closes the brace of its step, so there are three steps: one that shows
    // things and ends at once, an empty one that must be dark, and one that shows them and waits.
    // The cancel then leads to the empty steps of "next", which must be dark and silent too.
    Start(TestTutorials::Define("first", R"({"StepType": "None", )" + look + ", {}, {" + look,
                                R"("HasChainedStepList": true, "ChainedStepList": "test/next",)"));
    const auto isLit = [this] { return tutorials.Find("Spotlight")->ActiveSelf(); };
    const auto isSpeaking = [this] { return tutorials.Find("SafeArea/Bubble/Panel")->ActiveSelf(); };
    game.RunSeconds(0.5);
    EXPECT_FALSE(isLit());

    Tap("Gate");
    game.RunSeconds(1);
    EXPECT_TRUE(isLit() && isSpeaking());
    tutorials.service->CancelCurrentTutorial();
    game.RunSeconds(1);
    EXPECT_FALSE(isLit() || isSpeaking());
}

TEST_F(Tutorials, AStepThatEndsEarlyTakesItsTapHintAlong) {
    Start(TestTutorials::Define("first", R"({"TapToContinueDelay": 0.5},
                                            {"StepType": "ClickButton", "ClickTarget": "test/Gate"}, {})"));
    // Ends the step before its delay of 0.5 seconds is over. If the hint still came, the tap on
    // Shop would count as a tap to continue, although the second step waits for Gate alone.
    tutorials.service->TutorialInstance()->InvokeStepFinish();
    game.RunSeconds(1);
    Tap("Shop");
    game.RunSeconds(0.5);
    EXPECT_EQ(tutorials.service->TutorialInstance()->CurrentStepIndex(), 1);
}

TEST_F(Tutorials, ListsThatLeadInACircleComeToAnEnd) {
    const char* chained = R"("HasChainedStepList": true, "ChainedStepList": "test/first",)";
    // The only step ends at once and the list names itself as the next, so without a stop it would
    // start again and again inside Start.
    const auto lesson = TestTutorials::Define("first", Passing('a', ToDo), chained);
    Start(lesson);
    EXPECT_EQ(Notes(), "a#.");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("lead back to it")));
    EXPECT_THAT(analytics.Take(),
                ElementsAre(HasSubstr("tutorial_completed"), "tutorial_step tutorial_id=first tutorial_step_index=0"));
}

TEST_F(Tutorials, AStepWithoutItsTargetEndsTheTutorial) {
    Assets::Define("test/Nothing", R"({"$type": "TutorialStagelReference"})");
    // A target can be lacking in three ways: nothing in the scene answers to the reference, no
    // reference is given, or a drag has its start but not its end.
    for (const char* step :
         {R"({"StepType": "ClickButton", "ClickTarget": "test/Nothing"})", R"({"StepType": "ClickButton"})",
          R"({"StepType": "Drag", "DragFrom": "test/Piece", "DragTo": "test/Nothing",
                                 "OverlayType": "Spotlight"})"}) {
        // Start still returns true. The failure then ends the list like any other end, with the
        // callback first and the deactivation after it.
        EXPECT_TRUE(Start(TestTutorials::Define("first", step)));
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Tutorial 'first' step at index '0' failed to start"),
                                                   HasSubstr("NullReference")));
        EXPECT_EQ(Notes(), "#.");
        game.RunFrames();
    }
}

TEST_F(Tutorials, WindowsAreReportedAndListsWithoutAnIdAreNot) {
    const auto events = AGame::GlobalEventAggregator();
    const auto nameless = Assets::Create<Lesson>("nameless");
    events->Trigger(EventTutorialStepEntered{{}, nameless});
    events->Trigger(EventTutorialCompleted{{}, nameless});
    // Each takes any number of errors, provided that all of them have this text.
    EXPECT_THAT(game.TakeErrors(), testing::Each(HasSubstr("'nameless' doesn't have an AnalyticsID defined!")));
    events->Trigger(EventTutorialWindowShown{{}, "heroes"});
    // Without an id the window leaves no event, while "heroes" is reported as a completed
    // tutorial.
    events->Trigger(EventTutorialWindowShown());
    EXPECT_THAT(analytics.Take(), ElementsAre("tutorial_completed tutorial_id=heroes"));
}

TEST_F(Tutorials, AClickTargetFeelsThePartOfTheClickThatIsAskedFor) {
    // With "Down" the press ends the list, so "#." stands between the press "v" and the release
    // "^". With "Up" the press isn't passed on to the piece, and the list ends after the release.
    for (const auto& [event, notes] : {std::pair("Down", "v#.^"), std::pair("Up", "^#.")}) {
        Start(TestTutorials::Define(
            event, R"({"StepType": "ClickButton", "ClickTarget": "test/Piece", "ClickTargetEvent": ")" +
                       std::string(event) + "\"}"));
        Tap("Piece");
        game.RunFrames();
        EXPECT_EQ(Notes(), notes);
    }
}

} // namespace
} // namespace Qorv
