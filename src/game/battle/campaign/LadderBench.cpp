/*
 * Plays scripted players through the campaign's ages and prints a table of how hard each age is
 * and what it pays. A new Climber takes on each age from reset progress: it fights, collects
 * coins, shops, and moves to the next enemy after a win, until it can leave the age or runs out of
 * battles. Extra fights on the side answer what-if questions and earn the player nothing. The
 * results of all players are added up per age before Report turns them into averages and ratios.
 */
#include "bench/Bench.h"
#include "bench/Processes.h"
#include "testing/ScriptedPlayer.h"
#include "testing/Shopping.h"
#include "testing/TestBattle.h"

#include <array>

namespace Entities {
namespace {

// Sets the size of the result array, so the number of timelines asked for is capped to it.
constexpr int MostTimelines = 5;

// Totals over any number of battles. gateCoins is the part of the coins that damage to the enemy
// base accounts for.
struct Fights {
    int count = 0, won = 0;
    double seconds = 0, coins = 0, gateCoins = 0;

    void Add(const Fights& more) {
        count += more.count;
        won += more.won;
        seconds += more.seconds;
        coins += more.coins;
        gateCoins += more.gateCoins;
    }
    // 30 coins in 90 seconds make 20 per minute. Without any fights this is 0 / 0, a NaN, which
    // the share in Report turns into 0.
    double CoinsPerMinute() const { return coins / seconds * 60; }
};

// What one player, or all of them, made of an age.
struct Climb {
    int players = 0, mostLostInARow = 0;
    Fights all, victories;
    // Before any upgrade, against the age just left.
    Fights first;
    // Defeats by the next age, and the same taps against one's own, where they would have won.
    Fights away, home;
    // All defeats, and the same taps with what was bought after them.
    Fights lost, again;

    void Add(const Climb& more) {
        players += more.players;
        // The longest losing streak of any one player, so the maximum and not the sum.
        mostLostInARow = std::max(mostLostInARow, more.mostLostInARow);
        for (const auto fights :
             {&Climb::all, &Climb::victories, &Climb::first, &Climb::away, &Climb::home, &Climb::lost, &Climb::again})
            (this->*fights).Add(more.*fights);
    }
};

// Buys the same as the ScriptedPlayer, but takes every enemy that the menu proposes. The battles have no menu, hero or
// artefacts.
class Climber {
public:
    explicit Climber(int seed) : seed_(seed) {}

    // Expects a new Climber, since coins_ is not reset here and would carry over from an earlier
    // age.
    Climb PlayAge(int timeline, int age) {
        BeginAge(timeline, age);
        Climb climb{.players = 1};
        // These run before the first purchase, and their coins are not added to coins_. Age 0 has
        // no age before it, so it skips them.
        for (int seed = 0; seed < 3 && age > 0; ++seed)
            climb.first.Add(Fight(age - 1, seed));
        int enemy = 0, lostInARow = 0;
        for (int battle = 1; battle <= MostBattlesInAnAge; ++battle) {
            // Fixes the script of this battle, so that it can be fought again with only the enemy
            // or the upgrades changed. Player seed 1 in timeline 0, age 2, battle 3 gives 1000 + 0
            // + 100 + 3 = 1103.
            const int taps = seed_ * 1000 + timeline * 300 + age * 50 + battle;
            const Fights fight = Fight(enemy, taps);
            climb.all.Add(fight);
            coins_ += int(fight.coins);
            lostInARow = fight.won ? 0 : lostInARow + 1;
            climb.mostLostInARow = std::max(climb.mostLostInARow, lostInARow);
            if (fight.won) climb.victories.Add(fight);
            // Has to come before Shop, so that both fights are fought with the same upgrades.
            if (!fight.won && enemy == age + 1) CompareWithHome(age, taps, fight, climb);
            // Asked before shopping, so that coins that suffice for the evolution are not spent on
            // upgrades first.
            if (LeavesTheAge(fight.won && enemy == AgesInATimeline - 1)) break;
            const bool hasBought = Shop();
            if (!fight.won && hasBought) {
                climb.lost.Add(fight);
                // The same enemy and taps as in the defeat, so any difference comes from what Shop
                // has just bought.
                climb.again.Add(Fight(enemy, taps));
            }
            if (fight.won) enemy = std::min(enemy + 1, AgesInATimeline - 1);
        }
        return climb;
    }

private:
    void BeginAge(int timeline, int age) {
        // The reset comes first, as it would otherwise wipe the timeline and age set below.
        CurrentCampaign().ResetProgress();
        CurrentCampaign().CurrentTimelineIndex(timeline);
        CurrentCampaign().CurrentPlayerAgeIndex(age);
    }

