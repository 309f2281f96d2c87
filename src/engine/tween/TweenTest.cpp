/*
 * Checks easing, curves and the behaviour of tweens without a running frame loop. Each fixture
 * test makes tweens over plain variables, moves the clock by hand through Pass, and compares the
 * variable and the collected notes with worked values. The tweens live in a shared schedule
 * outside the fixture, which the destructor empties. Most motions are linear, so an expected value
 * is a plain share of the way.
 */
#include "engine/tween/Tweens.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/tween/AnimationCurve.h"

namespace Engine {
namespace {

using testing::ElementsAre;

class TweenTest : public testing::Test {
protected:
    // Tweens left running hold references to the fixture's value, so they have to go before a
    // later test advances the schedule.
    ~TweenTest() override { Tweens::KillAll(); }

    // Getter and setter hold the variable by reference, so it must outlive each move of the tween.
    // Without an owner the tween is bound to no object's life.
    template <class T> static Property<T> Variable(T& value, Ref<Object> owner = {}) {
        return {owner, [&value] { return value; }, [&value](const T& next) { value = next; }};
    }
    static void Pass(float seconds) { Tweens::Advance(TweenPhase::Normal, seconds, seconds); }

    Tween LinearTo(float end, float duration, Ref<Object> owner = {}) {
        return Tweens::To(Variable(value, owner), end, duration).Eased(Ease::Linear);
    }
    // The list is held by reference and the word by value, so the word is still there when the
    // listener runs later.
    Action<> Note(std::string word) {
        return [&notes = notes, word] { notes.push_back(word); };
    }

