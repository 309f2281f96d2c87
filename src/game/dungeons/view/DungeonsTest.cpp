// The dungeons of the real game, played with a finger.

#include "engine/app/DebugCommands.h"
#include "engine/app/Frame.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"
#include "game/common/sound/SoundManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/dungeons/model/DungeonsSaveData.h"
#include "game/dungeons/view/DungeonEntryButtonController.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr int CastleAge = 2;

Ref<DungeonDefinition> BoneCave() {
    return Assets::Load<DungeonDefinition>("dungeons/definitions/bone-cave");
}

// Both indices count from 0, while the labels on screen count from 1 and in stages: index 1 reads
// "1-2" and index 5 reads "2-1".
std::pair<int, int> UnlockedAndSelected() {
    return {BoneCave()->UnlockedLevelIndex(), BoneCave()->SelectedLevelIndex()};
}

std::string Song() {
    return AGame::Service<SoundManager>()->GetPlaylistController().CurrentPlaylistItem()->AudioClip->Name();
}

// Stands on the Dungeons tab, in the Castle Age.
class Delver : public BootedGame {
public:
    // The boot stops before its first scene so that the assets are defined before Start() and the
    // game loads the replaced definitions from the beginning. The listener is added once loading
    // is over, when the event aggregator can be reached.
    explicit Delver(const std::map<std::string, std::string>& assets = {}) : BootedGame(Until::BeforeTheBootScene) {
        for (const auto& [id, json] : assets)
            Assets::Define(id, json);
        Start();
        FinishLoading();
        AGame::GlobalEventAggregator()->Register<EventBattleStarted>(
            [this](EventBattleStarted event) { starts.push_back(event); });
        CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
        RunSeconds(0.6);
        TapAndWait("DungeonsTab");
    }

    LevelWorld& World() { return *ComponentOf<LevelWorld>("DungeonScreen"); }

    // Gives the tile it finds a name of its own, so that later paths such as "BoneCave/Number"
    // lead to it.
    void OpenBoneCave() {
        Scene::FindComponent<DungeonEntryButtonController>()->GetObject().Name("BoneCave");
        TapAndWait("BoneCave");
    }

    // Up to the second before the start.
    void Enter() {
        Tap("DungeonWindow/Enter");
        WaitFor("DungeonScreen/LevelWorld");
        RunSeconds(0.3);
    }

    // Deals each enemy exactly the hit points it has left, then lets 0.2 seconds pass so that more
    // can arrive. It may be called before the start, as the frames also carry the battle through
    // the waiting time. The limit of 1000 frames, about 200 seconds of play, keeps a battle that
    // doesn't end from hanging the test.
    void FellAllEnemies() {
        for (int frame = 0; frame < 1000 && !World().GameEnded(); ++frame) {
            for (const Ref<AUnitController>& unit : World().ActiveUnits())
                if (unit->Team() == Teams::Enemy) unit->DealDamage(unit->HitPoints());
            RunFrame(0.2);
        }
    }

    // The last tap isn't waited for, so the caller decides what has to happen next.
    void GiveUp() {
        TapAndWait("Hud/Pause");
        Tap("GiveUp");
    }

    // Serves a defeat as well as a win, since "Collect" closes the window in both cases. The 0.6
    // seconds let the window finish opening before the tap.
    void LeaveTheResult() {
        WaitFor("AfterLevelWindow");
        RunSeconds(0.6);
        Tap("Collect");
        WaitFor("DungeonsScreen");
        RunSeconds(0.5);
    }

    // Reads the first text under each child in sibling order, so the result also shows where the
    // closing tile stands. Each child needs a Text, because the component is used without a check.
    std::vector<std::string> Tiles() const {
        std::vector<std::string> names;
        for (const Ref<Transform>& tile : Find("Dungeons/Content")->GetTransform().ChildrenCopy())
            names.push_back(tile->GetComponentInChildren<Text>()->Content());
        return names;
    }

    // The battles that have really started, in order. It stays empty while a start is held back,
    // which is how the tests tell waiting from playing.
    std::vector<EventBattleStarted> starts;
};

