/*
 * These tests drive scroll views with simulated fingers and a wheel, then read offsets and clicks
 * once frames have run. The fixture builds one canvas in which a vertical view holds a sideways
 * one, and a button over the page counts clicks, so each test can tell a scroll from a press.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/input/Input.h"
#include "engine/widgets/Button.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

// A page of 5000 that is one button, and at its top a strip that scrolls sideways.
struct ScrollViewTest : testing::Test, TestWorld {
    ScrollViewTest() {
        canvas->GetComponentInChildren<Button>()->OnClick().Add([&] { ++clicks; });
        RunFrames();
    }

    Ref<SceneObject> canvas = Build(R"({"rect": {}, "components": [{"$type": "Canvas"}, {"$type": "ScrollView"}],
        "children": [{"rect": {"anchor": "fill-top", "size": [0, 5000]}, "children": [
            {"components": [{"$type": "Image"}, {"$type": "Button"}]},
            {"rect": {"anchor": "fill-top", "size": [0, 400]},
             "components": [{"$type": "HitArea"}, {"$type": "ScrollView", "direction": "Horizontal"}],
             "children": [{"rect": {"anchor": "fill-left", "size": [2000, 0]}}]}]}]})");
    // Members are initialized in this order before the constructor body runs, so the canvas must
    // stay declared first. The strip is the last view in the hierarchy, which is why back() finds
    // it.
    Ref<ScrollView> page = canvas->GetComponent<ScrollView>();
    Ref<ScrollView> strip = canvas->GetComponentsInChildren<ScrollView>().back();
    int clicks = 0;
};

TEST_F(ScrollViewTest, AWobbleClicksButADragScrollsAndStaysIfTheFingerRested) {
    Drag(*this, {360, 300}, {362, 308});
    Release(*this);
    EXPECT_EQ(clicks, 1);

    Drag(*this, {360, 300}, {360, 700});
    // The finger rests ten frames before it lifts, so no speed is left and the offset stays at the
    // dragged 700 - 300 = 400.
    RunFrames(10);
    Release(*this);
    RunSeconds(1);
    EXPECT_EQ(clicks, 1);
    EXPECT_NEAR(page->Offset(AxisY), 400, 0.1f);
}

TEST_F(ScrollViewTest, AFlingRunsOnUntilATapCatchesItWithoutClicking) {
    // With game time stopped, the fling has to run on unscaled time to get anywhere.
    Time::Scale(0);
    Drag(*this, {360, 300}, {360, 700});
    Release(*this);
    RunFrames(20);
    Tap(*this, Vector2(360, 300));
    const float caught = page->Offset(AxisY);
    RunFrames(20);
    // The drag alone gives 400, so over 500 must come from the fling.
    EXPECT_GT(caught, 900);
    EXPECT_EQ(page->Offset(AxisY), caught);
    EXPECT_EQ(clicks, 0);
}

TEST_F(ScrollViewTest, NestedViewsShareDragsAndTheWheelByDirection) {
    // This moves 300 sideways and only 50 up, so the strip takes the whole drag and the page stays
    // at 0.
    Drag(*this, {600, 1000}, {300, 1050});
    RunFrames(10);
    Release(*this);
    EXPECT_NEAR(strip->Offset(AxisX), 300, 0.1f);
    EXPECT_EQ(page->Offset(AxisY), 0);

    Input::FeedWheel({0, -1});
    RunSeconds(1);
    EXPECT_NEAR(strip->Offset(AxisX), 300, 0.1f);
    EXPECT_GT(page->Offset(AxisY), 100);
}

TEST_F(ScrollViewTest, ContentThatShrinksComesBackIntoViewAndThenRests) {
    page->VerticalNormalizedPosition(0);
    EXPECT_EQ(page->Content()->AnchoredPosition().y, 5000 - 1280);
    // 500 is less than the view's height of 1280, so nothing is left to scroll and the content
    // must return to 0.
    page->Content()->SizeDelta({0, 500});
    RunSeconds(2);
    EXPECT_NEAR(page->Content()->AnchoredPosition().y, 0, 0.05f);
    EXPECT_EQ(page->VerticalNormalizedPosition(), 1);

    page->OnValueChanged().Add([](Vector2) { ADD_FAILURE() << "It still moves."; });
    RunFrames(5);
}

} // namespace
} // namespace Engine
