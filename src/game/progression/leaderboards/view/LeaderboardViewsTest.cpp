// The window of the ranks in the real game, and the parts of its rows that no board of the game uses.

#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/widgets/RecyclingList.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "game/progression/leaderboards/view/LeaderboardPlacementView.h"
#include "game/progression/leaderboards/view/LeaderboardRewardHolder.h"
#include "game/progression/leaderboards/view/OnlineLeaderboardPlayerView.h"
#include "game/progression/leaderboards/view/OnlineLeaderboardWindowController.h"
#include "game/progression/leaderboards/view/SettableFlag.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

struct RanksWindow : testing::Test {
    ~RanksWindow() override { StandIns::Reset(); }

    // Runs the command at once, then lets five frames pass so that what it changed can reach the
    // views.
    void Do(const std::string& command) {
        DebugCommands::Parse(command)();
        game.RunFrames(5);
    }
    // An empty context makes the window fall back on its default tab, the coins of the week. The
    // second that follows gives the first load time to finish.
    void Open(const Any& context = {}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/ranks"), context);
        game.RunSeconds(1);
    }
    // Marks the question for a name as already asked before the window opens. Otherwise
    // OnWindowOpened could lay the name window over the ranks, and the taps of the test would have
    // to deal with it first.
    void OpenAsARegular(const Any& context = {}) {
        OnlineLeaderboardsManager::Find()->PromptedForNameChange(true);
        Open(context);
    }
    std::string State() { return game.ComponentOf<AMultiStateBehaviour>("RanksWindow/Entries")->CurrentState(); }

    BootedGame game;
};

TEST_F(RanksWindow, OpensFromTheMenuInTheSteamAgeAndOffersANameOnce) {
    EXPECT_FALSE(game.Find("Menu/Ranks"));
    // The button is absent before this and is looked for again only after the reboot, so the test
    // covers a menu that is built with the age already reached.
    CurrentCampaign().CurrentPlayerAgeIndex(4);
    game.Reboot();
    EXPECT_TRUE(game.Find("Menu/Ranks/Dot"));
    game.TapAndWait("Menu/Ranks", 1.5);
    game.TapAndWait("ChangeNameWindow/Random");
    game.TapAndWait("ChangeNameWindow/Confirm", 1.5);
    // Confirming a name makes the window load its board again, which is how the new name gets into
    // the player's own row.
    EXPECT_EQ(game.TextOf("Own/Name"), AGame::Service<AuthenticationManager>()->PlayerName());
    game.TapAndWait("RanksWindow/Close");
    EXPECT_FALSE(game.Find("Menu/Ranks/Dot"));

    // The first opening set the flag that the question was asked, so this one goes straight to the
    // board.
    game.TapAndWait("Menu/Ranks", 1.5);
    EXPECT_FALSE(game.Find("ChangeNameWindow"));
    EXPECT_EQ(State(), "Ready");
}

TEST_F(RanksWindow, ShowsThePlayerAmongTheRivalsOfTheChosenBoard) {
    // Only the board of the enemies gets a score. The window opens on the coins, where the player
    // stands at 121, beyond the 100 rows of the list.
    Do("rank-score:weekly-enemies=7000");
    OpenAsARegular();
    EXPECT_EQ(game.TextOf("Own/Position"), "121.");
    game.TapAndWait("RanksWindow/Enemies");
    const auto list = game.ComponentOf<RecyclingList>("RanksWindow/List");
    EXPECT_EQ(list->NumberOfCells(), 100);
    // Medals go to the first three places, so 7000 has to bring the player that far up, and
    // therefore into the list as well.
    EXPECT_TRUE(game.Find("Own/Medal"));
    EXPECT_EQ(game.TextOf("Own/Score"), "7000");
    EXPECT_TRUE(game.Find("List/You"));

    // Each arrow is there only while the list can still move its way: no Up at the top, no Down at
    // the end.
    EXPECT_FALSE(game.Find("RanksWindow/Up"));
    game.TapAndWait("RanksWindow/Down");
    EXPECT_FLOAT_EQ(list->ScrollPosition(), list->ScrollSize());
    EXPECT_FALSE(game.Find("RanksWindow/Down"));

    game.TapAndWait("RanksWindow/AllTime");
    // The row writes the place with a dot and the other text without it. Cutting "121." to three
    // characters gives "121", which holds only for places of three digits.
    EXPECT_EQ(game.TextOf("OwnRank/Rank"), game.TextOf("Own/Position").substr(0, 3));
    // The list was left at its end, so this shows that another board starts from the top again.
    EXPECT_NEAR(list->ScrollPosition(), 0, 0.01);
    EXPECT_FALSE(game.Find("RanksWindow/Timer"));
}

