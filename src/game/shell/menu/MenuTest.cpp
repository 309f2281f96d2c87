/*
 * Boots the game and plays it by tapping objects by name, then checks what is shown, what is saved
 * and whether time runs again. Player holds the steps that the tests share, and its ReturnToMenu
 * also verifies that a battle leaves nothing behind. Where a test needs a certain outcome, it
 * reaches past the buttons and decides the battle in the world itself.
 */
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hud/PlayUIController.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

class Player : public BootedGame {
public:
    Player() { RunSeconds(0.6); }

    Ref<LevelWorld> World() { return ComponentOf<LevelWorld>("MainScreen"); }

    // Closes whatever opens on the way.
    void ReturnToMenu() {
        const Ref<WindowManager> windows = AGame::Service<WindowManager>();
        // Closes the top window at each check, since closing one may open the next. A failed
        // ASSERT leaves only this method and not the test that called it.
        ASSERT_TRUE(RunUntil([&] {
            if (const Ref<WindowDetail> top = windows->GetTopWindow()) top->GetWindowController()->CloseWindow();
            return !windows->GetTopWindow() && Find("Menu/Play");
        }));
        RunSeconds(0.5);
        EXPECT_TRUE(Find("BattleTab") && Find("TopPanel/Settings") && !Find("Hud"));
        // A pause that was not lifted would show here, so each test that returns this way checks
        // for it.
        EXPECT_EQ(Time::Scale(), 1);
    }

    void Win() {
        TapAndWait("Play");
        // Names the team that loses.
        Defeat(*World(), Teams::Enemy);
        ReturnToMenu();
    }
};

std::pair<int, int> SelectedAndUnlocked() {
    return {CurrentCampaign().CurrentSelectedEnemyAgeIndex(), CurrentCampaign().CurrentUnlockedEnemyAgeIndex()};
}

std::vector<int> PlayedWonLost() {
    return {Saved<int>("campaign/games-played"), Saved<int>("menu/games-won"), Saved<int>("menu/games-lost")};
}

FloatVariable& Food() {
    return *Assets::Load<FloatVariable>("battle/variables/food");
}

TEST(MenuTest, ANewPlayerIsShownWhereToTapWinsAndFindsTheProgressAgain) {
    int coins = 0;
    {
        Player game;
        EXPECT_EQ(game.TextOf("BattleNumber"), "1");
        // Only one enemy is unlocked, so the arrow is disabled and not to be found, unlike an
        // arrow at the end of a longer choice.
        EXPECT_FALSE(game.Find("Enemy/Next"));

        game.TapAndWait("Play");
        EXPECT_FALSE(game.Find("Menu") || game.Find("BattleTab") || game.Find("TopPanel/Settings") ||
                     game.Find("Units/Unit2"));
        EXPECT_TRUE(game.TextOf("WaveCounter").starts_with("Wave 1/"));
        game.WaitFor("Hint");
        game.TapAndWait("Units/Unit1");
        EXPECT_FALSE(game.Find("Hint"));

        // Pays for the next fighters without waiting for food to grow.
        Food().SetValue(200);
        for (int taps = 0; taps < 3; ++taps)
            game.Tap("Units/Unit1");
        const Ref<LevelWorld> world = game.World();
        ASSERT_TRUE(game.RunUntil([&] { return world->CollectedCoins() > 0; }));
        const int firstCoins = *world->CollectedCoins();
        // The display may trail the world, and the world may earn more meanwhile, so it only has
        // to reach the amount noted before.
        EXPECT_TRUE(game.RunUntil([&] { return std::stoi(game.TextOf("BattleCoins")) >= firstCoins; }));
        Defeat(*game.World(), Teams::Enemy);
        game.RunSeconds(7);
        // Read after the battle is decided, and before the way back to the menu builds another
        // world.
        coins = world->CollectedCoins().value();
        game.TapAndWait("NoThanks");
        game.TapAndWait("ShowMe");
        EXPECT_TRUE(game.Find("UpgradesScreen"));
        game.TapAndWait("BattleTab");
        game.ReturnToMenu();
    }

    // The first game is gone with its scope, so what this one shows has to come from the save.
    Player game;
    EXPECT_EQ(game.TextOf("CurrencyBar"), std::to_string(coins));
    EXPECT_EQ(game.TextOf("BattleNumber"), "2");
    EXPECT_EQ(PlayedWonLost(), (std::vector{1, 1, 0}));
    EXPECT_TRUE(Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->GetValue());
}

