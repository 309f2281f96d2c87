/*
 * Plays whole battles from seeds and looks at their outcomes. One test checks that a seed gives
 * the same battle again despite other use of random numbers and idle frames; the other plays
 * twenty seeds in one game and checks faults, winners and the number of objects left.
 */
#include "testing/TestBattle.h"

#include "engine/math/Random.h"
#include "game/battle/world/BattleEvents.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(WholeBattles, TheSameSeedAndInputGiveTheSameBattleWhateverElseHappens) {
    TestBattle game;
    const auto play = [&](int seed) {
        const TestBattle::Outcome outcome = game.PlayAtRandom(seed);
        return std::tuple(outcome.fingerprint, outcome.frames, outcome.winner, outcome.coins);
    };
    const auto first = play(3);
    // If all battles looked alike, the comparisons below would prove nothing.
    EXPECT_NE(play(4), first);
    // As a new effect would.
    AGame::GlobalEventAggregator()->Register<UnitSpawnedEvent>([](UnitSpawnedEvent) { Random::Value(); });
    // The first pass adds no idle frame and so tries the listener alone; the second adds one.
    for (int idleFrames = 0; idleFrames < 2; ++idleFrames) {
        game.RunFrames(idleFrames);
        EXPECT_EQ(play(3), first);
    }
}

TEST(WholeBattles, UnderRandomInputEachEndsOnceAndLeavesNothingBehind) {
    TestBattle game;
    std::set<int> winners;
    std::set<UnitType> sent;
    AGame::GlobalEventAggregator()->Register<UnitSpawnedEvent>(
        [&](UnitSpawnedEvent unit) { sent.insert(unit.UnitType); });
    // Index 5 belongs to seed 6 and the last four to seeds 17 to 20. One object lost in each
    // battle makes at least 11 more by then, which is over the margin of 10.
    std::vector<std::size_t> objects;
    for (int seed = 1; seed <= 20; ++seed) {
        const TestBattle::Outcome outcome = game.PlayAtRandom(seed);
        EXPECT_EQ(outcome.fault, "") << "with seed " << seed;
        winners.insert(outcome.winner);
        objects.push_back(Object::CountInMemory());
    }
    EXPECT_EQ(winners, (std::set{Teams::Player, Teams::Enemy}));
    EXPECT_TRUE(sent.contains(UnitType::Hero));
    // The first battles load what the others use, and the count wavers by a few. One object lost in each would show.
    EXPECT_LT(*std::min_element(objects.end() - 4, objects.end()), objects[5] + 10);
}

} // namespace
} // namespace Entities
