#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/battle/campaign/GameplayDefinition.h"
#include "testing/ScriptedPlayer.h"
#include "testing/TestGlobalData.h"

namespace Entities {
namespace {

using namespace testing;

// ./bench campaign plays on from here, with more seeds and other habits.
TEST(Balance, ANewPlayerWinsTheFirstBattleAndEvolvesTwiceAtTheIntendedPace) {
    ScriptedPlayer player({.frameSeconds = 0.1});
    const AgeLog stone = player.PlayAge();
    const AgeLog bronze = player.PlayAge();
    SCOPED_TRACE("\n" + stone.ToString() + bronze.ToString());

    EXPECT_TRUE(stone.battles.front().won);
    EXPECT_THAT(stone.Count(), AllOf(Ge(4), Le(8)));
    EXPECT_THAT(bronze.Count(), AllOf(Ge(8), Le(15)));
    EXPECT_NEAR(double(stone.Lost() + bronze.Lost()) / (stone.Count() + bronze.Count()), 0.25, 0.1);
    for (const AgeLog& age : {stone, bronze}) {
        EXPECT_THAT(age.Minutes() / age.Count(), AllOf(Gt(0.75), Lt(2)));
        EXPECT_THAT(age.battles, Each(testing::Field(&BattleLog::fightersASide, Ge(3))));
        EXPECT_THAT(age.battles, Each(testing::Field(&BattleLog::paysForAnUpgrade, true)));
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
    for (int step = 0; step < 1000; step += 10)
        ASSERT_THAT(numbersAt(step + 10), Pointwise(Ge(), numbersAt(step))) << step;
}

} // namespace
} // namespace Entities
