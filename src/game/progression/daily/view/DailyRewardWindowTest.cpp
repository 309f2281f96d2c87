/*
 * Plays the daily window in a booted game with a stopped clock, which the tests move on by whole
 * days. Regular holds the steps they share: spending days outside the window, closing claim
 * windows and reading the states of the seven days. Claims outlast a game, so a test can end one
 * and go on in the next.
 */
#include "engine/base/Clock.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/BaseWindowController.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/progression/daily/ADailyRewardTrack.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

class Regular : public BootedGame {
public:
    Regular() {
        CurrentCampaign().GamesPlayedCount(3);
        RunSeconds(0.6);
    }

    // Claims past the window, and sleeps.
    void SpendDays(int days) {
        for (int day = 0; day < days; ++day) {
            // Claiming on the tracks themselves bypasses the window, whose controller would follow
            // the week's claim with the streak's, so both are claimed here.
            Assets::Load<ADailyRewardTrack>("daily/tracks/week")->ClaimCurrentDailyReward();
            Assets::Load<ADailyRewardTrack>("daily/tracks/streak")->ClaimCurrentDailyReward();
            CloseClaimWindows();
            Clock::Advance(TimeSpan::FromDays(1));
            RunSeconds(0.25);
        }
    }
    void CloseClaimWindows() {
        // Another claim window may come up once one is gone, so the loop waits after each close
        // and ends when none is found.
        for (RunSeconds(0.6); Find("ClaimWindow"); RunSeconds(1))
            ComponentOf<BaseWindowController>("ClaimWindow")->CloseWindowImmediately();
    }
    std::string States() {
        std::string states;
        for (int day = 1; day <= 7; ++day)
            states += ComponentOf<AMultiStateBehaviour>("Day" + std::to_string(day))->CurrentState() + " ";
        return states;
    }
};

class DailyWindow : public testing::Test {
    // Noon leaves twelve hours to midnight, which the timer of the fourth day shows.
    void SetUp() override { Clock::StopAt(DateTime(2030, 3, 4).AddHours(12)); }
};

TEST_F(DailyWindow, AClaimTakesTheStreaksTooAndClosesIt) {
    Regular game;
    game.SpendDays(2);
    EXPECT_TRUE(game.Find("Daily/Dot"));
    game.TapAndWait("Daily");
    EXPECT_EQ(game.States(), "Claimed Claimed Claimable Empty Empty Empty Empty ");
    // The track stands at day 3, and the display takes one off.
    EXPECT_EQ(game.TextOf("Length"), "2 days in a row");
    EXPECT_EQ(game.TextOf("Day7/Name"), "Royal chest");

    const int gems = Gems();
    game.TapAndWait("DailyWindow/Claim");
    EXPECT_EQ(game.States(), "Claimed Claimed Claimed Timer Empty Empty Empty ");
    EXPECT_EQ(Gems(), gems + 5);
    game.RunSeconds(2);
    EXPECT_FALSE(game.Find("DailyWindow"));
    game.CloseClaimWindows();
    EXPECT_FALSE(game.Find("Daily/Dot"));

    game.TapAndWait("Daily");
    EXPECT_EQ(game.TextOf("Day4/Time"), "12h 0m");
    Clock::Advance(TimeSpan::FromDays(1));
    game.RunSeconds(0.5);
    game.ComponentOf<VideoButton>("Double")->InvokeAdWatch();
    // Day 3 brought 5 gems, and the 30 of day 4 count twice after the video.
    EXPECT_EQ(Gems(), gems + 5 + 2 * 30);
}

TEST_F(DailyWindow, AStreakThatWasNotClaimedWithTheWeekStillCanBe) {
    Regular game;
    game.SpendDays(2);
    // With the daily window closed, nothing claims the streak after the week, so its own button
    // still has something to pay.
    Assets::Load<ADailyRewardTrack>("daily/tracks/week")->ClaimCurrentDailyReward();
    game.CloseClaimWindows();
    const int gems = Gems();
    game.TapAndWait("Daily");
    game.TapAndWait("ClaimStreak");
    EXPECT_EQ(Gems(), gems + 5);
}

TEST_F(DailyWindow, TheStreakGoesOnThoughThePlayerAlwaysQuitsBehindTheClaimWindow) {
    // Each round ends its game with the claim window still open, as the scope is left.
    for (int day = 0; day < 4; ++day) {
        Regular game;
        game.TapAndWait("Daily");
        game.TapAndWait("DailyWindow/Claim");
        Clock::Advance(TimeSpan::FromDays(1));
    }
    Regular game;
    game.TapAndWait("Daily");
    EXPECT_EQ(game.TextOf("Length"), "4 days in a row");
}

TEST_F(DailyWindow, TheChestsSurviveARestartAndTheWeekBeginsAgain) {
    // The temporary game ends with this statement, before the next one starts.
    Regular().SpendDays(6);
    Regular game;
    game.TapAndWait("Daily");
    EXPECT_TRUE(game.Find("Day6/ChestDay"));
    game.TapAndWait("Day7/Info");
    EXPECT_TRUE(game.Find("DailyBubble/WrapperRecordTile"));
    game.SpendDays(1);
    game.TapAndWait("Daily");
    EXPECT_EQ(game.States(), "Claimable Empty Empty Empty Empty Empty Empty ");
}

} // namespace
} // namespace Entities
