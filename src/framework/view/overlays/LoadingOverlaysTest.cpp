/*
 * Tests both kinds of loading overlay over time. The first test reverses a tweened overlay halfway
 * and then completes it; the second holds the counting controller with overlapping requests while
 * game time stands still.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "framework/view/overlays/ATweenLoadingOverlay.h"
#include "framework/view/overlays/LoadingOverlayController.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Passes itself as the service key and needs nothing more, since the base has the whole behaviour.
class Veil : public ATweenLoadingOverlay<Veil> {};
REGISTER_TYPE(Veil);

TEST(ATweenLoadingOverlay, TurnsBackFromWhereItStandsAndCanBeHurried) {
    TestGame game;
    const auto veil = game.Build(R"({"components": [{"$type": "CanvasGroup"}, {"$type": "Veil",
        "ShowAnimation": [{"Do": "CanvasGroupFade", "To": 1}], "HideAnimation": [{"Do": "CanvasGroupFade", "To": 0}]}]})")
                          ->GetComponent<Veil>();
    const CanvasGroup& group = *veil->GetComponent<CanvasGroup>();
    // OnCreate completed the hide animation, so the veil starts transparent.
    EXPECT_EQ(group.Alpha(), 0);

    const Task<> shown = veil->SetStateAsync(true);
    game.RunSeconds(0.5);
    veil->CurrentState(false);
    game.RunSeconds(0.5);
    // The show was interrupted, not finished, yet whoever waits for it is released.
    EXPECT_TRUE(shown.IsDone());
    EXPECT_TRUE(veil->IsVisible());
    // Half of the fade-in reaches about 0.5, and half of the fade-out from there leaves about
    // 0.25. Starting again from 1 would give about 0.5.
    EXPECT_NEAR(group.Alpha(), 0.25f, 0.03f);

    // The state is false already, so this only completes the fade-out that is running.
    veil->CurrentStateImmediate(false);
    EXPECT_FALSE(veil->IsVisible());
    EXPECT_EQ(group.Alpha(), 0);
}

TEST(LoadingOverlayController, IsUpFromTheFirstShowToTheLastHideAlsoWhileTheGameIsPaused) {
    TestGame game;
    // With game time stopped, a fade on scaled time would never end and the cover would not go
    // down.
    Time::Scale(0);
    const auto root = game.Build(R"({
        "components": [{"$type": "ParentViewBehaviour", "LinkType": "External"},
                       {"$type": "LoadingOverlayController", "LoadingOverlay": "#Cover",
                        "VisibleLoadingOverlayCanvasGroup": "#Cover", "FadeInOutDuration": 0.5}],
        "children": [{"name": "Cover", "components": [{"$type": "CanvasGroup"}]}]})");
    const auto controller = root->GetComponent<LoadingOverlayController>();
    const SceneObject& cover = root->GetTransform().GetChild(0).GetObject();
    // The limit of 1 is twice the fade's duration, enough for a fade-out to finish if one is
    // running.
    const auto goesDown = [&] { return game.RunUntil([&] { return !cover.ActiveSelf(); }, 1); };
    EXPECT_FALSE(cover.ActiveSelf());

    controller->ShowLoadingOverlay();
    controller->ShowLoadingOverlay();
    controller->HideLoadingOverlay();
    // Two shows and one hide leave one request open.
    EXPECT_FALSE(goesDown());

    controller->HideLoadingOverlay();
    // Stops halfway through the fade-out of 0.5, so the next show has to interrupt it.
    game.RunSeconds(0.25);
    controller->ShowLoadingOverlay();
    EXPECT_FALSE(goesDown()) << "the interrupted fade-out took it down";

    controller->HideLoadingOverlay();
    EXPECT_TRUE(goesDown());
}

} // namespace
} // namespace Qorv
