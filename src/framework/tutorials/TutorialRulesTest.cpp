/*
 * Checks the rules that decide when tutorials start, what counts as done and what authors are told
 * about their steps. Conditions are read straight from JSON, while step lists and queues are
 * defined as named assets and run by the service of the fixture. Errors that a test provokes are
 * taken from the game and compared, so their number matters as well as their text.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "framework/tutorials/TutorialConditions.h"
#include "framework/tutorials/TutorialStartTriggers.h"
#include "testing/TestTutorials.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// The text is read as a reference, so its "$type" picks the class. Without one it becomes a T, as
// in the tests of TutorialCondition.
template <class T = ICondition> Ref<T> Read(const std::string& json) {
    return JsonNetDataStorageUtils::Deserialize<Ref<T>>(json);
}

struct Five : AIntReference {
    int GetValue() const override { return 5; }
};
REGISTER_TYPE_AS("five", Five);

struct TutorialRules : testing::Test {
    TestGame game;
    TestTutorials tutorials{game};
};

TEST_F(TutorialRules, KnowWhatRunsAndWhatIsDone) {
    const auto runs = Read(R"({"$type": "TutorialActiveCondition"})");
    const auto isAnyLeft = Read(R"({"$type": "UncompletedTutsCond"})");
    const auto canWalk = Read<IRequirement>(R"({"$type": "IsTutorialFlagCompleted", "TutorialFlag": "walk"})");
    int changes = 0;
    canWalk->StateChangedSignal()->AddListener([&] { ++changes; });
    // Changes of the flag are signalled from here on, until the listeners are unregistered at the
    // end.
    canWalk->RegisterListeners();

    // The flag is marked by an action for a manual skip, so it is still open while the tutorial
    // runs and done once it was skipped.
    tutorials.service->TryStartTutorial(TestTutorials::Define("first", R"(
        {"ExecuteOnManualSkip": [{"$type": "MarkTutorialFlagCompleted", "Flag": "walk"}]})"));
    EXPECT_TRUE(runs->Evaluate());
    EXPECT_FALSE(canWalk->Evaluate());
    tutorials.service->SkipCurrentTutorial();
    game.RunFrames();
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(runs->Evaluate());
    EXPECT_TRUE(canWalk->Evaluate());
    // Only "walk" is done so far. Skipping all tutorials below marks the remaining flags too, and
    // taking back one mark is enough to have something left again.
    EXPECT_TRUE(isAnyLeft->Evaluate());

    tutorials.service->SkipAllTutorials();
    EXPECT_FALSE(isAnyLeft->Evaluate());
    const auto run = TutorialFlagsTranslator::Instance()->GetDefinition("run");
    EXPECT_TRUE(run->IsCompleted());
    run->IsCompleted(false);
    EXPECT_TRUE(isAnyLeft->Evaluate());

    Destroy(tutorials.service);
    game.RunFrames();
    // The mark of "walk" was kept by the service, so with the service gone the condition no longer
    // holds. The condition still has its listeners then, and must cope with that when they are
    // removed.
    EXPECT_FALSE(canWalk->Evaluate());
    EXPECT_FALSE(run->IsCompleted());
    canWalk->UnregisterListeners();
    EXPECT_FALSE(Read(R"({"$type": "IsTutorialFlagCompleted"})")->Evaluate());
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Missing tutorial flag!"));
}

TEST_F(TutorialRules, ANumberIsComparedAndMayStandForASwitch) {
    // No rule is given, and the default one lets 5 pass against 4.
    EXPECT_TRUE(Read<TutorialCondition>(R"({"_SourceVal": {"$type": "five"}, "ActivationVal": 4})")->Evaluate());
    EXPECT_FALSE(Read<TutorialCondition>(R"({"_ActivationVal": 1, "_SourceVal":
        {"$type": "Qorv.RemoteConfigTutorialCondition, Qorv", "_RemoteConfigId": "lessons"}})")
                     ->Evaluate())
        << "no remote data";

    using enum ComparisonActivationRule;
    const auto passingBool = [](ComparisonActivationRule rule, int value) {
        return Read<TutorialCondition>(
                   Format(R"({{"_ActivationRule": {0}, "_ActivationVal": {1}}})", static_cast<int>(rule), value))
            ->GetPassingBool();
    };
    // A switch counts as 0 or 1. Equal to 1 lets only true pass and less than 1 only false, but 0
    // or more lets both pass, so no single value can be returned and it throws.
    EXPECT_EQ(passingBool(EqualsTo, 1), BoolActivationRule::IsTrue);
    EXPECT_EQ(passingBool(LessThan, 1), BoolActivationRule::IsFalse);
    EXPECT_THROW(passingBool(GreaterOrEqualsTo, 0), ArgumentException);
}

TEST_F(TutorialRules, AViewStartsItsTutorialWhenItIsShown) {
    Assets::Define("test/late", R"({"$type": "TutorialStagelReference"})");
    TestTutorials::Define("first", R"({"StepType": "ClickButton", "ClickTarget": "test/late"})");
    const auto trigger =
        game.Build(R"({"components": [{"$type": "TriggerTutorialOnShow", "TutorialPreset": "test/first",
        "ReferencedObjects": [{"ReferenceID": "test/late", "Value": "#Target"}]}], "children": [
        {"name": "Canvas", "rect": {}, "components": [{"$type": "Canvas"}], "children": [{"name": "Target"}]}]})")
            ->GetComponent<TriggerTutorialOnShow>();
    EXPECT_FALSE(trigger->IsVisible());
    trigger->OnShowView(nullptr);
    // Showing the view doesn't start the tutorial within the call; it takes the next frame. The
    // target of its step is the object that the trigger itself assigns to the reference.
    EXPECT_FALSE(tutorials.service->IsTutorialActive());
    game.RunFrames();
    EXPECT_EQ(tutorials.service->CurrentTutorialStepList()->Name(), "first");
}

// The first is over before the task could listen, and the second may not start.
TEST_F(TutorialRules, ATaskRunsTheTutorialsThatMayStart) {
    // The first notes "a" and ends at once, the second is disabled, and the third notes "c" as it
    // ends after one second. So at 0.5 seconds only "a" is there and the queue is busy, and at 1.5
    // both are there and it is free.
    TestTutorials::Define("1", R"({"StepType": "None", "ExecuteOnEnter": [)" + Note("a") + "]}");
    TestTutorials::Define("2", "{}", R"("Enabled": false,)");
    TestTutorials::Define("3", R"({"StepType": "WaitForSeconds", "SecondsToWait": 1, "ExecuteOnExit": [)" + Note("c") +
                                   "]}");
    Assets::Define("test/queue", R"({"$type": "TaskQueueDefinition", "Category": {}, "Tasks": [
        {"$type": "TutorialTask", "Presets": ["test/1", "test/2", "test/3"]}]})");
    const auto queue = Assets::Load<TaskQueueDefinition>("test/queue");
    queue->TryStartExecution();
    EXPECT_FALSE(tutorials.service->IsTutorialActive());
    game.RunSeconds(0.5);
    EXPECT_EQ(NoteAction::Notes, "a");
    EXPECT_TRUE(queue->IsExecuting());
    game.RunSeconds(1);
    EXPECT_EQ(NoteAction::Notes, "ac");
    EXPECT_FALSE(queue->IsExecuting());

    // This step waits for a tap, so its tutorial is still running when the queue starts. The task
    // must then end without waiting for it, or the queue would stay blocked.
    tutorials.service->TryStartTutorial(TestTutorials::Define("4", "{}"));
    queue->TryStartExecution();
    game.RunFrames(4);
    EXPECT_FALSE(queue->IsExecuting()) << "another tutorial runs";
}

TEST_F(TutorialRules, AQueueIsFreedWhenTheServiceGoesDuringItsTutorial) {
    TestTutorials::Define("1", "{}");
    Assets::Define("test/queue", R"({"$type": "TaskQueueDefinition", "Category": {}, "Tasks": [
        {"$type": "TutorialTask", "Presets": ["test/1"]}]})");
    const auto queue = Assets::Load<TaskQueueDefinition>("test/queue");
    queue->TryStartExecution();
    game.RunFrames(2);
    EXPECT_TRUE(tutorials.service->IsTutorialActive());
    // The service goes at once, in the middle of a step that nobody finishes. The task must take
    // this as the end of its tutorial, or the queue would stay busy for good.
    DestroyNow(tutorials.service);
    game.RunFrames();
    EXPECT_FALSE(queue->IsExecuting());
}

TEST_F(TutorialRules, AListIsReadyWhenAllItsConditionsHold) {
    constexpr const char* Met = R"({"$type": "ConstantBooleanCondition"})";
    constexpr const char* Unmet = R"({"$type": "ConstantBooleanCondition", "ActivationRule": "IsFalse"})";
    const auto isReady = [](const std::string& conditions) {
        // Counted on across the calls, so that each list is defined under a name of its own.
        static int count = 0;
        return TestTutorials::Define(Format("list-{0}", ++count), "{}", R"("StartConditions": [)" + conditions + "],")
            ->IsReadyToStart();
    };
    EXPECT_TRUE(isReady(""));
    EXPECT_TRUE(isReady(Met));
    // The unmet condition settles the answer before the null is reached. That is why the single
    // error expected below comes from the next call, where null is the only condition and counts
    // as not met.
    EXPECT_FALSE(isReady(std::string(Met) + "," + Unmet + ", null"));
    EXPECT_FALSE(isReady("null"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(testing::HasSubstr("start condition null!")));
}

TEST_F(TutorialRules, AStepSumsItselfUp) {
    Assets::Define("texts/test", R"({"$type": "StringTable", "entries": {"hello": {"en": "Hello"}}})");
    int count = 0;
    // Name and bubble text come first, and what the step waits for follows in brackets. With
    // neither of them it stands alone, without brackets. A bubble that is on but has no text is
    // named as empty, and a missing target or window reads NULL.
    for (const auto& [step, summary] : std::map<std::string, std::string>{
             {R"({"StepName": "Intro", "BubbleTextLocalized": "test/hello"})", R"(Intro "Hello" (Tap to continue))"},
             {R"({"StepType": "WaitForSeconds", "SecondsToWait": 1.5, "ShowBubble": false})", "Wait for 1.50s"},
             {R"({"StepType": "Drag", "DragFrom": "test/Piece", "StepName": "Pull", "ShowBubble": false})",
              "Pull (Drag from Piece to NULL)"},
             {R"({"StepType": "WaitUntil", "WaitUntil": {"$type": "WaitUntilWindow", "awaitingEvent": "Closed"}})",
              "<empty bubble> (Wait until 'Closed' of window NULL)"},
             {R"({"StepType": "None", "ShowBubble": false})", "Empty step"}}) {
        Ref<ATutorialStep> found;
        TestTutorials::Define(std::to_string(++count), step)->TryGetStep(0, found);
        EXPECT_EQ(found->GetStepSummary(), summary);
    }
}

TEST_F(TutorialRules, AuthorsAreToldOfMissingAndSuperfluousTargets) {
    const auto complaint = [](const std::string& step) {
        static int count = 0;
        const Ref<LessonStep> found = TestTutorials::Define(Format("step-{0}", ++count), step)->Steps()[0];
        std::string message;
        MessageType type{};
        const bool isFine =
            found->ValidateAdditionalSpotlightTargets(found->AdditionalSpotlightTargets(), message, type);
        EXPECT_EQ(type, isFine ? MessageType::None : MessageType::Warning);
        // The first word is enough to tell the messages apart. An empty message has no space, and
        // substr then returns it whole, which is empty.
        return message.substr(0, message.find(' '));
    };
    // A plain step without any target is warned about. Click and drag steps bring their own
    // targets, so there an additional one is too much.
    EXPECT_EQ(complaint("{}"), "At");
    EXPECT_EQ(complaint(R"({"AdditionalSpotlightTargets": ["test/Gate"]})"), "");
    EXPECT_EQ(complaint(R"({"StepType": "ClickButton", "ClickTarget": "test/Gate",
                            "AdditionalSpotlightTargets": ["test/Gate"]})"),
              "Click");
    EXPECT_EQ(complaint(R"({"StepType": "Drag", "DragTo": "test/Gate", "AdditionalSpotlightTargets": ["test/Gate"]})"),
              "Drag");
    EXPECT_EQ(complaint(R"({"StepType": "Drag", "DragTo": "test/Gate", "DragFrom": "test/Shop"})"), "");
}

} // namespace
} // namespace Qorv