TEST(MenuTest, TheHintLeavesWithTheBattleThatWasLostWithoutAFighter) {
    Player game;
    game.TapAndWait("Play");
    game.WaitFor("Hint");
    // No fighter was bought, which is what takes the hint away in the test above.
    Defeat(*game.World(), Teams::Player);
    game.RunSeconds(0.1);
    EXPECT_FALSE(game.Find("Hint"));
}

TEST(MenuTest, AWindowThatFailsToLoadDoesNotLeaveTheBattlePaused) {
    Player game;
    // Points both windows at an asset that does not exist, so neither can load.
    for (const char* window : {"windows/pause", "windows/after-level"})
        Assets::Load<WindowDefinition>(window)->TembrelReference(AssetReference("nowhere"));
    game.TapAndWait("Play");
    game.TapAndWait("Hud/Pause");
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(game.TakeErrors().empty());

    Defeat(*game.World(), Teams::Enemy);
    // Includes the check of the time scale: the pause set at the end of a battle has to be lifted
    // although no window could close.
    game.ReturnToMenu();
    EXPECT_FALSE(game.TakeErrors().empty());
}

TEST(MenuTest, WinsUnlockEnemiesAndTheArrowsChooseAmongThem) {
    Player game;
    const int last = CurrentCampaign().CurrentTimeline()->AgeCount() - 1;
    for (int age = 0; age <= last; ++age)
        game.Win();
    // One win for each age. The last one unlocks an index past the end, while the selection stays
    // on the last enemy.
    EXPECT_EQ(SelectedAndUnlocked(), std::pair(last, last + 1));
    EXPECT_FALSE(game.ComponentOf<Button>("Enemy/Next")->Interactable());

    const float strongestGate = game.World()->EnemyBaseHP();
    // One tap more than there are steps down; the extra one has to leave the first enemy selected.
    for (int age = 0; age <= last; ++age)
        game.TapAndWait("Enemy/Previous");
    EXPECT_EQ(game.TextOf("BattleNumber"), "1");
    EXPECT_LT(game.World()->EnemyBaseHP(), strongestGate);
    // Each change of enemy builds a world, and the one before it has to be gone.
    EXPECT_EQ(Scene::FindAllComponents<LevelWorld>().size(), 1u);

    game.Win();
    // Beating the first enemy again selects the second and unlocks nothing new.
    EXPECT_EQ(SelectedAndUnlocked(), std::pair(1, last + 1));
}

TEST(MenuTest, PausingStopsTheBattleAndGivingUpLosesIt) {
    Player game;
    game.TapAndWait("Play");
    for (int taps = 0; taps < 2; ++taps) // The second comes before the window.
        game.ComponentOf<Button>("Hud/Pause")->OnClick().Invoke();
    game.RunSeconds(0.5);
    const float food = Food().GetValue();
    game.RunSeconds(1);
    // Food grows while the battle runs, so an unchanged amount after a second shows that it stands
    // still.
    EXPECT_EQ(Food().GetValue(), food);
    game.TapAndWait("Resume");
    EXPECT_GT(Food().GetValue(), food);
    EXPECT_FALSE(game.Find("TopPanel/Settings")) << "It would cover the pause button.";

    game.WaitFor("Hint");
    game.TapAndWait("Hud/Pause");
    game.TapAndWait("GiveUp");
    EXPECT_TRUE(game.Find("Menu/Play")) << "Without coins there is nothing to claim.";
    game.ReturnToMenu();

    game.TapAndWait("Play");
    EXPECT_FALSE(game.Find("Hint"));
    Defeat(*game.World(), Teams::Player);
    game.TapAndWait("Hud/Pause");
    EXPECT_FALSE(game.Find("Resume")) << "The battle is decided, and its end could come in this very frame.";
    game.ReturnToMenu();
    EXPECT_EQ(SelectedAndUnlocked(), std::pair(0, 0));
    // The battle given up counts as lost, just like the one in which the gate fell.
    EXPECT_EQ(PlayedWonLost(), (std::vector{2, 0, 2}));
}

