/*
 * Drives the pauses, Reset and freezes in a test game, and reads back the engine's scale, the
 * announcements and the logged errors.
 */
#include "game/battle/world/TimeScale.h"

#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(TimeScale, StandsStillUntilTheLastPartyResumes) {
    TestGame game;
    std::vector<bool> announced;
    TimeScale::SignalPauseStateChanged().AddListener([&](bool isPaused) { announced.push_back(isPaused); });

    TimeScale::IsPausedByPauseWindow(true);
    TimeScale::IsPausedByAdinmo(true);
    TimeScale::IsPausedByPauseWindow(false);
    EXPECT_EQ(Time::Scale(), 0);
    TimeScale::IsPausedByAdinmo(false);
    EXPECT_EQ(Time::Scale(), 1);

    TimeScale::IsPausedByAfterLevelWindow(true);
    TimeScale::Reset();
    EXPECT_FALSE(TimeScale::IsPaused());
    // The first pause, the last resume and the later pause; neither the second party nor Reset
    // added an entry.
    EXPECT_EQ(announced, (std::vector{true, false, true}));

    // A write from outside: Refresh must report it once and still put the calculated 1 back.
    Time::Scale(3);
    TimeScale::Refresh();
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST(TimeScale, AFreezeLastsAsLongAsItsLongestRequest) {
    TestGame game;
    TimeScale::FreezeForSeconds(2);
    // Would end at 1, before the 2 already set, so time still stands at 1.9 and runs at 2.1.
    TimeScale::FreezeForSeconds(1);
    game.RunSeconds(1.9);
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_FALSE(TimeScale::IsPaused());
    game.RunSeconds(0.2);
    EXPECT_EQ(Time::Scale(), 1);
}

} // namespace
} // namespace Entities
