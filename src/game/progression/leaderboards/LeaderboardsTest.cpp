// The six boards of the real game, on a real file of the back-end.

#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "engine/device/Folders.h"
#include "engine/device/Preferences.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/LevelManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/online/cloudsave/CloudSaveSyncManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using testing::StartsWith;

// Far above the rivals' scores: the tests below find its owner at the front of the list and in
// last week's place 1.
constexpr int WinningCoins = 1'000'000'000;

LeaderboardDefinition& Board(const std::string& id = "weekly-coins") {
    return *LeaderboardDefinitionProvider::Instance()->GetDefinition(id);
}

// Reads the badge asset itself, so a test sees what the interface would show and not only what the
// board believes.
int Dot(const std::string& name) {
    return Assets::Load<GlobalNotificationHolder>("badges/ranks/" + name)->OwnNotificationsCount();
}

// Takes the path of a real battle: the event reaches the connected updaters, which hand their
// totals to the boards. Coins and kills belong to different boards, so one call can move two
// scores.
void EndBattle(int coins, int enemies = 0) {
    EventBattleEnded battle;
    battle.CoinsGained = coins;
    battle.EnemiesKilled = enemies;
    AGame::GlobalEventAggregator()->Trigger(battle);
}

// Runs whole sessions of the game against one back-end file. That file lies in the root, beside
// the folders of the devices, so it outlasts each session and is shared by phone, tablet and
// laptop.
struct Leaderboards : testing::Test {
    Leaderboards() {
        DebugCommands::Parse("backend-file:" + (root / "backend.sqlite").string())();
        // The zone is nine hours ahead of UTC, so that a week ending at local midnight would show:
        // that is 3.625 days after the start, while the tests expect the end between 3.9 and 4.1
        // days.
        Clock::UseZone(TimeSpan::FromHours(9));
        // 1 January 1970 was a Thursday, so a whole number of weeks after it is a Thursday too, at
        // 00:00 UTC. The next Monday at 00:00 UTC is 4 days away.
        const DateTime thursday(DateTime::UnixEpoch.AddDays(7 * 2900).Ticks(), DateTimeKind::Utc);
        Clock::StopAt(thursday);
        Play();
    }

    // Ends the session before, and starts the next on that device.
    void Play(const std::string& device = "phone", double daysLater = 0,
              BootedGame::Until until = BootedGame::Until::Loaded) {
        // The old session must be gone before the clock, the preferences and the data folder
        // change, or it would go on running with those of the next one.
        game.reset();
        Clock::Advance(TimeSpan::FromDays(daysLater) + TimeSpan::FromSeconds(1));
        Preferences::Unload();
        Folders::Data(root / device);
        game.emplace(until);
    }

    // The half second after the jump lets the timers notice it and the calls that they cause
    // finish. With 0 days it only gives pending work that time.
    void Pass(double days) {
        Clock::Advance(TimeSpan::FromDays(days));
        game->RunSeconds(0.5);
    }

    // Asks the back-end and not the board, so a score that was counted but not sent doesn't pass.
    // The three frames let an upload that has just been caused go out first.
    double UploadedScore(const std::string& id = "weekly-coins") {
        game->RunFrames(3);
        return game->Finish(OnlineLeaderboardsManager::Find()->GetPlayerScore(id)).Value().score;
    }

    // Read before the constructor's body runs, and so before Play points the data folder at a
    // device. It must stay a stored value, since a later call would return the device's folder.
    const std::filesystem::path root = Folders::Data();
    std::optional<BootedGame> game;
};

TEST_F(Leaderboards, EachBoardCountsItsOwnDeedsOnceAlsoAfterAReboot) {
    EndBattle(300, 4);
    // The reboot must neither lose the first battle nor count the second one twice: 300 + 120 =
    // 420 coins and 4 + 3 = 7 enemies.
    game->Reboot();
    EndBattle(120, 3);
    EXPECT_EQ(UploadedScore("weekly-coins"), 420);
    EXPECT_EQ(UploadedScore("weekly-enemies"), 7);

    CurrentCampaign().GamesPlayedCount(3);
    game->RunSeconds(0.6);
    for (const std::string name : {"menu", "daily", "weekly"}) {
        const auto category = Assets::Load<AQuestCategoryDefinition>("quests/categories/" + name);
        const auto quest = category->GetCurrentQuests().at(0).As<ACountingQuestInstance>();
        quest->SetQuestComplete();
        quest->ClaimQuestRewards();
    }
    EXPECT_EQ(UploadedScore("weekly-quests"), 40);

    CurrentCampaign().CurrentPlayerAgeIndex(2);
    EXPECT_EQ(UploadedScore("total-ages"), 2);

    AGame::Service<LevelManager>()->StartLevel();
    // The board adds up the dungeons: each is set to 2, and the score is 6.
    for (const Ref<DungeonDefinition>& dungeon : DungeonDefinitionProvider::Instance()->Definitions())
        dungeon->UnlockedLevelIndex(2);
    AGame::Service<LevelManager>()->FinishLevel();
    EXPECT_EQ(UploadedScore("total-dungeons"), 6);

    const auto drum = Assets::Load<PassiveCardDefinition>("inventory/items/artefacts/war-drum");
    AGame::Service<IInventoryManager>()->TryAddItem(drum->GenerateItemInstance(drum->ItemRarity(), 1));
    EXPECT_EQ(UploadedScore("total-power"), 3);
}

