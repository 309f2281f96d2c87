/*
 * Plays through season offers in the booted game: the window that comes by itself, the gift, the
 * pack's price and the control expression. Time stands at a day set by the test, counted from a
 * season's start, and moves to another season by setting the clock, with or without a reboot.
 * Purchases and battle counts carry over a reboot, which the later steps of a test build on.
 */
#include "engine/base/Clock.h"
#include "framework/data/logic/ControlExpressionsManager.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/offers/providers/OfferDefinitionProvider.h"
#include "game/shop/upsell/UpsellingManager.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// The real game without other pop-ups, on a day that is counted from the start of a Harvest Moon.
struct SeasonOffers : testing::Test {
    void Start(double day) {
        // Config and clock are set before the game starts, so that loading already sees them.
        Assets::Define("upsell/config", R"({"$type": "UpsellingDataConfig"})");
        SetClock(day);
        game.Start();
        game.FinishLoading();
        game.RunSeconds(0.6);
    }
    void RestartOn(double day) {
        SetClock(day);
        game.Reboot();
        game.RunSeconds(0.6);
    }
    static void SetClock(double day) {
        // Day 0 lies 800 spans of 28 days after the base date. Day 28 is thus the turn to the next
        // season, and a negative day falls in the one before.
        Clock::StopAt(DateTime(1969, 12, 29, 0, 0, 0, DateTimeKind::Utc).AddDays(800 * 28 + day));
    }

    // Whether the window comes by itself when the menu shows after that many battles.
    bool PopsUpAfter(int battles) {
        // Sets the total number of battles and does not add to it.
        CurrentCampaign().GamesPlayedCount(battles);
        Assets::Load<TaskQueueDefinition>("queues/main-menu")->TryStartExecution();
        game.RunSeconds(0.6);
        if (!game.Find("SeasonOffersWindow")) return false;
        // Closed again, so that the next check does not find this window.
        game.TapAndWait("SeasonOffersWindow/Close");
        return true;
    }

    bool Invoke(std::string_view expression) {
        Ref<AControlExpressionAction> action;
        const bool isDone = AGame::Service<ControlExpressionsManager>()->TryGetExpressionAction(expression, action) &&
                            action->InvokeAction();
        game.RunSeconds(0.6);
        return isDone;
    }

    BootedGame game{BootedGame::Until::BeforeTheBootScene};
};

TEST_F(SeasonOffers, TheWindowComesOnceInASeasonAfterThreeBattlesAndNeverBehindAnotherOffer) {
    Start(27);
    // The age is still too low here, and these 5 battles do not start the count.
    EXPECT_FALSE(PopsUpAfter(5));
    CurrentCampaign().CurrentPlayerAgeIndex(3);
    // The count starts at 10 battles, so 12 are one short and 13 are enough.
    EXPECT_FALSE(PopsUpAfter(10));
    EXPECT_FALSE(PopsUpAfter(12));
    EXPECT_TRUE(PopsUpAfter(13));
    RestartOn(27.5);
    // Seven more battles do not bring it back in the same season.
    EXPECT_FALSE(PopsUpAfter(20));

    RestartOn(28);
    // In the new season the count runs from 20, so 22 is too soon. At 23 only the timer of the
    // other pop-ups is in the way, and 0.1 days later it has run out.
    EXPECT_FALSE(PopsUpAfter(22));
    AGame::Service<ITimerManager>()->CreateTimer(UpsellingManager::UPSELL_DISPLAY_TIMER, 60);
    EXPECT_FALSE(PopsUpAfter(23));
    SetClock(28.1);
    EXPECT_TRUE(PopsUpAfter(23));
}

TEST_F(SeasonOffers, AGiftIsTakenOnceUntilItsSeasonComesRound) {
    Start(1);
    const auto gift = Assets::Load<OfferDefinitionProvider>("offers/seasons/harvest-moon/gift");
    const int gems = Gems();
    ASSERT_TRUE(Invoke("OpenSeasonality"));
    game.TapAndWait("SeasonShelf/First");
    EXPECT_EQ(Gems(), gems + 20);

    RestartOn(2);
    EXPECT_FALSE(gift->IsAvailable());
    // A clock that is set back over the season's start and put right again begins the season a second time.
    RestartOn(-1);
    RestartOn(3);
    EXPECT_FALSE(gift->IsAvailable());
    // By day 57 the Harvest Moon has come round again with a reset of its own.
    RestartOn(57);
    EXPECT_TRUE(gift->IsAvailable());
}

TEST_F(SeasonOffers, ThePackIsOnSaleInTheLastWeekAndAnOpenWindowFollowsTheTurn) {
    Start(20.9);
    ASSERT_TRUE(Invoke("OpenSeasonality*news"));
    EXPECT_EQ(game.TextOf("SeasonPack/ForMoney"), "7.99 demo");
    // The window stays open while the last week begins on day 21, and the price has to change in
    // it without a reopening.
    SetClock(21);
    game.RunSeconds(1.1);
    EXPECT_EQ(game.TextOf("SeasonPack/ForMoney"), "3.99 demo");

    RestartOn(21);
    ASSERT_TRUE(Invoke("OpenSeasonality"));
    EXPECT_EQ(game.TextOf("SeasonPack/Title"), "Harvest Moon Pack");
    EXPECT_EQ(game.TextOf("SeasonPack/ForMoney"), "3.99 demo");

    // The turn of the season swaps the pack in the open window, and the new one starts at the full
    // price.
    SetClock(28);
    game.RunFrames(12);
    EXPECT_EQ(game.TextOf("SeasonPack/Title"), "Frost Fair Pack");
    EXPECT_EQ(game.TextOf("SeasonPack/ForMoney"), "7.99 demo");

    // Day 50 is 22 days into the season that began on day 28, so its last week is on.
    RestartOn(50);
    const int gems = Gems();
    ASSERT_TRUE(Invoke("OpenSeasonality"));
    EXPECT_EQ(game.TextOf("SeasonPack/ForMoney"), "3.99 demo");
    game.TapAndWait("SeasonPack/PackButton", 1);
    game.TapAndWait("StoreSheet/Accept");
    EXPECT_GE(Gems(), gems + 600);
}

TEST_F(SeasonOffers, TheExpressionFailsWithoutASeason) {
    // Defined before the start, this calendar lists no seasons, so no module can be active.
    Assets::Define("seasons/calendar", R"({"$type": "SeasonGenerator", "UniqueID": "calendar"})");
    Start(1);
    EXPECT_FALSE(Invoke("OpenSeasonality"));
    EXPECT_FALSE(game.Find("SeasonOffersWindow"));
}

} // namespace
} // namespace Entities
