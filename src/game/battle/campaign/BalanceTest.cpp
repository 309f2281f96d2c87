/*
 * Plays battles with scripted taps and holds their outcome, length and earnings against the
 * intended balance. A test that needs a certain state sets the ages, levels and unlocks in
 * CurrentCampaign before it starts the battle. The last two tests play nothing: they take rewards,
 * prices and hit points for very late steps straight from the rules and look for numbers that an
 * int can't hold.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/math/Random.h"
#include "game/battle/campaign/GameplayDefinition.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/EnemySpawnSequence.h"
#include "testing/ScriptedPlayer.h"
#include "testing/TestBattle.h"
#include "testing/TestGlobalData.h"

namespace Entities {
namespace {

using namespace testing;

TEST(Balance, ANewcomerWhoOnlySendsFightersWinsTheFirstBattleHoweverHesitantly) {
    constexpr double LongestSeconds = 100;
    const struct {
        // The first habit taps five times a second from the start and must keep the gate whole;
        // the second waits 11 s, taps every 3 s, and must win although the gate has been hit.
        double firstTap, pause;
        bool hasEnemiesAtTheGate;
    } habits[] = {{0, 0.2, false}, {11, 3, true}};
    TestBattle game;
    for (const auto& [firstTap, pause, hasEnemiesAtTheGate] : habits) {
        for (int seed = 1; seed <= 6; ++seed) {
            SCOPED_TRACE(Format("Seed {0}, a tap every {1} s", seed, pause));
            Random::InitState(seed);
            LevelWorld& world = game.Start();
            const float gate = world.PlayerBaseHP();
            game.RunSeconds(firstTap);
            // The first wait counts towards the limit: the slow habit taps at 11, 14 and so on up
            // to 98 s, 30 times at most.
            for (double seconds = firstTap; seconds < LongestSeconds && !world.GameEnded(); seconds += pause) {
                world.SpawnLeftUnit(UnitType::Unit1);
                game.RunSeconds(pause);
            }
            EXPECT_EQ(world.WinningTeam(), Teams::Player);
            EXPECT_EQ(world.PlayerBaseHP() < gate, hasEnemiesAtTheGate);
        }
    }
}

// Whoever taps slowly loses the second battle again and again, until they have bought enough.
TEST(Balance, TwoDefeatsOfAHesitantNewcomerPayForAHeavy) {
    constexpr double LongestSeconds = 120, Pause = 3;
    TestBattle game;
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(1);
    CurrentCampaign().CurrentProductionLevel(5);
    CurrentCampaign().CurrentBaseLevel(5);
    LevelWorld& world = game.Start();
    for (double seconds = 0; seconds < LongestSeconds && !world.GameEnded(); seconds += Pause) {
        world.SpawnLeftUnit(UnitType::Unit1);
        game.RunSeconds(Pause);
    }
    EXPECT_EQ(world.WinningTeam(), Teams::Enemy);
    // One defeat is played and its coins are doubled: a heavy that costs 100 needs at least 50
    // from this battle.
    EXPECT_GE(2 * world.CurrencyInLevelGained(),
              CurrentCampaign().CurrentUnitUnlockCosts().GetValueForUnit(UnitType::Unit3));
}

// ./bench campaign plays on from here, with more seeds and other habits.
class BalanceOfSeed : public TestWithParam<int> {};
// Range leaves out its end, so the seeds are 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(, BalanceOfSeed, Range(1, 4));

TEST_P(BalanceOfSeed, ANewPlayerEvolvesTwiceAtTheIntendedPace) {
    ScriptedPlayer player({.seed = GetParam(), .frameSeconds = 0.2});
    const AgeLog stone = player.PlayAge();
    // The same player goes on from where the first age ended, so the order of the two calls
    // matters.
    const AgeLog bronze = player.PlayAge();
    SCOPED_TRACE("\n" + stone.ToString() + bronze.ToString());

    EXPECT_THAT(stone.Count(), AllOf(Ge(4), Le(9)));
    EXPECT_THAT(bronze.Count(), AllOf(Ge(6), Le(12)));
    EXPECT_THAT(stone.Lost() + bronze.Lost(), AllOf(Ge(1), Le(5)));
    for (const AgeLog& age : {stone, bronze}) {
        EXPECT_THAT(age.Minutes() / age.Count(), AllOf(Gt(0.75), Lt(2)));
        // Each also passes for an empty list; the lower bounds on Count above catch that.
        EXPECT_THAT(age.battles, Each(testing::Field(&BattleLog::paysForAnUpgrade, true)));
    }
    EXPECT_THAT(stone.battles, Each(testing::Field(&BattleLog::fightersASide, Ge(3))));
    // Whoever goes back to the Stone Age strolls.
    EXPECT_THAT(bronze.battles,
                Each(AnyOf(testing::Field(&BattleLog::enemyAge, 0), testing::Field(&BattleLog::fightersASide, Ge(2)))));
}

// Fighters who can't reach the enemy's gate but fell each straggler could hold their own for half an hour.
TEST(Balance, NoSiegeLastsLongerThanFourMinutes) {
    TestBattle game;
    // The enemy stands one age ahead, so 4 is the highest player age that stays within the indices
    // 0 to 5.
    for (const int age : {1, 2, 4}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(age + 1);
        for (int level = 12; level <= 28; level += 4) {
            CurrentCampaign().CurrentProductionLevel(level);
            CurrentCampaign().CurrentBaseLevel(level);
            // The level doubles as the seed. No time limit appears here: GameEnded can be false
            // only if PlayWith gives up on a battle by itself.
            EXPECT_TRUE(game.PlayWith(std::array{UnitType::Unit1}, level).GameEnded()) << age << " " << level;
        }
    }
}

TEST(Balance, FromTheBronzeAgeOnAMixedArmyWinsWhereFightersAloneLose) {
    using enum UnitType;
    constexpr int BattlesInAnAge = 6;
    TestBattle game;
    int mixed = 0, fighters = 0;
    for (const auto& [age, foodLevel] : {std::pair{1, 4}, {3, 12}, {5, 28}}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(age);
        CurrentCampaign().CurrentProductionLevel(foodLevel);
        CurrentCampaign().IsUnit2Unlocked(true);
        CurrentCampaign().IsUnit3Unlocked(true);
        for (int seed = 1; seed <= BattlesInAnAge; ++seed) {
            // Both armies meet the same seed, and each win adds 1. Over 18 battles each, 14 wins
            // against 8 are enough, while 14 against 9 aren't.
            mixed += game.PlayWith(std::array{Unit1, Unit2, Unit3}, seed).WinningTeam() == Teams::Player;
            fighters += game.PlayWith(std::array{Unit1}, seed).WinningTeam() == Teams::Player;
        }
    }
    // One age alone can be a matter of luck.
    EXPECT_GE(mixed, fighters + BattlesInAnAge) << mixed << " and " << fighters;
}

TEST(Balance, AnArmyAtTheGateRazesItInTenSecondsAndReachesWhoeverComesOut) {
    TestBattle game;
    for (const int age : {0, 2, 5}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(age);
        // The usual mode lends its parts except for the enemy's waves; a new, unfilled spawn
        // sequence replaces them, so that nobody defends the gate until the test sends someone.
        const auto usual = game.Build().GameMode();
        LevelWorld& world = game.Start(New<ClassicGameMode>(
            ABaseGameMode::Setup{usual->PlayerUnits(), usual->PlayerBase(), usual->GetUnitCosts(), usual->EnemyUnits(),
                                 usual->EnemyBase(), New<EnemySpawnSequence>(), usual->Background()},
            0.f));
        for (int squad = 0; squad < 4; ++squad) {
            world.SpawnLeftUnit1();
            world.SpawnLeftUnit1();
            world.SpawnLeftUnit2();
        }
        const float gate = world.EnemyBaseHP();
        ASSERT_TRUE(game.RunUntil([&] { return world.EnemyBaseHP() < gate; }, 30)) << age;
        // The clock starts at the first hit, which leaves out the march to the gate; the fight
        // with the archer below is included.
        const double start = Time::Now();
        world.SpawnRightUnit2();
        const auto archer = world.ActiveUnits().back();
        // The reference may turn null once the unit is gone, so that counts as fallen too.
        EXPECT_TRUE(game.RunUntil([&] { return !archer || archer->HitPoints() == 0; }, 6)) << age;
        ASSERT_TRUE(game.RunUntil([&] { return world.GameEnded(); }, 30)) << age;
        EXPECT_NEAR(Time::Now() - start, 10, 4) << age;
    }
}

TEST(Balance, NothingWrapsAroundHoweverFarThePlayerGets) {
    TestGame game;
    LoadGlobalData(game);
    const GameplayDefinition& rules = *GameplayDefinition::Instance();
    // The step serves as the timeline for the first three numbers and as the upgrade level for the
    // last two. Their order is fixed, as Pointwise compares them by position.
    const auto numbersAt = [&](int step) {
        return std::vector{
            rules.GetCoinsPerKill(UnitType::Unit3, step, 2), rules.GetEnemyBaseHp(step, 2),
            rules.UnitStatsForTimelines().GetStatsForUnit(step, 2, UnitType::Unit3, false, false).Hitpoints(),
            rules.ProductionUpgrades().GetPriceAtLevel(step), rules.BaseUpgrades().GetPriceAtLevel(step)};
    };
    // A number that wrapped around to a negative would drop below that of ten steps before; equal
    // ones pass, so a curve may level off.
    for (int step = 0; step < 1000; step += 10)
        ASSERT_THAT(numbersAt(step + 10), Pointwise(Ge(), numbersAt(step))) << step;
}

TEST(Balance, ABattleOfTheHundredthTimelineStillFitsIntoAnInt) {
    TestGame game;
    LoadGlobalData(game);
    constexpr int Timeline = 99, LastAge = 5, MostKills = 100;
    constexpr double Largest = std::numeric_limits<int>::max();
    const GameplayDefinition& rules = *GameplayDefinition::Instance();
    const double gate = rules.GetEnemyBaseHp(Timeline, LastAge);
    // Converted before multiplying, or the product could overflow on its own: 30,000,000 coins
    // times 100 is 3,000,000,000, above the int limit of 2,147,483,647, and the double carries it
    // to the check intact.
    const double kills = double(rules.GetCoinsPerKill(UnitType::Unit3, Timeline, LastAge)) * MostKills;
    EXPECT_LT(kills + gate * rules.BaseRewardPerDamagePoint(), Largest);
    const auto& stats = rules.UnitStatsForTimelines();
    EXPECT_LT(stats.GetStatsForUnit(Timeline, LastAge, UnitType::Unit3, false, false).Hitpoints(), Largest);
}

} // namespace
} // namespace Entities