TEST_F(RanksWindow, PaysLastWeeksPlaceOnceAndOnlyOnItsOwnBoard) {
    Do("rank-prize:weekly-coins=8");
    Do("rank-prize:weekly-enemies=10");
    StandIns::Set("backend=fail:100"); // A prize that is known can be had all the same.
    const int gems = Gems();
    OpenAsARegular();
    // The board can't be reached, yet the prize below is shown, because the saved place is drawn
    // before the load begins.
    EXPECT_EQ(State(), "Unavailable");
    EXPECT_EQ(game.TextOf("LastWeek/Title"), "Last week: place 8");
    EXPECT_EQ(game.TextOf("LastWeek/Amount"), "40");
    // No wait for the load here: the claim has to follow the chosen board at once. Place 10 on the
    // enemies pays 20, while place 8 on the coins would have paid 40.
    game.Tap("RanksWindow/Enemies");
    game.TapAndWait("LastWeek/Claim", 1);
    EXPECT_TRUE(game.Find("ClaimWindow"));
    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    game.RunSeconds(1);
    EXPECT_EQ(Gems(), gems + 20);

    OpenAsARegular(OnlineLeaderboardWindowContext{LeaderboardTab::WeeklyEnemies});
    EXPECT_FALSE(game.Find("RanksWindow/LastWeek"));
    // The claim took only the prize of the enemies, so the coins keep their dot.
    EXPECT_TRUE(game.Find("WeeklyBoards/Coins/Dot"));
    EXPECT_FALSE(game.Find("WeeklyBoards/Enemies/Dot"));
    game.TakeErrors();
}

TEST_F(RanksWindow, ASlowBoardChangesNothingOnceAnotherIsChosen) {
    StandIns::Set("backend=slow:1");
    OpenAsARegular();
    EXPECT_EQ(State(), "Loading");
    // The coins are still loading when the quests are chosen, which cancels the first load.
    game.Tap("RanksWindow/Quests");
    StandIns::Reset();
    game.RunSeconds(5);
    const auto own = game.ComponentOf<OnlineLeaderboardPlayerView>("OwnPlace/Own");
    // The picture of the score comes from the board itself, so it tells which of the two loads
    // filled the row.
    EXPECT_EQ(own->Data()->ScoreImage(), Assets::Load<Sprite>("ui/pictures/events/quest-point"));
}

TEST_F(RanksWindow, TheTurnOfTheWeekBringsTheNewBoardAndThePrize) {
    Do("rank-score:weekly-coins=1000000000");
    OpenAsARegular();
    EXPECT_TRUE(game.Find("Own/Medal"));
    // The window stays open while the week ends, so the board must load again by its reset signal
    // and not by a new opening.
    Clock::Advance(TimeSpan::FromDays(7));
    game.RunSeconds(2);
    EXPECT_EQ(game.TextOf("LastWeek/Title"), "Last week: place 1");
    // The score belonged to the week that ended. In the new one the player is back at 121.
    EXPECT_EQ(game.TextOf("Own/Position"), "121.");
}

TEST_F(RanksWindow, AWeekThatEndedOutOfReachPaysAtTheNextLook) {
    Do("rank-score:weekly-coins=1000000000");
    StandIns::Set("backend=fail:3"); // One call of each weekly board.
    Clock::Advance(TimeSpan::FromDays(7));
    game.RunSeconds(1);
    // The three errors show that the failures are used up, so the calls made by the opening below
    // get through.
    EXPECT_THAT(game.TakeErrors(), testing::SizeIs(3));
    OpenAsARegular();
    EXPECT_EQ(game.TextOf("LastWeek/Title"), "Last week: place 1");
}

