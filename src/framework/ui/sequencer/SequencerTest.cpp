/*
 * Checks the order and timing of sequenced actions by letting them write letters into one trace
 * string, which is then compared as a whole. The fixture has two ways to move on: Update drives
 * the main sequence directly with a chosen time step, while RunFrames advances the test world and
 * then the whole sequencer, as tweens and immediate actions need. Both reach the same queue, since
 * the fixture's sequence is the sequencer's main one. The last test does without the fixture and
 * lets a TestGame drive the global sequencer.
 */
#include "framework/ui/sequencer/Sequencer.h"

#include "engine/canvas/Image.h"
#include "engine/tween/Shortcuts.h"
#include "framework/ui/sequencer/DelayedActions.h"
#include "framework/ui/sequencer/FadeActions.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/ui/sequencer/RoutineActions.h"
#include "framework/ui/sequencer/TweenActions.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using SequenceActions::Sequence;
using testing::ElementsAre;
using testing::HasSubstr;

Routine TwoSteps(std::string* trace) {
    *trace += "1";
    // Far longer than the tests run, to show that the length of the wait doesn't count here: the
    // second step comes with the next update.
    co_await Wait::Seconds(100);
    *trace += "2";
}

// Fades its image out, if that is still there when its turn comes.
struct FadeOut : CustomTarnelSequenceAction {
    explicit FadeOut(Ref<Image> image) : image(std::move(image)) {}

    // Gives false for a destroyed image and leaves the tween empty, which makes the action
    // complete without animating.
    bool TryGetAnimation(Tween& tween) override { return image && (tween = Tweens::Fade(*image, 0, 0.1f)); }
    void HandleActionCompleted() override { ++completions; }

    Ref<Image> image;
    int completions = 0;
};

struct Sequencing : testing::Test {
    Ref<ASequenceAction> Note(char letter, float delay = 0, std::uint16_t frameDelay = 0) {
        return New<CallbackSequenceAction>([trace = &trace, letter] { *trace += letter; }, delay, frameDelay);
    }

    Ref<FloatTweenSequenceAction> FadeTo(float target, Ease ease = Ease::Linear) {
        return New<FloatTweenSequenceAction>([value = &value](float now) { *value = now; },
                                             [value = &value] { return *value; }, target, 1, ease);
    }

    Ref<TarnelSequenceAction> OneSecondTween() {
        const auto action = New<TarnelSequenceAction>(
            Tweens::Progress(sequencer, 1, [value = &value](float progress) { *value = progress; }));
        action->OnComplete().Add([trace = &trace](auto) { *trace += "C"; });
        action->OnKill().Add([trace = &trace](auto) { *trace += "K"; });
        action->OnDisposed().Add([trace = &trace](auto) { *trace += "D"; });
        return action;
    }

    // Each update leaves a dot in the trace.
    void Update(int count = 1, float deltaTime = 0.25f) {
        for (int i = 0; i < count; ++i, trace += '.')
            sequence->Update(deltaTime);
    }

    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            world.RunFrames();
            sequencer->OnUpdate();
        }
    }

    TestWorld world;
    // The actions hold pointers to trace and value. Members are destroyed in reverse order, so
    // both must stand before the sequencer to outlive it.
    std::string trace;
    float value = 0;
    Ref<Sequencer> sequencer = New<Sequencer>();
    Ref<Sequence> sequence = sequencer->MainSequence();
};

} // namespace

TEST_F(Sequencing, AQueueRunsWhatIsDueInOneFrameAndStartsAgainWhenGivenMore) {
    sequence->Append(Note('a'));
    sequence->Append(Note('b'));
    sequence->Append(Note('c', 0.3f, 1));
    sequence->Append(New<CoroutineSequenceAction>(TwoSteps(&trace)));
    Update(6);
    // The dots split this into six updates: a and b share the first, the delayed c and the
    // coroutine's 1 fall into the fifth, and 2 comes in the sixth.
    EXPECT_EQ(trace, "ab....c1.2.");
    EXPECT_TRUE(sequence->IsCompleted());

    sequence->Append(Note('d'));
    // Nothing has started yet, but IsPlaying also counts waiting actions.
    EXPECT_TRUE(sequencer->IsPlaying());
    Update();
    EXPECT_EQ(trace, "ab....c1.2.d.");
}

TEST_F(Sequencing, PrependingPassesThePlayingActionOnlyOnRequest) {
    const auto gate = New<WaitingSequenceAction>();
    sequence->Append(gate);
    sequence->Append(Note('c'));
    Update();
    // The gate is playing by now, so b lands behind it and must wait until it opens, while a goes
    // in front and runs in the next update.
    sequence->Prepend(Note('b'));
    sequence->Prepend(Note('a'), {}, PrependPlace::First);
    Update();
    gate->IsFinished(true);
    Update();
    EXPECT_EQ(trace, ".a.bc.");
}

