/*
 * Builds a scroll view with an AutoScroller from JSON, runs scrolls on the test world's clock, and
 * checks the offset reached and the number of end callbacks.
 */
#include "framework/ui/scrolling/AutoScroller.h"

#include "engine/canvas/RectTransform.h"
#include "engine/widgets/ScrollView.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(AutoScroller, CentresItsTargetWithinTheRangeAndReportsEachScrollOnce) {
    TestWorld world;
    const auto scroller = world
                              .Build(R"({"rect": {"size": [400, 400]},
      "components": [{"$type": "ScrollView"}, {"$type": "AutoScroller", "scaleTimeByDistance": true}],
      "children": [{"rect": {"anchor": "fill-top", "size": [0, 2000]},
                    "children": [{"rect": {"anchor": "top", "pivot": "center", "position": [0, -700], "size": [9, 9]}}]}]})")
                              ->GetComponent<AutoScroller>();
    const ScrollView& view = scroller->AttachedScroller();
    const auto target = view.Content()->ChildrenCopy()[0].As<RectTransform>();
    int ends = 0;
    const auto count = [&] { ++ends; };

    // The distance overrules the nine seconds asked for: 500 of way, at 1000 per 0.4 s, takes 0.2
    // s, which the run of 0.25 s covers.
    scroller->ScrollTo(target, ScrollPace::Animated, count, 9.f);
    scroller->ScrollTo(Ref<RectTransform>(), ScrollPace::Immediate, count);
    world.RunSeconds(0.25);
    // The target lies 700 below the content's top and the view's middle 200 below its own: 700 -
    // 200 = 500.
    EXPECT_NEAR(view.Offset(AxisY), 500, 0.1);
    // The scroll to a null target neither calls back nor stops the one under way.
    EXPECT_EQ(ends, 1);

    scroller->ScrollToTop(ScrollPace::Animated, count);
    scroller->ScrollToBottom(ScrollPace::Immediate, count);
    // The replaced scroll to the top reports too: 1 + 1 + 1 = 3.
    EXPECT_EQ(ends, 3);
    world.RunSeconds(1);
    // The range ends at 2000 - 400 = 1600, and the replaced scroll must not move the view away
    // from there.
    EXPECT_NEAR(view.Offset(AxisY), 1600, 0.1);
    EXPECT_EQ(ends, 3);
}

} // namespace
} // namespace Qorv