    float value = 0;
    std::vector<std::string> notes;
};

TEST(Ease, EveryKindRunsFromZeroToOneThroughItsKnownMiddle) {
    for (int number = 0; number <= static_cast<int>(Ease::InOutBounce); ++number) {
        EXPECT_NEAR(EvaluateEase(static_cast<Ease>(number), 0, 2), 0, 1e-6) << number;
        EXPECT_NEAR(EvaluateEase(static_cast<Ease>(number), 2, 2), 1, 1e-6) << number;
        // A time slightly past the duration must still give a number, also for eases whose formula
        // takes a root.
        EXPECT_FALSE(std::isnan(EvaluateEase(static_cast<Ease>(number), 1.02f))) << number;
    }
    // Kinds are picked by number, so reordering the enum breaks this table. By hand: 0.4375 is 1 -
    // 0.75 squared, 0.578125 is 1 - 0.75 cubed and 0.015625 is 0.25 cubed.
    const std::pair<int, float> atAQuarter[] = {{0, 0.4375f},   {2, 0.07612f},   {9, 0.578125f},  {16, 0.015625f},
                                                {24, 0.70084f}, {26, -0.06414f}, {28, -0.09968f}, {30, 0.47266f}};
    for (const auto& [number, expected] : atAQuarter)
        EXPECT_NEAR(EvaluateEase(static_cast<Ease>(number), 0.25f), expected, 1e-4) << number;

    // An even count of flashes ends back at 0 and an odd one at 1, whatever the power.
    for (const float power : {-1.0f, 0.0f, 1.0f}) {
        EXPECT_EQ(EvaluateEase(Ease::Flash, 1, 1, 4, power), 0);
        EXPECT_EQ(EvaluateEase(Ease::Flash, 1, 1, 3, power), 1);
    }
    // A quarter of the way through four flashes the first has just reached its peak.
    EXPECT_EQ(EvaluateEase(Ease::Flash, 0.25f, 1, 4), 1);
}

TEST(AnimationCurve, FollowsItsSlopesAndIsLevelOutsideItsKeys) {
    // 1.5 is a quarter of the way from 1 to 3, so the value is 10 + 10 * 0.25.
    EXPECT_FLOAT_EQ(AnimationCurve::Linear(1, 10, 3, 20).Evaluate(1.5f), 12.5f);
    EXPECT_FLOAT_EQ(AnimationCurve::Smooth(0, 0, 1, 1).Evaluate(0.25f), 0.15625f);
    // The keys are given out of order. The infinite slope holds 3 until the key at 2 takes over
    // with 7.
    const AnimationCurve step({{2, 7}, {0, 3, 0, INFINITY}});
    EXPECT_THAT((std::array{step.Evaluate(-1), step.Evaluate(1.9f), step.Evaluate(5)}), ElementsAre(3, 3, 7));
}

TEST_F(TweenTest, ReadsItsStartAfterTheDelayThenCompletesAndIsKilled) {
    const Tween tween = LinearTo(10, 1).Delayed(0.5f).OnStart(Note("start")).OnComplete(Note("complete"));
    tween.OnKill(Note("kill"));
    Pass(0.25f);
    // Set during the delay, so 6 is the start. After 0.75 seconds the tween is 0.25 in: 6 + 4 *
    // 0.25 = 7.
    value = 6;
    Pass(0.5f);
    EXPECT_FLOAT_EQ(value, 7);
    Pass(5);
    EXPECT_EQ(value, 10);
    EXPECT_THAT(notes, ElementsAre("start", "complete", "kill"));

    // The handle outlives its tween, and calls on it then change nothing.
    tween.Rewind();
    EXPECT_EQ(value, 10);
    EXPECT_FALSE(tween.IsActive() || tween.IsPlaying() || tween.IsComplete());
}

TEST_F(TweenTest, EachWayToStopTellsItsOwnListeners) {
    using Stop = void (*)(const Tween&);
    // A plain kill leaves the value at 0. Completing runs the inner callback first, and skipping
    // callbacks silences everything but the kill.
    const std::tuple<Stop, float, std::vector<std::string>> cases[] = {
        {[](const Tween& tween) { tween.Kill(); }, 0, {"kill"}},
        {[](const Tween& tween) { tween.Kill(TweenEnding::Complete); }, 4, {"inner", "complete", "kill"}},
        {[](const Tween& tween) { tween.Complete(TweenCallbacks::Skip); }, 4, {"kill"}},
    };
    for (const auto& [stop, expectedValue, expectedNotes] : cases) {
        value = 0;
        notes.clear();
        const Storyboard storyboard = Storyboard::Create().Append(LinearTo(4, 1)).AppendCallback(Note("inner"));
        stop(storyboard.OnComplete(Note("complete")).OnKill(Note("kill")));
        // Longer than the storyboard, so one that had survived its stop would show in the value or
        // the notes.
        Pass(2);
        EXPECT_EQ(value, expectedValue);
        EXPECT_EQ(notes, expectedNotes);
    }
}

TEST_F(TweenTest, ACompletionListenerMayKillItsTweenAndStartAnother) {
    // With no duration it completes in the first pass. Killing it from its own listener must not
    // call that listener again, hence a single note.
    Tween tween = LinearTo(1, 0);
    tween.OnComplete([&] {
        notes.push_back("complete");
        tween.Kill(TweenEnding::Complete);
        tween = LinearTo(3, 1);
    });
    Pass(0.5f);
    // The new tween does not move in the pass that made it. Half a second later it is halfway from
    // 1 to 3.
    EXPECT_EQ(value, 1);
    Pass(0.5f);
    EXPECT_EQ(value, 2);
    EXPECT_THAT(notes, ElementsAre("complete"));
}

TEST_F(TweenTest, LoopsAlikeAloneAndAsAStoryboard) {
    const std::tuple<LoopType, float> cases[] = {
        {LoopType::Restart, 2.5f}, {LoopType::Yoyo, 7.5f}, {LoopType::Incremental, 10012.5f}};
    for (const auto& [type, expected] : cases) {
        for (const bool isStoryboard : {false, true}) {
            value = 0;
            const Tween tween = isStoryboard ? Storyboard::Create().Append(LinearTo(10, 1)) : LinearTo(10, 1);
            // Jumps to the middle of cycle 1000. The pass below leads to 1001.25, a quarter into
            // an odd cycle: 2.5 restarted, 7.5 on the way back, or 1001 * 10 + 2.5 when each cycle
            // adds to the last.
            tween.Looped(Tween::Endless, type).GoTo(1000.5f);
            // An endless tween has no end to go to, so this must leave it running where it is.
            tween.Complete();
            Pass(0.75f);
            EXPECT_FLOAT_EQ(value, expected) << isStoryboard;
            tween.Rewind();
            EXPECT_EQ(value, 0);
            tween.Kill();
        }
    }
}

TEST_F(TweenTest, AStoryboardPlacesItsStepsAndCallsBackOncePerCycle) {
    float other = 0;
    const Storyboard storyboard = Storyboard::Create();
    storyboard.Append(LinearTo(10, 1)).AppendCallback(Note("middle")).Append(LinearTo(0, 1).Delayed(1));
    storyboard.Join(Tweens::To(Variable(other), 6, 3).Eased(Ease::Linear)).AppendCallback(Note("last"));
    // Prepending shifts all earlier steps by a second. The value then moves from 1 to 2 and from 3
    // to 4, and the other from 3 to 6. The duration of 6 is that of one cycle.
    storyboard.PrependInterval(1).PrependCallback(Note("first")).Looped(2);
    EXPECT_EQ(storyboard.Duration(), 6);

    Pass(2);
    // At 3.5 seconds the second motion is halfway from 10 to 0, and the joined one has done 0.5 of
    // its 3 seconds: 6 / 6 = 1.
    Pass(1.5f);
    EXPECT_EQ(value, 5);
    EXPECT_EQ(other, 1);
    // At 6.5 the second cycle is still in its opening interval, so both variables are back at
    // their start values.
    Pass(3);
    EXPECT_EQ(value, 0);
    EXPECT_EQ(other, 0);
    EXPECT_THAT(notes, ElementsAre("first", "middle", "last", "first"));
}

TEST_F(TweenTest, OneThatJoinsADelayedOneStartsWithIt) {
    float other = 0;
    for (const auto add : {&Storyboard::Append, &Storyboard::Prepend}) {
        const Storyboard storyboard = (Storyboard::Create().*add)(LinearTo(10, 1).Delayed(1));
        // The joined one begins after the delay of 1 and lasts 2, which makes 3. Starting along
        // with the delay would make 2.
        EXPECT_EQ(storyboard.Join(Tweens::To(Variable(other), 1, 2)).Duration(), 3);
    }
}

TEST_F(TweenTest, PlaysBackwardsFromItsEndUntilItIsRewound) {
    value = 2;
    const Storyboard storyboard =
        Storyboard::Create().Append(LinearTo(10, 1)).Append(LinearTo(20, 1)).AppendInterval(1);
    // Without AutoKill(false), completing would kill the storyboard before it could play
    // backwards.
    storyboard.AutoKill(false).OnRewound(Note("rewound")).Complete(TweenCallbacks::Skip);
    storyboard.PlayBackwards();
    storyboard.AutoKill(true);
    // Goes back from 3 to 1.5 seconds, halfway through the motion from 10 to 20.
    Pass(1.5f);
    EXPECT_EQ(value, 15);
    Pass(2);
    EXPECT_EQ(value, 2);
    EXPECT_THAT(notes, ElementsAre("rewound"));
    EXPECT_FALSE(storyboard.IsActive());
}

TEST_F(TweenTest, MovesOnlyInItsPhaseAndByItsClock) {
    LinearTo(8, 1).InPhase(TweenPhase::Late).Unscaled().TimeScale(2);
    Pass(1);
    // Scaled time stands still here. The unscaled 0.25 at double speed gives half the way to 8.
    Tweens::Advance(TweenPhase::Late, 0, 0.25f);
    EXPECT_EQ(value, 4);
}

TEST_F(TweenTest, IsFoundByTargetOrIdAndEndsWithItsObject) {
    auto owner = std::make_unique<Object>();
    const Ref<Object> id = New<Object>();
    LinearTo(5, 1, owner.get()).Id(id);
    Tweens::Complete(id);
    EXPECT_EQ(value, 5);

    const Tween alone = LinearTo(9, 1, owner.get()).OnComplete(Note("alone"));
    const Tween endless = Storyboard::Create().Append(LinearTo(9, 1, owner.get())).Looped(Tween::Endless);
    float other = 0;
    // Only the first step belongs to the object. When that is gone the step writes nothing but
    // keeps its second, and the next step still runs to its end.
    Storyboard::Create().Append(LinearTo(9, 1, owner.get())).Append(Tweens::To(Variable(other), 1, 1));
    EXPECT_TRUE(Tweens::IsTweening(owner.get()));
    owner.reset();
    Pass(2);
    EXPECT_EQ(value, 5);
    EXPECT_EQ(other, 1);
    EXPECT_FALSE(alone.IsActive() || endless.IsActive());
    EXPECT_THAT(notes, ElementsAre());
}

TEST_F(TweenTest, BlendedPunchesAndShakesLeaveOtherMotionAlone) {
    Vector3 place(1, 1, 0);
    Tweens::Punch(Blended(Variable(place)), {5, 0, 0}, 1);
    Tweens::Shake(Blended(Variable(place)), {3, 0, 0}, 0.7f);
    // A blended tween adds its change to what is there, so y goes from 1 to 5 while the other two
    // move x.
    Tweens::To(Blended(Variable(place)), Vector3(0, 4, 0), 1);
    float farthest = 0;
    for (int frame = 0; frame < 60; ++frame) {
        Pass(1 / 60.0f);
        farthest = std::max(farthest, std::abs(place.x - 1));
    }
    EXPECT_GT(farthest, 3);
    // Sixty float steps of 1 / 60 add up with rounding, hence the tolerance.
    EXPECT_LT(Distance(place, Vector3(1, 5, 0)), 1e-4);
}

TEST_F(TweenTest, TurnsTheShortWayUnlessToldOtherwise) {
    // Halfway from 10 towards 340: the short way is -30, so 10 - 15 = 355. The long way is 330, so
    // 10 + 165 = 175. Adding 340 gives 10 + 170 = 180.
    const std::pair<RotateMode, float> cases[] = {
        {RotateMode::Fast, 355}, {RotateMode::FastBeyond360, 175}, {RotateMode::LocalAxisAdd, 180}};
    for (const auto& [mode, halfway] : cases) {
        Quaternion rotation = Quaternion::Euler(0, 0, 10);
        Tweens::Turn(Variable(rotation), {0, 0, 340}, 2, mode).Eased(Ease::Linear).GoTo(1);
        EXPECT_NEAR(rotation.EulerAngles().z, halfway, 0.01);
    }
}

TEST_F(TweenTest, TypesWholeLettersAndWholeTags) {
    std::string text;
    // Four letters in four seconds, as a tag counts with the letter after it and a Cyrillic letter
    // of two bytes counts once.
    Tweens::Type(Variable(text), "ж<b>ук</b>!", 4).Eased(Ease::Linear).OnUpdate([&] { notes.push_back(text); });
    for (int second = 0; second < 4; ++second)
        Pass(1);
    EXPECT_THAT(notes, ElementsAre("ж", "ж<b>у", "ж<b>ук", "ж<b>ук</b>!"));
}

} // namespace
} // namespace Engine