TEST(Dungeons, AWinPaysUnlocksTheNextLevelAndLeadsBackToTheList) {
    {
        Delver game;
        EXPECT_TRUE(game.Find("DungeonsTab/Dot"));
        game.OpenBoneCave();
        // In a fresh save level 0 is the only one unlocked, so the picker can go neither way.
        EXPECT_FALSE(game.ComponentOf<Button>("Picker/Previous")->Interactable());
        EXPECT_FALSE(game.ComponentOf<Button>("Picker/Next")->Interactable());
        // Both numbers are read before the battle, since the reward shown on the window belongs to
        // the level about to be played.
        const int gems = Gems(), promised = std::stoi(game.TextOf("DungeonWindow/Rewards"));
        game.Enter();
        // The battle screen has replaced the tabs, but the second to look round isn't over, so the
        // world isn't playing yet.
        EXPECT_FALSE(game.Find("BattleTab") || game.World().IsPlaying());
        EXPECT_THAT(Song(), HasSubstr("dungeon-song"));

        game.FellAllEnemies();
        ASSERT_EQ(game.starts.size(), 1u);
        EXPECT_EQ(game.starts[0].DungeonId, "bone-cave");
        game.LeaveTheResult();
        EXPECT_EQ(Gems(), gems + promised);
        game.OpenBoneCave();
        EXPECT_EQ(game.TextOf("BoneCave/Number"), "1-2");
        EXPECT_TRUE(game.Find("BattleTab") && game.Find("TopPanel/Settings"));
        EXPECT_THAT(Song(), HasSubstr("menu-song"));
        // A dungeon battle must not count as a game of the campaign.
        EXPECT_EQ(CurrentCampaign().GamesPlayedCount(), 0);
    }
    // The first game is destroyed at the end of the scope above, so this one can know the progress
    // only from the save.
    BootedGame nextSession;
    EXPECT_EQ(UnlockedAndSelected(), std::pair(1, 1));
}

// The result window is not waited for and "Collect" is not tapped. Gems and progress must
// therefore be saved when the battle ends, not when the window is closed.
TEST(Dungeons, AWinCountsAndPaysForWhoLeavesTheGameAsTheLastEnemyFalls) {
    int gems = 0;
    {
        Delver game;
        game.OpenBoneCave();
        gems = Gems() + std::stoi(game.TextOf("DungeonWindow/Rewards"));
        game.Enter();
        game.FellAllEnemies();
    }
    BootedGame nextSession;
    EXPECT_EQ(Gems(), gems);
    EXPECT_EQ(UnlockedAndSelected(), std::pair(1, 1));
}

TEST(Dungeons, AReplayPaysButUnlocksNothing) {
    Delver game;
    BoneCave()->UnlockedLevelIndex(3);
    game.OpenBoneCave();
    // The window is opened a second time before the picker is used. One tap on "Next" must still
    // move by one level, from "1-1" to "1-2".
    game.TapAndWait("DungeonWindow/Close");
    game.OpenBoneCave();
    game.TapAndWait("Picker/Next", 0.1);
    EXPECT_EQ(game.TextOf("Picker/Number"), "1-2");
    const int gems = Gems();
    game.Enter();
    game.FellAllEnemies();
    game.LeaveTheResult();
    EXPECT_EQ(game.starts.at(0).DungeonLevel, 1);
    EXPECT_GT(Gems(), gems);
    // The level played has index 1, below the highest unlocked one, 3. The win leaves 3 as it is,
    // and the selection stays on the replayed level.
    EXPECT_EQ(UnlockedAndSelected(), std::pair(3, 1));
}

TEST(Dungeons, WithoutReplaysOnlyTheHighestLevelIsOnSale) {
    // "test/once" takes everything but CanBeReplayed from the bone cave, and the provider lists it
    // alone. Progress set through BoneCave() applies to it too, which is why index 5 appears as
    // "2-1" on its window.
    Delver game({{"test/once", R"({"$base": "dungeons/definitions/bone-cave", "CanBeReplayed": false})"},
                 {"global/dungeons", R"({"$type": "DungeonDefinitionProvider", "Definitions": ["test/once"]})"}});
    BoneCave()->UnlockedLevelIndex(5);
    game.OpenBoneCave();
    EXPECT_EQ(game.TextOf("Picker/Number"), "2-1");
    EXPECT_TRUE(game.Find("Entry/Enter"));
    // Level index 4 lies below the highest one. It can still be looked at, but there is no way to
    // enter it.
    game.TapAndWait("Picker/Previous", 0.1);
    EXPECT_FALSE(game.Find("Entry/Enter"));
}