TEST_F(Leaderboards, ThePlayerStandsAmongTheRivalsUnderTheLatestName) {
    // Without points the player has 120 rivals ahead. That is rank 120 and place 121, outside the
    // 100 entries that are loaded.
    EXPECT_EQ(Board().Rank(), 120);
    EndBattle(WinningCoins);
    game->Finish(AGame::Service<AuthenticationManager>()->ChangePlayerName("Gatekeeper"));
    game->Finish(Board().LoadDefaultEntries());
    EXPECT_EQ(Board().LoadingState(), LeaderboardLoadingState::Ready);
    ASSERT_THAT(Board().LoadedEntries().value(), SizeIs(100));
    EXPECT_THAT(Board().LoadedEntries()->front().playerName, StartsWith("Gatekeeper#"));
    // The manager refreshes the entries one board after the other when the name changes, so the
    // other boards need some frames.
    game->RunFrames(10);
    EXPECT_THAT(Board("total-power").PlayerEntry()->playerName, StartsWith("Gatekeeper#"));

    // The first failure hits the list and the second the player's entry. The old list must go
    // instead of being shown as current, and the entry falls back to the placeholder, but the
    // score that the device has counted stays.
    StandIns::Set("backend=fail:2");
    game->Finish(Board().LoadDefaultEntries());
    EXPECT_EQ(Board().LoadingState(), LeaderboardLoadingState::Unavailable);
    EXPECT_FALSE(Board().LoadedEntries());
    game->Finish(Board().UpdatePlayerLeaderboardEntry());
    EXPECT_FALSE(Board().IsRanked());
    EXPECT_THAT(Board().PlayerEntry()->playerName, StartsWith("Gatekeeper#"));
    EXPECT_EQ(Board().Score(), WinningCoins);
}

TEST_F(Leaderboards, ARunningGameHearsTheWeekEndAndOffersItsPlaceOnce) {
    EndBattle(WinningCoins);
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    // Puts the dot out, so that its return further down can only come from the week's end.
    OnlineLeaderboardsManager::Find()->HasSeenNewWeek(true);
    Play(); // The timer is now one that an earlier session has started.
    int resets = 0;
    Board().LeaderboardResetSignal().AddListener([&] { ++resets; });
    EXPECT_FALSE(Board("total-ages").TimerHandler()->Enabled());

    // 3.9 days end just before Monday 00:00 UTC, and the further 0.2 go past it.
    Pass(3.9);
    EXPECT_EQ(resets, 0);
    EXPECT_EQ(Dot("new-week"), 0);
    Pass(0.2);
    EXPECT_EQ(resets, 1);
    EXPECT_EQ(Board().Score(), 0);
    EXPECT_FALSE(Board().IsRanked());
    EXPECT_EQ(Board().Data()->LastRank(), 1);
    EXPECT_EQ(Dot("weekly-coins"), 1);
    EXPECT_EQ(Dot("new-week"), 1);
    EXPECT_FALSE(Board("weekly-enemies").IsRewardClaimable()) << "A score of 0 earns no place.";
    EXPECT_EQ(Board("total-ages").Score(), 1);

    // Ending the timers by hand leaves the back-end in the same week. The boards signal a reset
    // again, but no new place may be offered for it.
    Board().SetRewardClaimed();
    OnlineLeaderboardsManager::Find()->ExpireAllTimers();
    Pass(0);
    EXPECT_EQ(resets, 2);
    EXPECT_EQ(Dot("weekly-coins"), 0) << "Only the timer has ended.";

    // 5 coins beat none of the 120 rivals, which makes place 121.
    EndBattle(5);
    Pass(7);
    EXPECT_EQ(Board().Data()->LastRank(), 121);
}