TEST_F(Sequencing, AParallelPassSurvivesChangesToItsList) {
    sequence->RunActionsInParallel(true);
    const Ref<ASequenceAction> doomed = Note('x');
    sequence->Append(New<CoroutineSequenceAction>(TwoSteps(&trace)));
    sequence->Append([&] {
        // Both changes hit the list in mid-pass. The doomed action is still to come and must not
        // run. The new p lands before the current position, so it waits for the second update,
        // where it runs ahead of the coroutine's 2.
        doomed->Kill();
        sequence->Prepend(Note('p'), {}, PrependPlace::First);
    });
    sequence->Append(Note('a'));
    sequence->Append(doomed);
    Update(2);
    EXPECT_EQ(trace, "1a.p2.");
    EXPECT_TRUE(sequence->IsCompleted());
}

TEST_F(Sequencing, TracksRunBesideTheListAndGoWhenTheyAreDone) {
    const Ref<ASequenceAction> deep = Note('t', 0, 1);
    deep->StringID("deep");
    sequence->Append(New<WaitingSequenceAction>());
    sequence->Append(deep, "a.b");
    // The dot makes nested tracks, b inside a, so no track bears the whole name "a.b". Even the
    // flat search looks into them, as the next check shows.
    EXPECT_FALSE(sequence->ContainsTrackSequence("a.b"));
    EXPECT_EQ(sequence->GetSequenceAction("deep", SequenceSearch::Flat), deep);
    EXPECT_EQ(deep->PrintTrackPath(), "[Sequence].a.b.deep");

    WaitForSequenceEnd forTrack(sequencer, "a"), forAll(sequencer);
    Update();
    // The frame delay of 1 keeps the track alive through the first update. In the second, t runs
    // and both tracks go, while the waiting action in the main list still holds up forAll.
    EXPECT_TRUE(forTrack.KeepWaiting());
    Update();
    EXPECT_EQ(trace, ".t.");
    EXPECT_FALSE(forTrack.KeepWaiting());
    EXPECT_FALSE(sequence->ContainsTrackSequence("a"));
    EXPECT_TRUE(forAll.KeepWaiting());
}

TEST_F(Sequencing, CompletingRunsCallbacksOnlyOnRequestAndKillingReachesEverything) {
    sequence->Append(Note('x', 5));
    // The x never shows up in the trace, since its callback is skipped although the action counts
    // as completed.
    sequence->Complete(TweenCallbacks::Skip);
    EXPECT_TRUE(sequence->IsCompleted());

    const Ref<ASequenceAction> inTrack = Note('c', 5);
    sequence->Append(Note('a', 5));
    sequence->Append(Note('b', 5));
    sequence->Append(inTrack, "side");
    // Ending with Complete runs the callbacks despite their delay of 5, first those in the list
    // and then the one in the track.
    sequence->Kill(TweenEnding::Complete);
    EXPECT_EQ(trace, "abc");
    EXPECT_FALSE(inTrack->IsActive() || sequence->IsActive() || sequence->HasActions());
    // Reset tells whether the action had been disposed: yes after the kill, no once it has been
    // revived.
    EXPECT_TRUE(inTrack->Reset());
    EXPECT_FALSE(inTrack->Reset());
}

TEST_F(Sequencing, ACallbackMayCompleteTheQueueThatItStandsIn) {
    sequence->Append([&] {
        trace += 'a';
        // Completes the queue from inside its first action. The b must run within the same update,
        // and a must not run a second time.
        sequence->Complete();
    });
    sequence->Append(Note('b'));
    Update();
    EXPECT_EQ(trace, "ab.");
    EXPECT_TRUE(sequence->IsCompleted());
}

TEST_F(Sequencing, AnActionThatThrowsIsLoggedAndTriedAgain) {
    sequence->Append([&] {
        // The first update throws and adds only its dot. That dot makes the trace non-empty, so
        // the second try succeeds and the queue moves on to a.
        if (trace.empty()) throw InvalidOperationException("not yet");
    });
    sequence->Append(Note('a'));
    Update(2);
    EXPECT_EQ(trace, ".a.");
    EXPECT_THAT(world.TakeErrors(),
                ElementsAre(HasSubstr("[CallbackSequenceAction] Unhandled exception caught!"), HasSubstr("not yet")));
}

TEST_F(Sequencing, AFadeFollowsTheScalesAroundItAndNeverOvershoots) {
    const auto fade = FadeTo(10);
    fade->LocalTimeScale(0.5f);
    sequence->Append(fade, "side");
    sequencer->TimeScale(4);
    Update(2);
    // The scales multiply: 4 × 0.5 = 2. One update then brings 0.25 × 2 × 10 = 5, so of the two
    // updates only one has moved the value.
    EXPECT_EQ(fade->TimeScale(), 2);
    EXPECT_EQ(value, 5);
    Update();

    sequencer->TimeScale(1);
    // Starts from the 10 reached so far. OutBack swings past its target before it settles, so the
    // value must be held at 20 while the fade is still running.
    sequence->Append(FadeTo(20, Ease::OutBack));
    Update(4);
    EXPECT_EQ(value, 20);
    EXPECT_FALSE(sequence->IsCompleted());
}

