/*
 * Checks how fed touches are spread over frames. The tests feed events first and then step through
 * frames by hand with BeginFrame, looking at the answers in between. Input's state is global, and
 * the tests count on finding no touches and nothing fed when they start.
 */
#include "engine/input/Input.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Input, TapsWithinOneFrameAreAllSeenOneChangeAFrame) {
    Input::FeedTap({10, 20});
    Input::FeedTap({30, 40});

    // The four fed events take four frames: a lift waits while its touch has just begun, and the
    // second tap waits until the first has been seen as over.
    for (const Vector2 position : {Vector2{10, 20}, Vector2{30, 40}}) {
        Input::BeginFrame();
        EXPECT_TRUE(Input::PointerPressed() && Input::PointerHeld());
        EXPECT_EQ(Input::PointerPosition(), position);
        Input::BeginFrame();
        EXPECT_TRUE(Input::PointerReleased() && !Input::PointerHeld());
        EXPECT_EQ(Input::PointerPosition(), position);
    }
    Input::BeginFrame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST(Input, FingersAndTheBackKeyLiftInFramesOfTheirOwn) {
    Input::FeedTouch(TouchPhase::Began, {10, 20}, 0);
    Input::FeedTouch(TouchPhase::Began, {30, 40}, 1);
    Input::BeginFrame();
    Input::FeedTouch(TouchPhase::Ended, {30, 40}, 1);
    Input::FeedTouch(TouchPhase::Ended, {10, 20}, 0);
    Input::FeedBackRelease();

    // The back key's release counts as this frame's lift, so both fingers wait. Finger 1 then goes
    // first because its lift was fed first.
    Input::BeginFrame();
    EXPECT_TRUE(Input::BackReleased());
    EXPECT_TRUE(std::ranges::none_of(Input::Touches(), &Touch::IsOver));
    for (const int finger : {1, 0}) {
        Input::BeginFrame();
        for (const Touch& touch : Input::Touches())
            EXPECT_EQ(touch.IsOver(), touch.fingerId == finger);
    }
    Input::BeginFrame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST(Input, AFingerThatWaitsHoldsUpNoOther) {
    Input::FeedTap({10, 20});
    Input::FeedTouch(TouchPhase::Began, {30, 40}, 1);
    Input::BeginFrame();
    // Finger 0's lift has to wait, yet the touch of finger 1 behind it in the queue is taken in.
    EXPECT_EQ(Input::Touches().size(), 2u);
}

// For each tap all fingers go down in turn, then all lift in turn.
void FeedDrumming(int fingers, int taps) {
    for (int tap = 0; tap < taps; ++tap)
        for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
            for (int finger = 0; finger < fingers; ++finger)
                Input::FeedTouch(phase, {10, 20}, finger);
}

// They could buy the same thing twice.
TEST(Input, TwoThumbsThatDoubleTapNeverLiftTogether) {
    FeedDrumming(2, 2);
    // The four lifts fall into the frames 2 to 5, in the order 0, 1, 0, 1, and the sixth frame
    // clears the last touch.
    for (int frame = 0; frame < 6; ++frame) {
        Input::BeginFrame();
        EXPECT_LE(std::ranges::count_if(Input::Touches(), &Touch::IsOver), 1);
    }
    EXPECT_TRUE(Input::Touches().empty());
}

TEST(Input, FingersThatDrumOnASlowPhoneDontWaitForEachOther) {
    constexpr int Fingers = 5;
    FeedDrumming(Fingers, 3);
    // After the first frame every finger still has two taps waiting, so all five lift together in
    // the second and begin again in the third. One lift a frame would take far longer.
    for (int frame = 0; frame < 3; ++frame)
        Input::BeginFrame();
    EXPECT_EQ(std::ranges::count(Input::Touches(), TouchPhase::Began, &Touch::phase), Fingers);
}

TEST(Input, MovesAddUpForEachFingerAndHoveringIsNoTouch) {
    Input::FeedTouch(TouchPhase::Moved, {5, 5});
    Input::BeginFrame();
    EXPECT_TRUE(Input::Touches().empty());
    EXPECT_EQ(Input::PointerPosition(), (Vector2{5, 5}));

    Input::FeedTouch(TouchPhase::Began, {0, 0}, 0);
    Input::FeedTouch(TouchPhase::Began, {100, 100}, 1);
    Input::BeginFrame();
    // Fed a frame after the touch began, since a move in the same frame would wait. The steps (3,
    // 0) and (4, -2) add up to (7, -2).
    Input::FeedTouch(TouchPhase::Moved, {103, 100}, 1);
    Input::FeedTouch(TouchPhase::Moved, {107, 98}, 1);
    Input::BeginFrame();

    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Stationary);
    EXPECT_EQ(Input::Touches()[1].phase, TouchPhase::Moved);
    EXPECT_EQ(Input::Touches()[1].delta, (Vector2{7, -2}));
}

} // namespace
} // namespace Engine