TEST_F(Leaderboards, AWeekThatEndedBetweenSessionsIsClaimedOnOneDeviceOnly) {
    EndBattle(WinningCoins);
    // The week ends while no session runs, so the start has to find the new version. The restart
    // after it shows that the place was saved.
    Play("phone", 7);
    EXPECT_EQ(UploadedScore(), 0);
    Play("phone");
    EXPECT_EQ(Dot("weekly-coins"), 1);
    Board().SetRewardClaimed();
    game->RunSeconds(1.1);
    EXPECT_TRUE(game->Finish(AGame::Service<CloudSaveSyncManager>()->SyncDataWithServer(/*forceAll=*/false)));

    // The tablet has an empty folder of its own and could look the place up again. Only the claim
    // in the cloud save keeps it from offering the prize twice.
    Play("tablet");
    EXPECT_FALSE(Board().IsRewardClaimable());
}

TEST_F(Leaderboards, AnAnswerNeverTakesWeeklyPointsAway) {
    EndBattle(10);
    EndBattle(20);
    // The first upload's answer may arrive when the device already counts 10 + 20 = 30, and must
    // not set it back.
    ASSERT_TRUE(game->RunUntil([] { return Board().PlayerEntry()->score > 0; }));
    StandIns::Set("backend=fail:2"); // A battle's end uploads to two boards.
    EndBattle(40);
    game->RunFrames(2);
    EXPECT_EQ(UploadedScore(), 30);
    // The back-end still has 30, but the device saved 30 + 40 = 70. The start must upload the
    // higher score and not take over the lower one.
    Play();
    EXPECT_EQ(UploadedScore(), 70);
}

TEST_F(Leaderboards, AMissedTurnOfTheWeekLosesNoPlaceAndCarriesNoPointsOver) {
    EndBattle(WinningCoins);
    Pass(0);
    // The three weekly boards each fail to fetch the new version. They keep the old one, so the
    // back-end refuses the upload that follows.
    StandIns::Set("backend=fail:3");
    Pass(7);
    EXPECT_THAT(game->TakeErrors(), testing::AllOf(SizeIs(3), testing::Each(HasSubstr("version history"))));
    game->Finish(Board().UpdateScoreOnServer());
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("not the current version")));

    game->Finish(Board().RefreshVersion());
    EXPECT_EQ(UploadedScore(), 0);
    EXPECT_TRUE(Board().TimerHandler()->IsRunning());
    // A failed look-up must not pass for an answer of "no place", or the manager's repetition
    // would skip the board and the prize would be lost.
    StandIns::Set("backend=fail:1");
    game->Finish(Board().CheckLastVersionRank());
    EXPECT_FALSE(Board().IsRewardClaimable());
    OnlineLeaderboardsManager::Find()->CheckAllLastVersionChecked();
    Pass(0);
    EXPECT_EQ(Board().Data()->LastRank(), 1);
}

TEST_F(Leaderboards, WhatIsEarnedAfterAMissedTurnOfTheWeekCountsForTheNewOne) {
    EndBattle(10);
    StandIns::Set("backend=fail:3");
    Pass(7);
    game->TakeErrors();
    // The board still holds the old version here. Once it moves on, the old 10 are dropped and 20
    // + 5 = 25 remain, where 35 would mean that last week came along.
    EndBattle(20);
    EndBattle(5);
    game->RunFrames(10);
    EXPECT_EQ(UploadedScore(), 25);
    EndBattle(1);
    EXPECT_EQ(UploadedScore(), 26);
}

TEST_F(Leaderboards, OneAnswerCountsTwoQuickScoresForTheNewWeek) {
    EndBattle(10);
    StandIns::Set("backend=fail:3");
    Pass(7);
    StandIns::Set("backend=fail:2"); // The first battle's end asks for two boards.
    EndBattle(20);
    // No frame lies between the battles, so the second one's request brings the first answer, and
    // that must count both gains: 20 + 5 = 25.
    EndBattle(5);
    game->RunFrames(10);
    game->TakeErrors();
    EXPECT_EQ(UploadedScore(), 25);
}

TEST_F(Leaderboards, WhatIsEarnedAfterAFlightWestCountsForTheNewWeek) {
    EndBattle(10);
    // At eight hours behind UTC, local Monday starts only after 4.33 days. After 4.1 the back-end
    // is already in the new week, and the board has to follow it.
    Clock::UseZone(TimeSpan::FromHours(-8));
    Pass(4.1);
    EndBattle(5);
    EXPECT_EQ(UploadedScore(), 5);
}