    Fights Fight(int enemy, int taps) {
        using enum UnitType;
        std::vector<UnitType> army{Unit1, Unit2, Unit3};
        // Keeps the unlocked kinds only: with two of them the army is Unit1 and Unit2.
        army.resize(std::size_t(UnitKinds()));
        CurrentCampaign().CurrentSelectedEnemyAgeIndex(enemy);
        Fights fight{.count = 1};
        const LevelWorld& world =
            game_.PlayWith(army, taps, [&](const LevelWorld&, double passed) { fight.seconds += passed; });
        fight.won = world.WinningTeam() == Teams::Player;
        fight.coins = world.CurrencyInLevelGained();
        // Hit points below zero count as zero, so the last blow pays for no more than the base
        // had. With 100 hit points and 25 left, 75 are paid.
        const double gate = CurrentCampaign().CurrentEnemyBaseHitPoints() - std::max(0.f, world.EnemyBaseHP());
        fight.gateCoins = gate * CurrentCampaign().Definition()->BaseRewardPerDamagePoint();
        return fight;
    }

    void CompareWithHome(int age, int taps, const Fights& away, Climb& climb) {
        const Fights home = Fight(age, taps);
        // If home is lost too, the defeat says nothing about the choice of enemy, so neither fight
        // is counted.
        if (!home.won) return;
        climb.away.Add(away);
        climb.home.Add(home);
    }

    // Where there is an evolution price, having the coins is enough. The last age has none, so
    // there the player must beat the timeline's last enemy.
    bool LeavesTheAge(bool hasWonTheTimeline) const {
        int evolution = 0;
        return CurrentCampaign().TryGetEvolutionPrice(evolution) ? coins_ >= evolution : hasWonTheTimeline;
    }

    // Tries one unit first, then buys upgrades until the next one is too dear. The result tells
    // PlayAge whether a repeat of a lost battle could differ.
    bool Shop() {
        bool hasBought = TryBuyUnit();
        while (TryBuyUpgrade())
            hasBought = true;
        return hasBought;
    }

    bool TryBuyUnit() {
        if (!TryPay(NextUnitPrice())) return false;
        UnitKinds() == 1 ? CurrentCampaign().IsUnit2Unlocked(true) : CurrentCampaign().IsUnit3Unlocked(true);
        return true;
    }

    bool TryBuyUpgrade() {
        if (!TryPay(NextUpgradePrice())) return false;
        GameplayPreset& campaign = CurrentCampaign();
        // TryPay changes coins_ alone, so the campaign is still as it was when the price was
        // asked. Raising a level before this choice could credit the wrong upgrade.
        IsFoodCheaper() ? campaign.CurrentProductionLevel(campaign.CurrentProductionLevel() + 1)
                        : campaign.CurrentBaseLevel(campaign.CurrentBaseLevel() + 1);
        return true;
    }

    // No price means nothing is left to buy, and counts as not paid.
    bool TryPay(std::optional<int> price) {
        if (!price || *price > coins_) return false;
        coins_ -= *price;
        return true;
    }

    TestBattle game_;
    int seed_;
    int coins_ = 0;
};

void Report(int timeline, int age, const Climb& climb) {
    // Gives 0 where there is nothing to divide by, as for the first fights of age 0.
    const auto share = [](double part, double whole) { return whole > 0 ? part / whole : 0; };
    std::printf("%8d %3d %7.1f %7.1f %4.0f%% %6d %6.0f%% %5.1f %10.1f %5.0f%% %7.1f %6d/%d\n", timeline + 1, age + 1,
                share(climb.all.count, climb.players), share(climb.all.seconds / 60, climb.players),
                share(100 * climb.all.won, climb.all.count), climb.mostLostInARow,
                share(100 * climb.first.won, climb.first.count), share(climb.home.coins, climb.away.coins),
                share(climb.home.CoinsPerMinute(), climb.away.CoinsPerMinute()),
                share(100 * climb.victories.gateCoins, climb.victories.coins),
                share(climb.again.coins, climb.lost.coins), climb.again.won, climb.again.count);
}

} // namespace

// ./bench ladder PLAYERS TIMELINES: whoever takes each enemy that the menu proposes.
BENCH(Ladder) {
    using Climbs = std::array<Climb, MostTimelines * AgesInATimeline>;
    const int players = Bench::Argument(0, 4), timelines = std::min(Bench::Argument(1, 1), MostTimelines);
    const auto all = Bench::InProcesses<Climbs>(players, [&](int player, Climbs& climbs) {
        // Splits the running number into timeline and age. Seeds start at 1, and each age gets its
        // own Climber.
        for (int age = 0; age < timelines * AgesInATimeline; ++age)
            climbs[std::size_t(age)] = Climber(player + 1).PlayAge(age / AgesInATimeline, age % AgesInATimeline);
    });
    std::printf("timeline age battles minutes  won in row  first  home per minute  gate upgrades  turned\n");
    for (int age = 0; age < timelines * AgesInATimeline; ++age) {
        Climb sum;
        for (const Climbs& climbs : all)
            sum.Add(climbs[std::size_t(age)]);
        Report(age / AgesInATimeline, age % AgesInATimeline, sum);
    }
}

} // namespace Entities
