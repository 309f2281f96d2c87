/*
 * Plays an engagement tracker on a stopped clock and checks its total in seconds. TrackedGame
 * loads the service into a test game, and Pass moves the clock and then runs frames so that the
 * tracker can notice. The total must survive a pause, a clock set back and a new session.
 */
#include <gtest/gtest.h>

#include "analytics/engagement/IEngagementTimeTracker.h"
#include "core/loader/ILoadable.h"
#include "engine/app/Application.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Instantiate.h"
#include "engine/base/Clock.h"
#include "testing/TestSaves.h"

namespace Qorv {
namespace {

struct TrackedGame : TestGame {
    TrackedGame() {
        Clock::StopAt(DateTime::UnixEpoch + TimeSpan::FromDays(20'000));
        Finish(Instantiate(Assets::Load<SceneObject>("services/engagement"))->GetComponent<ILoadable>()->Load({}));
    }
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
        EXPECT_EQ(Engagement::Time(), 45);

        Application::NotifyPause(true);
        // Hours spent paused add nothing: 45 stays 45, and the 30 seconds after the return make
        // 75.
        Clock::Advance(TimeSpan::FromHours(5));
        EXPECT_EQ(Engagement::Time(), 45);
        Application::NotifyPause(false);
        game.Pass(30);
    }
    TrackedGame nextSession;
    EXPECT_EQ(Engagement::Time(), 75);
}

TEST(EngagementTest, AClockThatIsSetBackTakesNothingAway) {
    TrackedGame game;
    game.Pass(30);
    game.Pass(-10);
    EXPECT_EQ(Engagement::Time(), 30);
    // The clock now stands 30 seconds behind its highest point. The next 5 seconds count at once,
    // 30 + 5 = 35, without first catching up.
    game.Pass(-20);
    game.Pass(5);
    EXPECT_EQ(Engagement::Time(), 35);
}

} // namespace
} // namespace Qorv