// Each round gives up its battle, so no reward disturbs the sums. The balance is 35 gems at the
// start of all four rounds, as the free entries and the video cost none. The fourth takes 30 and
// leaves 5, too few for another entry. Progress stays at (0, 0) throughout.
TEST(Dungeons, TwoEntriesAreFreeThenComeAVideoAndGems) {
    Delver game;
    RequireCurrencyManager().SetCurrency(RequireCurrencyManager().HardCurrency(), 35);
    for (const char* price : {"Free", "Free", "ForVideo", "ForGems"}) {
        EXPECT_EQ(Gems(), 35);
        game.OpenBoneCave();
        EXPECT_TRUE(game.Find(std::string("BoneCave/") + price)) << price;
        EXPECT_EQ(bool(game.Find("DungeonsTab/Dot")), price == std::string("Free"));
        game.Tap("DungeonWindow/Enter");
        game.WaitFor("DungeonScreen/LevelWorld");
        // A little more than the second before the start, so that starts.back() below is the
        // battle of this round.
        game.RunSeconds(1.1);
        EXPECT_EQ(game.starts.back().DungeonEntryVideoWatched, price == std::string("ForVideo"));
        game.GiveUp();
        game.LeaveTheResult();
    }
    EXPECT_EQ(Gems(), 5);
    EXPECT_EQ(UnlockedAndSelected(), std::pair(0, 0));

    game.OpenBoneCave();
    game.TapAndWait("DungeonWindow/Enter", 1.5);
    EXPECT_TRUE(game.Find("DungeonWindow")) << "Five gems have paid for an entry.";
}

TEST(Dungeons, TheListGoesByTimelinesAndEndsWithTheFirstThatIsLocked) {
    // Makes a dungeon that looks like an existing one but has its own UniqueID and timeline. The
    // doubled braces are literal ones for Format; {0} and {1} are the arguments.
    const auto inTimeline = [](const char* dungeon, int timeline) {
        return Format(R"({{"$base": "dungeons/definitions/{0}", "UniqueID": "test-{1}", "ProgressRequirement":
                          {{"$type": "ProgressRequirement", "TimelineIndex": {1}, "AgeIndex": 0}}}})",
                      dungeon, timeline);
    };
    // The provider lists timelines 2, 0 and 1, so sorting gives "test/b", "test/c", "test/a". The
    // player is still in timeline 0, which makes "test/c" the first locked one. It gets a tile,
    // "test/a" gets none, and the closing tile follows.
    Delver game({{"test/a", inTimeline("bone-cave", 2)},
                 {"test/b", inTimeline("rune-tower", 0)},
                 {"test/c", inTimeline("sunken-forge", 1)},
                 {"global/dungeons", R"({"$type": "DungeonDefinitionProvider",
                                         "Definitions": ["test/a", "test/b", "test/c"]})"}});
    EXPECT_THAT(game.Tiles(), ElementsAre("Rune Tower", "Sunken Forge", "Still digging for more"));
    // The gate belongs to the locked tile, and tapping it must not open the entry window.
    game.TapAndWait("Dungeon/Gate");
    EXPECT_FALSE(game.Find("DungeonWindow"));
}

TEST(Dungeons, TheStartWaitsForThePauseWindowAndAVideoAndNeverFollowsAGiveUp) {
    Delver game;
    game.OpenBoneCave();
    game.Enter();
    const auto canWatchForFood = [&] { return game.ComponentOf<Button>("Hud/ExtraFood")->Interactable(); };
    EXPECT_FALSE(canWatchForFood()) << "The start would take that food away again.";
    game.Tap("Hud/Hero");
    // The 1.5 seconds outlast the wait before the start, so from here on it is the pause window
    // that holds the battle back. The video flag is set before "Resume" and takes over, and the
    // battle starts once that is cleared too.
    game.TapAndWait("Hud/Pause", 1.5);
    TimeScale::IsPausedByVideo(true);
    game.TapAndWait("Resume");
    EXPECT_TRUE(game.starts.empty());
    TimeScale::IsPausedByVideo(false);
    game.RunFrames(2);
    EXPECT_TRUE(game.World().IsPlaying() && canWatchForFood());
    game.Tap("Hud/Hero"); // Were her button live again, this would be logged as an error.
    game.GiveUp();
    game.LeaveTheResult();

    // The second battle is given up during its first second. The 1.5 seconds afterwards would be
    // enough for a late start, yet starts still holds just the first battle, and no game is left
    // in progress.
    game.OpenBoneCave();
    game.Enter();
    game.GiveUp();
    game.RunSeconds(1.5);
    EXPECT_TRUE(game.Find("Defeat") && !game.Find("Prize"));
    game.LeaveTheResult();
    EXPECT_EQ(game.starts.size(), 1u);
    EXPECT_FALSE(LevelWorld::IsGameInProgress().Value());
}

