/*
 * Plays touches into a booted game and looks for the effect object afterwards. The waits are
 * chosen around two times in the controller: about 0.15 seconds until a touch is judged, and 2
 * seconds until its effect goes back to the pool.
 */
#include "game/common/feedback/TapParticleController.h"

#include "engine/assets/Assets.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

constexpr Vector2 Lane{300, 640};

TEST(TapEffects, AnswerTapsButNotDrags) {
    BootedGame game;
    Drag(game, Lane, Lane + Vector2(200, 0), 4);
    // Longer than the 0.15 seconds, with the finger still down, so the drag is judged by its full
    // 200 pixels.
    game.RunSeconds(0.2);
    Release(game);
    EXPECT_FALSE(game.Find("TapEffect"));

    // Stops game time. The effect must still come and go.
    Time::Scale(0);
    Tap(game, Lane);
    // Too early: the touch has not been judged yet.
    EXPECT_FALSE(game.Find("TapEffect"));
    const Ref<SceneObject> effect = game.WaitFor("TapEffect");
    EXPECT_LT((ScreenPointOf(*effect) - Lane).Magnitude(), 0.5f);
    // Just over the effect's 2 seconds, so it is back in the pool.
    game.RunSeconds(2.1);

    const Vector2 wobbled = Lane + Vector2(100, 0);
    Drag(game, Lane, wobbled, 4);
    // The very same object, which shows that the pool reuses it.
    EXPECT_EQ(game.WaitFor("TapEffect"), effect);
    EXPECT_LT((ScreenPointOf(*effect) - wobbled).Magnitude(), 0.5f);
}

TEST(TapEffects, TwoQuickTapsFarApartHaveOneEach) {
    BootedGame game;
    Tap(game, Lane);
    // The second finger comes down while the first touch is still being judged, and may have the
    // same ID. Neither may take over the other's position.
    game.RunSeconds(0.05);
    Press(game, Lane + Vector2(300, 0));
    game.RunSeconds(0.2);
    int effects = 0;
    for (const Ref<Transform>& effect : game.Find("TapEffects")->GetTransform().ChildrenCopy())
        effects += effect->GetObject().ActiveSelf();
    EXPECT_EQ(effects, 2);
}

TEST(TapEffects, TheSwitchInTheSettingsStopsNewOnesForGood) {
    {
        BootedGame game;
        game.TapAndWait("Settings");
        game.TapAndWait("TapEffectRow/Switch", 0.3);
        // The tap that switches effects off still gets its own, since its routine had already
        // begun.
        EXPECT_TRUE(game.Find("TapEffect"));
        // In all 2.2 seconds after the switch was tapped, while its effect ends at about 2.15. The
        // tap on Close must not add another.
        game.TapAndWait("SettingsWindow/Close", 1.9);
        EXPECT_FALSE(game.Find("TapEffect"));
    }
    BootedGame game;
    const auto controller = game.ComponentOf<TapParticleController>("TapEffects");
    Tap(game, Lane);
    game.RunSeconds(0.2);
    EXPECT_FALSE(game.Find("TapEffect"));
    // Switching on through code has to revive the disabled component.
    controller->TapParticleEnabled(true);
    Tap(game, Lane);
    game.WaitFor("TapEffect");
}

TEST(TapEffects, OnAListedScreenOnlyTheInterfaceAnswers) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    // Replaces the asset before the game starts, so that the boot picks up the version that lists
    // the main screen.
    Assets::Define("ui/shell/tap-effects", R"({"name": "TapEffects", "rect": {}, "components": [
        {"$type": "EventBehaviour"},
        {"$type": "TapParticleController", "TapParticleTembrel": "ui/shell/tap-effect", "Parent": "#",
         "TapParticleEnabledVariable": "settings/tap-effect", "ScreensWithOnlyOverUI": ["screens/main"]}]})");
    game.Start();
    game.FinishLoading();
    // Hits no interface, unlike the tap on Settings below.
    Tap(game, Lane);
    game.RunSeconds(0.2);
    EXPECT_FALSE(game.Find("TapEffect"));
    game.TapAndWait("Settings", 0.2);
    EXPECT_TRUE(game.Find("TapEffect"));
}

} // namespace
} // namespace Entities
