/*
 * Holds the game's balance to ranges and its numbers to a direction. The first test lets a
 * scripted player play one age and checks the log of its battles. The second reads rewards, health
 * and prices straight from the rules at ever higher steps.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/campaign/GameplayDefinition.h"
#include "testing/ScriptedPlayer.h"
#include "testing/TestGlobalData.h"

namespace Entities {
namespace {

using namespace testing;

// The later ages take too long for every run: ./bench campaign plays them.
TEST(Balance, ANewPlayerWinsTheFirstBattleAndEvolvesAfterAHandful) {
    ScriptedPlayer player({.frameSeconds = 0.2});
    const AgeLog log = player.PlayAge();
    SCOPED_TRACE(log.ToString());
    // Printed on success too, whereas the trace above appears only with a failure.
    std::cout << log.ToString();

    EXPECT_TRUE(log.battles.front().won);
    EXPECT_THAT(log.Count(), AllOf(Ge(4), Le(8)));
    EXPECT_THAT(log.Lost(), AllOf(Ge(1), Le(2)));
    for (const BattleLog& battle : log.battles) {
        EXPECT_THAT(battle.seconds, AllOf(Gt(30), Lt(130)));
        EXPECT_GE(battle.fightersASide, 3);
        EXPECT_TRUE(battle.paysForAnUpgrade);
    }
}

TEST(Balance, NothingWrapsAroundHoweverFarThePlayerGets) {
    TestGame game;
    LoadGlobalData(game);
    const GameplayDefinition& rules = *GameplayDefinition::Instance();
    const auto numbersAt = [&](int step) {
        return std::vector{
            rules.GetCoinsPerKill(UnitType::Unit3, step, 2), rules.GetEnemyBaseHp(step, 2),
            rules.UnitStatsForTimelines().GetStatsForUnit(step, 2, UnitType::Unit3, false, false).Hitpoints(),
            rules.ProductionUpgrades().GetPriceAtLevel(step), rules.BaseUpgrades().GetPriceAtLevel(step)};
    };
    // Each of the five numbers must be at least what it was ten steps before, up to step 1000
    // against 990. A number that wrapped to a negative would fall and fail here; one that stays
    // level passes.
    for (int step = 0; step < 1000; step += 10)
        ASSERT_THAT(numbersAt(step + 10), Pointwise(Ge(), numbersAt(step))) << step;
}

} // namespace
} // namespace Entities