TEST_F(Sequencing, ATweenWaitsForItsTurnAndRunsAtTheSequencesPace) {
    const auto gate = New<WaitingSequenceAction>();
    sequencer->Append(gate);
    sequencer->Append(OneSecondTween());
    RunFrames(5);
    EXPECT_EQ(value, 0);
    gate->IsFinished(true);
    RunFrames(1);
    // Set after the tween has started, so the new scale has to reach a running tween through
    // OnTimeScaleChanged.
    sequencer->TimeScale(2);
    RunFrames(32);
    EXPECT_EQ(value, 1);
    EXPECT_EQ(trace, "CD");

    OneSecondTween()->Kill();
    OneSecondTween()->Kill(TweenEnding::Complete);
    // After the CD of the queued tween, the plain kill adds KD and the kill that completes first
    // adds CKD.
    EXPECT_EQ(trace, "CDKDCKD");
}

TEST_F(Sequencing, ATweenThatDiesWithItsObjectDoesNotHoldUpTheQueue) {
    const auto image = [&] {
        return world.Build(R"({"rect": {}, "components": [{"$type": "Image"}]})")->GetComponent<Image>();
    };
    const auto first = image(), second = image();
    const auto interrupted = New<FadeOut>(first), tooLate = New<FadeOut>(first), finished = New<FadeOut>(second);
    sequencer->Append(interrupted);
    sequencer->Append(New<TarnelSequenceAction>(Tweens::Fade(*first, 1, 0.1f)));
    sequencer->Append(tooLate);
    sequencer->Append(New<GraphicColorSequenceAction>(second, Color::Red(), 0.1f, AfterFade::Disable));
    sequencer->Append(finished);
    RunFrames(2);
    // Strikes while the first fade is under way. The two actions behind it on the same image then
    // come to their turn with nothing left to animate.
    DestroyNow(first);
    RunFrames(30);
    EXPECT_TRUE(sequencer->IsCompleted());
    // The interrupted fade is killed and so never reports completion. The late one finds no image
    // and completes at once, and the last one ends normally.
    EXPECT_THAT((std::array{interrupted->completions, tooLate->completions, finished->completions}),
                ElementsAre(0, 1, 1));
    EXPECT_EQ(second->GetColor(), Color(1, 0, 0, 0));
    EXPECT_FALSE(second->Enabled());
}

TEST_F(Sequencing, ImmediateActionsRunLastToFirstAndStopWithTheSequencer) {
    const Ref<ASequenceAction> removed = Note('x'), killed = Note('y');
    sequencer->AddSingleImmediate(Note('c'));
    sequencer->AddSingleImmediate(killed);
    sequencer->AddSingleImmediate(removed);
    sequencer->AddSingleImmediate(Note('b'));
    // When this runs at index 4, the removed action is at index 2 and still to come. The walk must
    // shift by one to reach b, which has moved from 3 to 2.
    sequencer->AddSingleImmediate(New<CallbackSequenceAction>([&] { sequencer->RemoveSingleImmediate(removed); }));
    sequencer->AddSingleImmediate(Note('a'));
    sequencer->Pause(true);
    RunFrames(1);
    EXPECT_EQ(trace, "");

    sequencer->Pause(false);
    killed->Kill();
    RunFrames(1);
    // Retiring the killed action ended this pass, so c comes a frame later.
    EXPECT_EQ(trace, "ab");
    RunFrames(1);
    EXPECT_EQ(trace, "abc");
}

TEST_F(Sequencing, APauseDoesNotCutADelayShort) {
    const auto immediate = OneSecondTween(), queued = OneSecondTween();
    immediate->Delay(1);
    queued->Delay(1);
    sequencer->AddSingleImmediate(immediate);
    // Finishes first, so that the queued tween stands at the head of the list, where Pause and
    // Play reach it, while it waits out its delay.
    sequencer->Append([] {});
    sequencer->Append(queued);
    RunFrames(2);
    sequencer->Pause(true);
    sequencer->Pause(false);
    RunFrames(30);
    EXPECT_FALSE(immediate->IsPlaying());
    EXPECT_FALSE(queued->IsPlaying());
    RunFrames(100);
    EXPECT_EQ(trace, "CDCD");
}

TEST(GlobalSequencer, IsRegisteredOnceAndDrivenByTheGame) {
    TestGame game;
    // Throws as long as no global sequencer is registered.
    EXPECT_THROW(WaitForGlobalSequenceEnd(), Exception);
    SequencerInitializer initializer;
    EXPECT_TRUE(initializer.Load({}).IsDone());
    int calls = 0;
    AGame::Service<IGlobalSequencer>()->Append([&] { ++calls; }, 0.1f);
    // A second load must leave the registered sequencer in place, or the callback still waiting in
    // it would be lost.
    EXPECT_TRUE(initializer.Load({}).IsDone());

    WaitForGlobalSequenceEnd wait;
    EXPECT_TRUE(game.RunUntil([&] { return !wait.KeepWaiting(); }, 0.2));
    EXPECT_EQ(calls, 1);
}

} // namespace Qorv
