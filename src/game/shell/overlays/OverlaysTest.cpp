/*
 * Puts the two overlays into a test game whose time stands still and checks when they take
 * touches. A raycast at one point stands for the finger, so the tests see what a player would feel
 * and not the overlays' own flags.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Raycaster.h"
#include "game/shell/overlays/LoadingOverlay.h"
#include "game/shell/overlays/TweenAnimationTransitionOverlay.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// With the game's own templates, and with the game paused.
struct ShellOverlays : testing::Test {
    // The member game is built before this body runs, so time is stopped only once the game is
    // there. Fades that used scaled time would never end here.
    ShellOverlays() { Time::Scale(0); }

    static bool TakesTouches() {
        std::vector<CanvasHit> hits;
        Raycaster::RaycastAll({300, 100}, hits);
        return !hits.empty();
    }

    TestGame game;
};

TEST_F(ShellOverlays, TheLoadingOverlayTakesTouchesFromTheRequestToTheEndOfItsFade) {
    const auto overlay = Instantiate(Assets::Load<LoadingOverlay>("services/loading-overlay"));
    EXPECT_FALSE(TakesTouches());
    overlay->CurrentState(true);
    EXPECT_TRUE(TakesTouches());
    // The state is already true, but its fade is still running, so this request isn't dropped and
    // sets the alpha to 1 at once.
    overlay->CurrentStateImmediate(true);
    EXPECT_EQ(overlay->GetComponentInChildren<CanvasGroup>()->Alpha(), 1);

    const RoutineHandle hiding = overlay->StartRoutine(overlay->SetAndWaitForState(false));
    // Touches are still taken in the middle of the fade, and the routine ends together with it.
    game.RunSeconds(0.1);
    EXPECT_TRUE(hiding.IsRunning() && TakesTouches());
    game.RunSeconds(0.2);
    EXPECT_FALSE(hiding.IsRunning() || TakesTouches());
}

TEST_F(ShellOverlays, TheGatesStartOpenAndCoverTheGameOnlyInBetween) {
    const auto gates = Instantiate(Assets::Load<TweenAnimationTransitionOverlay>("services/transition-overlay"));
    EXPECT_FALSE(TakesTouches());
    // Two rounds, to show that the gates come back after their object has been switched off.
    for (const bool closes : {true, false, true, false}) {
        (closes ? gates->AnimateIn() : gates->AnimateOut()).Play();
        game.RunSeconds(1);
        EXPECT_EQ(TakesTouches(), closes);
        EXPECT_EQ(gates->GetTransform().Find("Left")->LocalScale().x, closes ? 1 : 0);
    }
}

} // namespace
} // namespace Entities
