/*
 * Tests the engagement tracker with a clock that moves only when told to. Most tests load just the
 * engagement service; those on pausing and rebooting run a booted game. Where saving matters, they
 * read the stored entries as well as the live total.
 */
#include "engine/app/Application.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/base/Clock.h"
#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/services/ILoadable.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/data/logic/ICondition.h"
#include "testing/BootedGame.h"
#include "testing/TestSaves.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct TrackedGame : TestGame {
    TrackedGame() {
        // The clock must stand before the load, which stores the current time as the tracking
        // start.
        Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000));
        Finish(Instantiate(Assets::Load<SceneObject>("services/engagement"))->GetComponent<ILoadable>()->Load({}));
    }
    // Moves the clock and then runs the game equally long, so that the auto-save's wait can end.
    // The extra 0.1 carries a wait of 30 seconds past its end, and a negative number sets the
    // clock back while the game still runs forward.
    void Pass(int seconds) {
        Clock::Advance(TimeSpan::FromSeconds(seconds));
        RunSeconds(std::abs(seconds) + 0.1);
    }
};

TEST(EngagementTest, OnlyTimeInTheOpenGameCountsAndIsKept) {
    {
        TrackedGame game;
        game.Pass(30);
        EXPECT_EQ(ReadEntry("engagementSeconds"), "30");
        game.Pass(15);
        // The 15 seconds fall short of the next auto-save, so this is 30 recorded plus 15 running.
        EXPECT_EQ(Engagement::Time(), 45);

        Application::NotifyPause(true);
        Clock::Advance(TimeSpan::FromHours(5));
        EXPECT_EQ(Engagement::Time(), 45);
        Application::NotifyPause(false);
        game.Pass(30);
    }
    // Starts at the same clock time again; only the recorded 45 + 30 seconds carry over.
    TrackedGame nextSession;
    EXPECT_EQ(Engagement::Time(), 75);
}

TEST(EngagementTest, APauseIsOnTheDiskAtOnceSinceThePhoneMayEndTheGame) {
    BootedGame game;
    Application::NotifyPause(true);
    EXPECT_EQ(ReadEntry("engagementStart"), "-1");
}

TEST(EngagementTest, ARebootKeepsTheTimePlayed) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000));
    game.Start();
    game.FinishLoading();
    // The game doesn't run during these 20 seconds, so no auto-save records them and the reboot
    // has to.
    Clock::Advance(TimeSpan::FromSeconds(20));
    game.Reboot();
    EXPECT_EQ(Engagement::Time(), 20);
}

TEST(EngagementTest, AClockThatIsSetBackTakesNothingAway) {
    TrackedGame game;
    game.Pass(30);
    game.Pass(-10);
    EXPECT_EQ(Engagement::Time(), 30);
    // Both steps back run for 30.2 seconds together, so an auto-save falls into this one. It adds
    // nothing but moves the start back, and the next 5 seconds count in full.
    game.Pass(-20);
    game.Pass(5);
    EXPECT_EQ(Engagement::Time(), 35);
}

TEST(EngagementTest, ConditionsSeeTheTimePlayedAndTheDaysSinceItWasLastRecorded) {
    TrackedGame game;
    LoadGlobalData(game);
    JsonSerializer& serializer = SaveSerializer::GlobalJsonSerializer();
    const auto minute = serializer.Deserialize<Ref<ICondition>>(
        R"({"$type": "TotalEngagementTimeCondition", "Time": {"TimeSpan": "00:01:00"}})");
    const auto day =
        serializer.Deserialize<Ref<ICondition>>(R"({"$type": "RetentionDaysCondition", "activationVal": 1})");
    // Only the clock moves from here on, so no auto-save shifts the start from which the days are
    // counted.
    Clock::Advance(TimeSpan::FromSeconds(59));
    EXPECT_FALSE(minute->Evaluate());
    Clock::Advance(TimeSpan::FromSeconds(1));
    EXPECT_TRUE(minute->Evaluate());
    EXPECT_FALSE(day->Evaluate());
    Clock::Advance(TimeSpan::FromDays(1));
    EXPECT_TRUE(day->Evaluate());
}

} // namespace
} // namespace Qorv