TEST_F(Leaderboards, WhatIsEarnedWhileTheBoardsStartCountsAlsoInANewWeek) {
    EndBattle(10, 1);
    game->RunFrames(3);
    // The battle comes while the boards are still starting. In the same week it adds to the saved
    // score, 10 + 20 = 30, and a week later it stands alone with 20.
    for (const double daysLater : {0, 7}) {
        Play("phone", daysLater, BootedGame::Until::FirstFrame);
        ASSERT_TRUE(game->RunUntil([] { return bool(OnlineLeaderboardsManager::Find()); }));
        EndBattle(20, 2);
        game->FinishLoading();
        EXPECT_EQ(UploadedScore("weekly-coins"), daysLater == 0 ? 30 : 20);
        EXPECT_EQ(UploadedScore("weekly-enemies"), daysLater == 0 ? 3 : 2);
    }

    Play("phone", 7, BootedGame::Until::FirstFrame);
    ASSERT_TRUE(game->RunUntil([] { return OnlineLeaderboardsManager::Find() && Board().Version(); }));
    EndBattle(0, 4);
    StandIns::Set("backend=fail:3"); // The first board's last two calls, and the second one's first.
    game->FinishLoading();
    // The second board misses the new version at its start, yet ends with the 4 of this week and
    // not with 2 + 4 = 6.
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("version history for Leaderboard weekly-enemies")));
    EXPECT_EQ(UploadedScore("weekly-enemies"), 4);
}

TEST_F(Leaderboards, WhatIsEarnedOfflineDoesNotMoveOnToTheNextWeek) {
    Play("phone", 0, BootedGame::Until::FirstFrame);
    ASSERT_TRUE(game->RunUntil([] { return bool(OnlineLeaderboardsManager::Find()); }));
    EndBattle(0, 10);
    StandIns::Set("backend=fail");
    game->FinishLoading();
    EndBattle(0, 20);
    // The 10 and 20 were earned in a week whose version the device knew, so they end with it. Only
    // the 5 after the turn count.
    Pass(7);
    game->TakeErrors();
    StandIns::Set("backend=ok");
    EndBattle(0, 5);
    EXPECT_EQ(UploadedScore("weekly-enemies"), 5);
}

TEST_F(Leaderboards, ABoardThatStartsByItselfCounts) {
    Assets::Define("spare", R"({"$base": "leaderboards/boards/weekly-coins"})");
    const auto board = Assets::Load<LeaderboardDefinition>("spare");
    // Nobody has called ConnectUpdaters for this board, so Initialize has to do it. The data of
    // its own keeps the real board's score out of it.
    EXPECT_TRUE(game->Finish(board->Initialize(OnlineLeaderboardsManager::Find(), New<LeaderboardData>())));
    EndBattle(5);
    EXPECT_EQ(board->Score(), 5);
}

TEST_F(Leaderboards, ANewPlayersPointsCountThoughTheBackEndWasAway) {
    // Both players are new, so no earlier version claims their offline points, and all count: 10 +
    // 20 + 5 = 35. The laptop also restarts in between, which shows that such points are saved.
    for (const std::string device : {"tablet", "laptop"}) {
        DebugCommands::Parse("platform-user:" + device)();
        Play(device, 0, BootedGame::Until::FirstFrame);
        ASSERT_TRUE(game->RunUntil([] { return bool(OnlineLeaderboardsManager::Find()); }));
        StandIns::Set("backend=fail");
        game->FinishLoading();
        EndBattle(0, 10);
        EndBattle(0, 20);
        game->RunSeconds(1);
        game->TakeErrors();
        StandIns::Set("backend=ok");
        if (device == "laptop") Play(device);
        EndBattle(0, 5);
        EXPECT_EQ(UploadedScore("weekly-enemies"), 35) << device;
    }
}

TEST_F(Leaderboards, ABoardThatCannotStartCountsAllTheSameAndHoldsUpNoOther) {
    EndBattle(10, 1);
    game.reset();
    // Starts without Play, so that the clock and the folder stay as they are.
    game.emplace(BootedGame::Until::FirstFrame);
    // The first board is asking for the player's entry. Its upload and the second board's first call come next.
    ASSERT_TRUE(game->RunUntil([] { return OnlineLeaderboardsManager::Find() && Board().Version(); }));
    StandIns::Set("backend=fail:2");
    game->FinishLoading();
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("version history for Leaderboard weekly-enemies")));

    // Both boards make up for the failed calls with the next battle, 10 + 10 coins and 1 + 1
    // enemies, and a board further down has started normally.
    EndBattle(10, 1);
    EXPECT_EQ(UploadedScore("weekly-coins"), 20);
    EXPECT_EQ(UploadedScore("weekly-enemies"), 2);
    EXPECT_TRUE(Board("total-power").IsRanked());
}

} // namespace
} // namespace Entities