TEST(Dungeons, TheBattleStandsStillUnderAWindowThatOpensByItself) {
    Delver game;
    game.OpenBoneCave();
    game.Enter();
    const auto windows = AGame::Service<WindowManager>();
    // Opens a window straight on the root without touching the pause button, so the battle has to
    // notice the window itself.
    const auto cover = [&] { windows->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/no-connection")); };
    const auto uncover = [&] {
        windows->CloseAllWindows();
        game.RunSeconds(0.5);
    };
    cover();
    // Longer than the wait before the start, so the window alone is holding the battle back. After
    // it closes, half a second is enough, which shows that the wait doesn't begin anew.
    game.RunSeconds(1.5);
    EXPECT_TRUE(game.starts.empty());
    uncover();
    EXPECT_TRUE(game.World().IsPlaying());

    // The same window now comes during play: the battle must stop under it and go on by itself
    // once it is closed.
    cover();
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.World().IsPlaying());
    uncover();
    EXPECT_TRUE(game.World().IsPlaying());
}

TEST(Dungeons, TheBalancesAreBackOverTheEntryAfterAnotherWindow) {
    Delver game;
    game.OpenBoneCave();
    EXPECT_TRUE(game.Find("CurrencyBar/Upper/Entry"));
    // Parse returns a command that is called at once. It opens the settings over the entry window
    // without a tap, and the balances must leave the entry while it is covered.
    DebugCommands::Parse("window:windows/settings")();
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("CurrencyBar/Upper/Entry"));
    game.TapAndWait("SettingsWindow/Close");
    EXPECT_TRUE(game.Find("CurrencyBar/Upper/Entry"));

    game.TapAndWait("DungeonWindow/Close");
    // After 0.1 seconds the entry window is still opening when the settings cover it. The end of
    // its opening must not bring the balances back on top.
    game.TapAndWait("BoneCave", 0.1);
    DebugCommands::Parse("window:windows/settings")();
    game.RunSeconds(0.4);
    EXPECT_FALSE(game.Find("CurrencyBar/Upper/Entry")) << "The entry, already covered, has finished opening.";
}

TEST(Dungeons, GivingUpAfterTheLastKillEndsTheBattleOnce) {
    Delver game;
    game.OpenBoneCave();
    game.Enter();
    // Every enemy but the last is felled, and that one falls under the pause window.
    for (int frame = 0; frame < 1000 && !(game.starts.size() == 1 && game.World().CurrentWave() == 0); ++frame) {
        // There is no check of the team here, so the player's units fall too and can't kill the
        // last enemy before the pause.
        for (const Ref<AUnitController>& unit : game.World().ActiveUnits())
            unit->DealDamage(unit->HitPoints());
        RunFrame(0.2);
    }
    game.TapAndWait("Hud/Pause");
    game.FellAllEnemies();
    // Victory and giving up now both try to end the battle. The 4.5 seconds leave time for a
    // second result window to appear, but one is expected, and the progress of (1, 1) shows that
    // the win is the end that counts.
    game.TapAndWait("GiveUp", 4.5);
    EXPECT_EQ(AGame::Service<WindowManager>()->OpenedWindows().size(), 1u);
    EXPECT_EQ(UnlockedAndSelected(), std::pair(1, 1));
}