TEST_F(RanksWindow, ARowNamesThoseWhoHaveNoName) {
    struct Case {
        LeaderboardEntry entry;
        std::string position, name, suffix;
    };
    // Ranks count from zero, so rank 3 is written "4.". Without a name the suffix is an underscore
    // and the first six characters of the id, or the whole id if it is shorter, as with "abc".
    const Case cases[] = {
        {{.playerId = "abcdefgh", .playerName = "Knight#1234", .rank = 3}, "4.", "Knight", "#1234"},
        {{.playerId = "abcdefgh"}, "---", "Player", "_abcdef"},
        {{.playerId = "abc"}, "---", "Player", "_abc"},
    };
    const auto row =
        Instantiate(Assets::Load<SceneObject>("ui/ranks/player"))->GetComponent<OnlineLeaderboardPlayerView>();
    for (const Case& one : cases) {
        row->SetData(New<OnlineLeaderboardPlayerData>(one.entry, nullptr));
        EXPECT_EQ(game.TextOf("Player/Position"), one.position);
        EXPECT_EQ(game.TextOf("Player/Name"), one.name);
        EXPECT_EQ(game.TextOf("Player/Suffix"), one.suffix);
    }
    // Names come from other players, so any markup in them must appear as plain characters.
    for (const char* writtenByRivals : {"Player/Name", "Player/Suffix"})
        EXPECT_FALSE(game.ComponentOf<Text>(writtenByRivals)->RichText()) << writtenByRivals;
}

TEST_F(RanksWindow, APlaceWinsByItsTier) {
    const auto prizes = Assets::Load<LeaderboardRewardHolder>("leaderboards/prizes");
    // The ranks lie on both sides of each border: 9 still pays 40 and 10 pays 20, 99 still pays 20
    // and 100 pays 5.
    for (const auto& [rank, gems] : {std::pair(1, 40), {9, 40}, {10, 20}, {99, 20}, {100, 5}})
        EXPECT_EQ(prizes->GetRewardInstance(rank).As<CurrencyIntRewardInstance>()->Value(), gems) << rank;

    OpenAsARegular();
    game.TapAndWait("RanksWindow/Info");
    EXPECT_EQ(game.TextOf("PrizesBubble/Medium/Amount"), "20");
}

TEST_F(RanksWindow, APlacementRowShowsItsRewardAndGivesItBack) {
    // The child Next carries both the text and its toggle, so the promotion and its number appear
    // and vanish together.
    const auto root = game.Build(R"({"name": "Placement", "components": [
        {"$type": "LeaderboardPlacementView", "RewardDisplay": "#Rewards", "GetsPromotion": "#Next",
         "NextStageText": "#Next"}],
      "children": [{"template": "ui/rewards/pictures"},
                   {"name": "Next", "components": [{"$type": "Text"}, {"$type": "ToggleStagel", "OnStagel": "#Next"}]}]})");
    const auto row = root->GetComponent<LeaderboardPlacementView>();
    const auto reward = Assets::Load<LeaderboardRewardHolder>("leaderboards/prizes")->GetRewardInstance(1);
    row->SetData(New<LeaderboardPlacementData>(1, reward, 4));
    EXPECT_EQ(game.TextOf("Placement/Amount"), "40");
    EXPECT_EQ(game.TextOf("Placement/Next"), "4");
    // Without a next stage the same row must hide what the first call has shown.
    row->SetData(New<LeaderboardPlacementData>(2, reward, std::nullopt));
    EXPECT_FALSE(game.Find("Placement/Next"));
    row->Clear();
    EXPECT_FALSE(game.Find("Placement/Amount"));
}

TEST_F(RanksWindow, AFlagShowsACodeUntilItsPictureIsKnown) {
    const auto root = game.Build(R"({"name": "Flag", "components": [
        {"$type": "Image"}, {"$type": "SettableFlag", "Text": "#Code", "Image": "#", "DefaultFlag": "ui/icon-gift"}],
      "children": [{"name": "Code", "components": [{"$type": "Text"}]}]})");
    const auto flag = root->GetComponent<SettableFlag>();
    // An empty code falls back on the default picture with "XX" written on it.
    flag->SetFlag("");
    EXPECT_EQ(game.TextOf("Flag/Code"), "XX");
    flag->SetCountryFlag("is", Assets::Load<Sprite>("ui/icon-coin"));
    EXPECT_FALSE(game.Find("Flag/Code"));
    EXPECT_EQ(root->GetComponent<Image>()->GetSprite(), Assets::Load<Sprite>("ui/icon-coin"));
}

} // namespace
} // namespace Entities
