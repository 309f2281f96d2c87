/*
 * Takes a loading overlay through nested and interrupted shows and hides while game time stands
 * still, and judges it by whether its cover object is still active.
 */
#include "testing/TestGame.h"
#include "view/overlays/LoadingOverlayController.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(LoadingOverlayController, IsUpFromTheFirstShowToTheLastHideAlsoWhileTheGameIsPaused) {
    TestGame game;
    Time::Scale(0);
    const auto root = game.Build(R"({
        "components": [{"$type": "ParentViewBehaviour", "LinkType": "External"},
                       {"$type": "LoadingOverlayController", "LoadingOverlay": "#Cover",
                        "VisibleLoadingOverlayCanvasGroup": "#Cover", "FadeInOutDuration": 0.5}],
        "children": [{"name": "Cover", "components": [{"$type": "CanvasGroup"}]}]})");
    const auto controller = root->GetComponent<LoadingOverlayController>();
    const SceneObject& cover = root->GetTransform().GetChild(0).GetObject();
    // The limit of 1 is twice the fade's 0.5, which leaves a started fade-out time to finish.
    const auto goesDown = [&] { return game.RunUntil([&] { return !cover.ActiveSelf(); }, 1); };
    EXPECT_FALSE(cover.ActiveSelf());

    controller->ShowLoadingOverlay();
    controller->ShowLoadingOverlay();
    controller->HideLoadingOverlay();
    // Two shows and one hide leave one show open, so the cover has to stay.
    EXPECT_FALSE(goesDown());

    controller->HideLoadingOverlay();
    // Half of the 0.5 fade, so the next show arrives while the cover is still fading out.
    game.RunSeconds(0.25);
    controller->ShowLoadingOverlay();
    EXPECT_FALSE(goesDown()) << "the interrupted fade-out took it down";

    controller->HideLoadingOverlay();
    EXPECT_TRUE(goesDown());
}

} // namespace
} // namespace Qorv
