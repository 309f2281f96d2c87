/*
 * Runs the responsive components in a test game with made-up screen metrics, changes the screen or
 * the content, lets frames pass and checks the resulting anchors, scale or messages.
 */
#include "engine/canvas/RectTransform.h"
#include "framework/ui/responsive/AResponsiveBehaviour.h"
#include "framework/ui/responsive/ScreenResolutionManager.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct WidescreenProbe : AWidescreenResponsiveBehaviour {
    void OnWidescreenStateChange(bool state) override { heard.push_back(state); }
    std::vector<bool> heard;
};

TEST(SafeAreaController, FollowsANotchThatIsReportedLateOnTheChosenEdges) {
    TestGame game;
    Screen::Metrics({.width = 1000, .height = 2000});
    const auto rect = game.Build(R"({"rect": {}, "components": [{"$type": "SafeAreaController", "Right": false}]})")
                          ->GetComponent<RectTransform>();
    ScreenMetrics notched = Screen::Metrics();
    notched.insets.top = 500;
    notched.insets.bottom = notched.insets.left = notched.insets.right = 250;
    Screen::Metrics(notched);
    game.RunFrames();

    // Left gives 250 / 1000, bottom 250 / 2000 and top (2000 - 500) / 2000. The right inset is
    // ignored, so that anchor stays at 1.
    EXPECT_EQ(rect->AnchorMin(), Vector2(0.25f, 0.125f));
    EXPECT_EQ(rect->AnchorMax(), Vector2(1, 0.75f));
}

TEST(ShrinkToFit, MakesRoomForTheTallestChildThatIsShown) {
    TestGame game;
    const Ref<SceneObject> area = game.Build(R"({
        "rect": {"size": [600, 1000]}, "components": [{"$type": "ShrinkToFit", "MinHeight": 900}],
        "children": [{"rect": {"size": [600, 800]}}, {"name": "Tall", "rect": {"size": [600, 1880]}}]})");
    game.RunFrames();
    // The tall child needs 1880 plus an overhang of 60 at both ends, which makes 2000 and beats
    // MinHeight. The area has 1000, so the scale is 0.5 and the size doubles.
    EXPECT_FLOAT_EQ(area->GetTransform().LocalScale().y, 0.5f);
    EXPECT_EQ(area->GetComponent<RectTransform>()->Size(), Vector2(1200, 2000));

    // Without the tall child, 800 + 120 = 920 is needed, which fits into 1000.
    area->GetTransform().GetChild(1).GetObject().SetActive(false);
    game.RunFrames();
    EXPECT_EQ(area->GetTransform().LocalScale().y, 1);
}

TEST(AWidescreenResponsiveBehaviour, HearsTheFirstAnswerAndEachFlipWithOrWithoutTheService) {
    for (const bool hasService : {true, false}) {
        TestGame game;
        if (hasService) game.Finish(game.Add<ScreenResolutionManager>()->Load({}));
        const auto probe = game.Add<WidescreenProbe>();
        // After the first answer, only 1537 and the last 720 flip it; 1536 / 2048 is exactly 0.75
        // and not above it.
        for (const int width : {720, 1536, 1537, 4000, 720}) {
            Screen::Metrics({.width = width, .height = 2048});
            game.RunFrames(2);
        }
        probe->Enabled(false);
        Screen::Metrics({.width = 4000});
        game.RunFrames(2);

        EXPECT_EQ(probe->heard, (std::vector{false, true, false}));
        // Without the service, the single OnEnable logs its warning about the fallback once.
        EXPECT_EQ(game.TakeWarnings().size(), hasService ? 0u : 1u);
    }
}

} // namespace
} // namespace Qorv