TEST(Dungeons, APaidEntryWaitsForAnotherChangeOfScreen) {
    Delver game;
    // Goes straight to the manager, past the entry window, and so past its payment.
    AGame::Service<DungeonManager>()->StartDungeon(BoneCave(), 0, /*usedAdForEntry=*/false);
    game.RunSeconds(0.48);
    // The main screen is requested while the dungeon's start is still under way. The entry must
    // wait for that change and then lead into the battle, and the loading overlay must not be left
    // waiting.
    ASSERT_TRUE(AGame::Service<ScreenManager>()->ChangeScreen(Assets::Load<ScreenDefinition>("screens/main")));
    game.RunSeconds(2.5);
    EXPECT_TRUE(game.World().IsPlaying());
    EXPECT_FALSE(game.Find("CountedLoadingOverlay/Waiting"));
}

TEST(Dungeons, ABattleThatCannotBeShownLeavesTheWayBackOpen) {
    // Replaces the battle screen with one whose scene path leads nowhere, so the change of screen
    // fails after the dungeon has been started.
    const std::string broken = R"({"$type": "LegacyScreenDefinition", "ID": "broken", "ScenePath": "scenes/nowhere"})";
    Delver game({{"screens/dungeon-battle", broken}});
    AGame::Service<DungeonManager>()->StartDungeon(BoneCave(), 0, /*usedAdForEntry=*/false);
    game.RunSeconds(1.5);
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("Couldn't load screen")));
    // The tab has to answer a tap again, so the failed change must not leave the input or the
    // screen manager blocked.
    game.TapAndWait("DungeonsTab");
    EXPECT_TRUE(game.Find("DungeonsScreen"));
}

TEST(Dungeons, TheScreenAndTheWindowTurnBackWithoutTheirParameters) {
    Delver game;
    // There is no level -1, so the battle screen finds no game mode among its parameters. It logs
    // that and goes back to the list by itself, and the menu's song returns with it.
    AGame::Service<DungeonManager>()->StartDungeon(BoneCave(), -1, /*usedAdForEntry=*/false);
    game.RunSeconds(2);
    EXPECT_TRUE(game.Find("DungeonsScreen") && game.Find("BattleTab"));
    EXPECT_THAT(Song(), HasSubstr("menu-song"));
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/dungeon"));
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.Find("DungeonWindow"));
    // ElementsAre asks for exactly these two errors in this order: first the screen's, then the
    // window's, which was opened without parameters.
    EXPECT_THAT(game.TakeErrors(),
                ElementsAre(HasSubstr("Game mode not in screen params!"), HasSubstr("Invalid window params")));
}

TEST(Dungeons, ProgressGoesIntoTheTreeThatWasLoadedLast) {
    BootedGame game;
    EXPECT_FALSE(AGame::Service<DungeonManager>()->DungeonsUnlocked());
    EXPECT_EQ(UnlockedAndSelected(), std::pair(0, 0));
    // The definitions have already read their progress above when this data replaces it. One that
    // kept hold of the old tree would record the win where it is no longer saved.
    ASSERT_TRUE(Assets::Load<DungeonsSaveDataVariable>("dungeons/save")
                    ->TryLoadDataFromExternalString(
                        R"({"data": {"bone-cave": {"unlockedLevel": 7, "selectedLvl": 7}, "rune-tower": null}})",
                        DirtyFlag::Immediate));
    // The win on level 7 raises both indices to 8, and they must still be 8 after the reboot. The
    // null entry of the rune tower is read as level 0.
    BoneCave()->RecordWinOnSelectedLevel();
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    game.RunFrames(2);
    game.Reboot();
    EXPECT_EQ(UnlockedAndSelected(), std::pair(8, 8));
    EXPECT_EQ(Assets::Load<DungeonDefinition>("dungeons/definitions/rune-tower")->UnlockedLevelIndex(), 0);
    EXPECT_TRUE(AGame::Service<DungeonManager>()->DungeonsUnlocked() && BoneCave()->CanEnter());
}

TEST(Dungeons, TheSkillsComeAlong) {
    Delver game;
    DebugCommands::Parse("skills:frost")();
    game.OpenBoneCave();
    game.Enter();
    // The skill is tapped only once a unit stands on the field, because the check below needs one
    // at index 0.
    game.RunUntil([&] { return !game.World().ActiveUnits().empty(); }, 20);
    game.TapAndWait("Skill1", 0.1);
    EXPECT_TRUE(game.World().ActiveUnits().at(0)->Frozen());
}

} // namespace
} // namespace Entities
