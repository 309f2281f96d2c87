/*
 * Runs progress bars, their decorators and controllers in a test game and checks what ends up on
 * screen. Each test builds an object from a JSON template with the children Delta, Main and Label,
 * changes a value, lets game time pass and reads the fills, colours or text. Checks in
 * mid-animation allow a tolerance, as they depend on easing and on the time step. Checks after it
 * has ended are exact or nearly so, to catch a tween that stops short or keeps running.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/Text.h"
#include "framework/ui/progress/AnchoredProgressBarFill.h"
#include "framework/ui/progress/BasicProgressBarController.h"
#include "framework/ui/progress/DeltaProgressBarController.h"
#include "framework/ui/progress/ProgressBarDecorators.h"
#include "framework/ui/progress/ProgressController.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct ProgressBars : testing::Test, TestGame {
    // Loads the sequencer to its end before a test body builds its first bar.
    ProgressBars() { Finish(New<SequencerInitializer>()->Load({})); }

    // Puts the given components on the root, where "#" refers to that object itself and "#Main" to
    // the child of that name.
    template <class T> Ref<T> Bar(const std::string& components) {
        const Ref<SceneObject> root = Build(R"({"rect": {}, "components": [)" + components + R"(], "children": [
            {"name": "Delta", "components": [{"$type": "Image"}]}, {"name": "Main", "components": [{"$type": "SlicedFillImage"}]},
            {"name": "Label", "components": [{"$type": "Text"}]}]})");
        // The images are picked by the order of the children, Delta before Main. The
        // SlicedFillImage is found as an Image too, so one pair of references serves for both
        // kinds.
        delta = root->GetComponentsInChildren<Image>()[0];
        main = root->GetComponentsInChildren<Image>()[1];
        return root->GetComponent<T>();
    }
    // The extra text is pasted right after the last field of the controller, so it must be empty
    // or begin with a comma.
    Ref<DeltaProgressBarController> DeltaBar(const std::string& more = "") {
        return Bar<DeltaProgressBarController>(R"({"$type": "DeltaProgressBarColorController"},
            {"$type": "DeltaProgressBarView", "MainScaledFilledImage": "#Main", "DeltaFillImage": "#Delta"},
            {"$type": "DeltaProgressBarController", "ProgressBarView": "#", "progress": 0.8)" +
                                               more + "}");
    }
    void ExpectFills(float mainFill, float deltaFill, float tolerance = 1e-5f) {
        EXPECT_NEAR(main->FillAmount(), mainFill, tolerance);
        EXPECT_NEAR(delta->FillAmount(), deltaFill, tolerance);
    }

    Ref<Image> main, delta;
    const std::string bothClocks[2] = {"", R"(, "DoNotUseTarnel": true)"};
};

TEST_F(ProgressBars, AnAnimatedBarGlidesAndAlwaysEndsAtItsLatestValue) {
    const auto bar = Bar<AnimatedProgressBarController>(
        R"({"$type": "BasicProgressBarDisplay", "FillImage": "#Delta", "ScaledFilledImage": "#Main"},
        {"$type": "AnimatedProgressBarController", "ProgressBarDisplay": "#", "progress": 0},
        {"$type": "ProgressBarGradientColorController"})");
    bar->Progress(1.5f);
    RunSeconds(0.5);
    EXPECT_NEAR(main->FillAmount(), 0.75f, 0.03f);

    // The jump comes in the middle of a glide. The exact comparison a second later shows that the
    // old glide no longer moves the fill.
    bar->JumpToProgress(0.5f);
    RunSeconds(1);
    EXPECT_EQ(main->FillAmount(), 0.5f);
    // The gradient squares its value: 0.5 becomes 0.25, which is a quarter of the way from red to
    // green.
    EXPECT_EQ(main->GetColor(), Color(0.75f, 0.25f, 0));

    // Two changes with no time between them: the bar must settle at the second. Both kinds of
    // image are wired here, so both fills are checked.
    bar->Progress(1);
    bar->Progress(0.5f);
    RunSeconds(1.5);
    ExpectFills(0.5f, 0.5f);
}

TEST_F(ProgressBars, ADeltaBarShowsALossAndAGainAsAnAreaThatGoesAway) {
    for (const std::string& clock : bothClocks) {
        SCOPED_TRACE(clock);
        const auto bar = DeltaBar(clock);
        // On a loss the main fill drops to 0.4 at once, while the delta fill still stands at 0.8
        // after 0.15 seconds. It then shrinks, to about 0.5 after 0.7 seconds, and meets the main
        // fill by 1.3.
        bar->Progress(0.4f);
        RunSeconds(0.15);
        ExpectFills(0.4f, 0.8f);
        EXPECT_EQ(delta->GetColor(), Color::Red());
        RunSeconds(0.55);
        ExpectFills(0.4f, 0.5f, 0.02f);
        RunSeconds(0.6);
        ExpectFills(0.4f, 0.4f);

        // On a gain the roles change: the delta fill marks 0.7 at once and the main fill grows up
        // to it.
        bar->SetProgressFromTo(0.2f, 0.7f);
        ExpectFills(0.2f, 0.7f);
        EXPECT_EQ(delta->GetColor(), Color::Green());
        RunSeconds(1.3);
        ExpectFills(0.7f, 0.7f);

        // StaticProgress leaves the lost area standing: the fills are still apart after the time
        // in which the other changes came to rest.
        bar->StaticProgress(0.3f);
        RunSeconds(1.3);
        ExpectFills(0.3f, 0.7f);
    }
}

TEST_F(ProgressBars, WhateverInterruptsADeltaBarItComesToRestAtItsValue) {
    using DeltaBarController = DeltaProgressBarController;
    // Covers a tiny step from the target, a target just below the displayed value, one below 0, a
    // jump, a jump followed by a tiny step, and a change made while animation is off.
    const std::function<void(DeltaBarController&)> interruptions[] = {
        [](DeltaBarController& bar) { bar.Progress(bar.Progress() - 0.005f); },
        [](DeltaBarController& bar) { bar.Progress(bar.DisplayedProgress() - 0.001f); },
        [](DeltaBarController& bar) { bar.Progress(-0.3f); },
        [](DeltaBarController& bar) { bar.JumpToProgress(0.9f); },
        [](DeltaBarController& bar) { bar.JumpToProgress(0.9f), bar.Progress(0.895f); },
        [](DeltaBarController& bar) { bar.Animate(false), bar.Progress(0.1f), bar.Animate(true); },
    };
    for (const std::string& clock : bothClocks) {
        for (const auto& interrupt : interruptions) {
            // The pointer difference is the index of the interruption, so a failure names its
            // case.
            SCOPED_TRACE(Format("{0} {1}", &interrupt - interruptions, clock));
            const auto bar = DeltaBar(clock);
            bar->Progress(0.4f);
            // At this point the fall from 0.8 to 0.4 is still under way, so each case interrupts a
            // live animation.
            RunSeconds(0.4);
            interrupt(*bar);
            RunSeconds(1.3);
            ExpectFills(bar->Progress(), bar->Progress());
        }
    }
}

TEST_F(ProgressBars, ThePercentageRunsWithADeltaBar) {
    const auto bar = Bar<DeltaProgressBarController>(R"({"$type": "ParentViewBehaviour"},
        {"$type": "DeltaProgressBarController"},
        {"$type": "ProgressBarPercentageDisplay", "ProgressBarController": "#", "ValueText": "#Label"})");
    const auto label = bar->GetComponentInChildren<Text>();
    bar->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    // The text shows the starting value at once when the view appears, without running up to it.
    EXPECT_EQ(label->Content(), "100%");
    bar->Progress(0.004f);
    RunSeconds(0.5);
    // OutCubic leaves an eighth of the way at half its time: 0.004 + 0.996 / 8 is about 0.13.
    EXPECT_NEAR(std::stoi(label->Content()), 13, 2);
    RunSeconds(1);
    EXPECT_EQ(label->Content(), "0%");

    // A jump back to the value that is still shown moves no fill, but it is news to the label.
    bar->Progress(1);
    bar->JumpToProgress(bar->DisplayedProgress());
    RunSeconds(1.5);
    EXPECT_EQ(label->Content(), "0%");
}

TEST_F(ProgressBars, AnAnchoredFillCoversItsShareLessThePadding) {
    const auto fill = Bar<AnchoredProgressBarFill>(
        R"({"$type": "AnchoredProgressBarFill", "fillDirection": "TopToBottom", "PaddingLeft": 6, "PaddingTop": 2})");
    fill->FillAmount(0.25f);
    const auto rect = fill->GetComponent<RectTransform>();
    // Filling from the top by 0.25 covers the top quarter, so the lower anchor lies at 1 - 0.25 =
    // 0.75. Padding on the left pushes the minimum corner inwards by 6, and padding at the top
    // pulls the maximum corner down by 2.
    EXPECT_EQ(rect->AnchorMin(), Vector2(0, 0.75f));
    EXPECT_EQ(rect->OffsetMin(), Vector2(6, 0));
    EXPECT_EQ(rect->OffsetMax(), Vector2(0, -2));
}

TEST_F(ProgressBars, SegmentsAreMadeOnDemandAndKept) {
    Assets::Define("segment", R"({"components": [{"$type": "Image"}]})");
    const auto bar =
        Build(R"({"components": [{"$type": "ProgressBarSegmentsController", "segmentTembrel": "segment"}]})");
    // Three segments are made, all hidden by -1, two of them shown again without making more, and
    // two added to reach five. The image count sees active segments only, while the child count
    // includes the hidden ones.
    for (const auto& [count, shown, made] : {std::tuple{3, 3u, 3}, {-1, 0u, 3}, {2, 2u, 3}, {5, 5u, 5}}) {
        bar->GetComponent<ProgressBarSegmentsController>()->SetSegmentCount(count);
        EXPECT_EQ(bar->GetComponentsInChildren<Image>().size(), shown);
        EXPECT_EQ(bar->GetTransform().ChildCount(), made);
    }
    // A destroyed segment keeps its place in the list, so of the first two only one is left to
    // show.
    DestroyNow(&bar->GetTransform().GetChild(0).GetObject());
    bar->GetComponent<ProgressBarSegmentsController>()->SetSegmentCount(2);
    EXPECT_EQ(bar->GetComponentsInChildren<Image>().size(), 1u);
}

TEST_F(ProgressBars, AControllerDrivesColoursAndPosesThroughTransforms) {
    const auto controller = Bar<AProgressController>(R"({"$type": "GradientProgressDisplay", "Graphics": ["#Main"],
        "Preset": {"Gradient": {"Keys": {"0": "#000000", "0.5": "#ff0000", "1": "#ffff00"}}}},
        {"$type": "IndicatorTransformProgressDisplay", "ProgressTransforms": [{"$type": "HalvedMirroredProgressTransform"}],
         "RotationPresets": [{"Target": "#Main", "MaxAngle": 90}], "ScalePresets": [{"Target": "#Main", "MaxScale": 4}]},
        {"$type": "BasicProgressController",
         "Displays": ["#:GradientProgressDisplay", "#:IndicatorTransformProgressDisplay"]})");
    // The gradient display has no transforms and sees 0.75, halfway between red at 0.5 and yellow
    // at 1. The other display halves and mirrors it to 2 * (1 - 0.75) = 0.5, hence 45 of 90
    // degrees and a scale of 2 out of 4.
    controller->Progress(0.75f);
    EXPECT_EQ(main->GetColor(), Color(1, 0.5f, 0));
    EXPECT_NEAR(main->GetTransform().LocalEulerAngles().z, 45, 1e-3f);
    EXPECT_EQ(main->GetTransform().LocalScale().x, 2);
}

} // namespace
} // namespace Qorv