TEST(MenuTest, AVideoBringsFoodOnceInEachBattle) {
    Player game;
    game.TapAndWait("Play");
    const float food = Food().GetValue();
    game.Tap("ExtraFood");
    ASSERT_TRUE(game.RunUntil([&] { return !game.Find("ExtraFood"); }));
    // The tolerance leaves room for the food that grows while the video plays.
    EXPECT_NEAR(Food().GetValue() - food, 16, 1);
    EXPECT_EQ(Assets::Load<IntVariable>("battle/variables/ad-food")->GetValue(), 16);

    Defeat(*game.World(), Teams::Player);
    game.ReturnToMenu();
    game.TapAndWait("Play");
    EXPECT_TRUE(game.Find("ExtraFood"));
}

TEST(MenuTest, TheVideoForCoinsComesBackAfterADefeatButNotAfterGivingUp) {
    Player game;
    UnlockUpgrades();
    game.RunSeconds(0.6);
    const auto isVideoOffered = [&] { return game.ComponentOf<Button>("FreeCoins/Video")->Interactable(); };
    game.TapAndWait("UpgradesTab");
    game.TapAndWait("FreeCoins/Video", 6.5);
    EXPECT_FALSE(isVideoOffered());

    game.TapAndWait("BattleTab");
    game.TapAndWait("Play");
    // Killing an enemy earns coins, so giving up leads through the after-level window, where
    // NoThanks is tapped.
    game.World()->SpawnRightUnit1();
    game.World()->ActiveUnits().back()->DealDamage(1000);
    for (const char* button : {"Hud/Pause", "GiveUp", "NoThanks", "ShowMe"})
        game.TapAndWait(button);
    EXPECT_FALSE(isVideoOffered()) << "Or a single kill would pay as much as a whole battle.";

    game.TapAndWait("BattleTab");
    game.TapAndWait("Play");
    // This time the battle is lost in the field and not given up, and that is what brings the
    // video back.
    Defeat(*game.World(), Teams::Player);
    game.ReturnToMenu();
    game.TapAndWait("UpgradesTab");
    EXPECT_TRUE(isVideoOffered());
}

TEST(MenuTest, TheHeroButtonComesOnlyWithAHeroAndSendsHimOnce) {
    Player game;
    game.TapAndWait("Play");
    EXPECT_FALSE(game.Find("Hud/Hero"));

    const Ref<ABaseGameMode> usual = game.World()->GameMode();
    // Copies the usual battle, so that the hero is the only difference.
    ABaseGameMode::Setup setup{usual->PlayerUnits(), usual->PlayerBase(),    usual->GetUnitCosts(), usual->EnemyUnits(),
                               usual->EnemyBase(),   usual->SpawnSequence(), usual->Background()};
    const auto hero = Assets::Load<IUnitDefinition>("battle/units/hero");
    setup.PlayerUnits.HeroPreset = CurrentCampaign().GetPlayerUnitPreset(hero, {50, 5});
    setup.PlayerUnits.HeroUnlocked = true;
    const auto world = Instantiate(Assets::Load<LevelWorld>("battle/world"));
    world->Initialize(New<ClassicGameMode>(setup, 0.f), nullptr);
    // Ties the buttons to the new world, which stands beside the screen's own.
    game.ComponentOf<PlayUIController>("Hud")->UpdateButtons(*world);
    for (int taps = 0; taps < 2; ++taps) {
        game.TapAndWait("Hud/Hero");
        // Holds after both taps: the first sends the hero, and the second must not add another.
        EXPECT_EQ(world->ActiveUnits().size(), 1u);
    }
}

TEST(MenuTest, ABattleThatStartsAsTheScreenChangesEndsWithIt) {
    Player game;
    // Does not wait, so the change of screen is requested while the battle is just starting.
    game.Tap("Play");
    AGame::Service<ScreenManager>()->ChangeScreen(Assets::Load<ScreenDefinition>("screens/upgrades"));
    game.RunSeconds(1);
    EXPECT_FALSE(LevelWorld::IsGameInProgress().Value());
    EXPECT_TRUE(game.Find("UpgradesScreen") && game.Find("BattleTab"));
}

} // namespace
} // namespace Entities
