/*
 * Builds windows from JSON and runs them frame by frame to check that the different kinds of
 * animation behave alike. The first test opens and closes them, both to the natural end and cut
 * short, and compares the scale on the way and at the end. The second checks how soon the closing
 * of a lone segment is done. Tasks start at the call and go on as the game runs, so the tests keep
 * them and ask later.
 */
#include "framework/view/windows/animation/WindowAnimationController.h"

#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Every kind, authored to grow its object from 0.5 to 1 in half a second and to shrink it again.
const char* const Kinds[] = {
    R"({"$type": "WindowTweenAnimationController",
        "OpenAnimation": {"Sequence": [{"Do": "TransformScale", "To": 1, "Duration": 0.5}]},
        "CloseAnimation": {"Sequence": [{"Do": "TransformScale", "To": 0.5, "Duration": 0.5}]}})",
    R"({"$type": "WindowAnimationPresetsController", "Content": "#", "OpenAnimationPreset": {"Content": ["grow"]}})",
    R"({"$type": "WindowAnimationController", "OpenAnimationFramesDelay": 0, "AnimationSegments": ["#"]},
       {"$type": "WindowTarnelSegment", "AnimationTarget": "#", "TarnelAnimation": "grow"})",
    R"({"$type": "WindowAnimationController", "OpenAnimationFramesDelay": 0, "AnimationSegments": ["#"]},
       {"$type": "WindowAnimationBridge", "Animator": "#"},
       {"$type": "Animator", "unscaled": true, "controller": {
         "states": [
           {"name": "ClosedIdle", "clip": {"length": 1, "tracks": [{"scale": [[0, 0.5]]}]}},
           {"name": "OpenIdle"},
           {"name": "Open", "clip": {"length": 0.5, "loop": false, "tracks": [{"scale": [[0, 0.5], [0.5, 1]]}],
                                     "events": [{"time": 0.5, "call": "OnOpenAnimationFinished"}]}},
           {"name": "Close", "clip": {"length": 0.5, "loop": false, "tracks": [{"scale": [[0, 1], [0.5, 0.5]]}],
                                      "events": [{"time": 0.5, "call": "OnCloseAnimationFinished"}]}}],
         "transitions": [{"from": ["ClosedIdle", "Close"], "to": "Open", "when": ["isOpen"]},
                         {"from": ["OpenIdle", "Open"], "to": "Close", "when": ["!isOpen"]}]}})",
};

TEST(WindowAnimations, PlayBothWaysWhileTheGameIsPausedAndCanBeCutShort) {
    TestGame game;
    Time::Scale(0);
    // Game time stands still, so the asset has to be independent of it for the segment that plays
    // it alone.
    Assets::Define("grow", R"({"$type": "TarnelScaleAnimation", "StartState": 0.5, "EndState": 1,
                               "Duration": {"Max": 0.5}, "TimeScaleIndependent": true})");
    for (const std::string kind : Kinds) {
        SCOPED_TRACE(kind);
        const auto window = game.Build(R"({"components": [)" + kind + "]}")->GetComponent<AWindowAnimationController>();
        const auto scale = [&] { return window->GetTransform().LocalScale().x; };
        for (const bool isCutShort : {false, true}) {
            // The opening comes first, because it puts the object at 0.5 itself, while the first
            // kind's closing starts from the scale that the opening leaves.
            for (const bool opens : {true, false}) {
                const Task<bool> animation = opens ? window->AnimateOpen() : window->AnimateClose();
                game.RunFrames(15);
                EXPECT_TRUE(window->IsAnimating());
                // Half way is 0.5 + 0.5 / 2 = 0.75 in both directions, and the margin allows for a
                // few frames more or less.
                EXPECT_NEAR(scale(), 0.75f, 0.08f);
                if (isCutShort) window->FinishAnimation();
                // Another 20 frames outlast the second half. After a cut, one frame is enough for
                // the waiting coroutines to end.
                game.RunFrames(isCutShort ? 1 : 20);
                EXPECT_TRUE(animation.IsDone());
                EXPECT_FALSE(window->IsAnimating());
                EXPECT_NEAR(scale(), opens ? 1 : 0.5f, 0.001f);
            }
        }
    }
}

TEST(WindowAnimations, ASegmentHasClosedAsSoonAsNothingIsLeftToMove) {
    TestGame game;
    // Rests until 0.5 and moves until 1, so backwards it moves first and has just the rest left.
    Assets::Define("late", R"({"$type": "TarnelScaleAnimation", "Duration": {"Min": 0.5, "Max": 1}})");
    for (const std::string keys :
         {R"("WindowTarnelSegment", "TarnelAnimation": "late")", R"("WindowTarnelSegments")"}) {
        const auto object = game.Build(R"({"components": [{"AnimationTarget": "#", "$type": )" + keys + "}]}");
        const Task<bool> closing = object->GetComponent<AWindowAnimationSegment>()->AnimateClose();
        // Lies between the end of the movement at 0.5 and the full length of 1, so a task that
        // also waited for the rest would fail.
        game.RunSeconds(0.6);
        EXPECT_TRUE(closing.IsDone()) << keys;
    }
}

} // namespace
} // namespace Qorv
