#include "bench/Bench.h"
#include "bench/Processes.h"
#include "testing/ScriptedPlayer.h"
#include "testing/TestBattle.h"

namespace Entities {
namespace {

constexpr int Timelines = 2;
constexpr int BattleCount = 12;
// An army that leaves the gate alone for longer has been thrown back.
constexpr double LongestPause = 5;

// Food levels at which a player meets the waves of an age: too early, when they can just be beaten, and later.
constexpr int FoodLevels[AgesInATimeline][3] = {{0, 4, 8},    {2, 5, 8},    {6, 9, 12},
                                                {10, 14, 18}, {12, 16, 20}, {22, 26, 30}};

struct Army {
    const char* name;
    std::vector<UnitType> kinds;
    bool answersWaves = false;
};

// The last one decides the battle.
struct Assault {
    float gate = 0;
    double seconds = 0, pause = LongestPause;

    void Watch(float gateNow, double passed) {
        const bool isHit = gateNow < gate;
        gate = gateNow;
        if (pause >= LongestPause) seconds = 0;
        seconds += passed;
        pause = isHit ? 0 : pause + passed;
    }
};

void FightAndReport(TestBattle& game, int timeline, int age, const Army& army) {
    int won = 0;
    double seconds = 0, assaultSeconds = 0;
    for (int seed = 1; seed <= BattleCount; ++seed) {
        Assault last;
        const auto watch = [&](const LevelWorld& world, double passed) {
            seconds += passed;
            last.Watch(world.EnemyBaseHP(), passed);
        };
        const LevelWorld& world =
            army.answersWaves ? game.AnswerWith(army.kinds, seed, watch) : game.PlayWith(army.kinds, seed, watch);
        if (world.WinningTeam() != Teams::Player) continue;
        ++won;
        assaultSeconds += last.seconds;
    }
    std::printf("%8d %3d %4d  %-8s %3d%% %7.0f %7.0f\n", timeline + 1, age + 1,
                CurrentCampaign().CurrentProductionLevel(), army.name, 100 * won / BattleCount, seconds / BattleCount,
                assaultSeconds / std::max(won, 1));
}

void PlayAge(int timeline, int age) {
    using enum UnitType;
    TestBattle game;
    CurrentCampaign().CurrentTimelineIndex(timeline);
    CurrentCampaign().CurrentPlayerAgeIndex(age);
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(age);
    CurrentCampaign().IsUnit2Unlocked(true);
    CurrentCampaign().IsUnit3Unlocked(true);
    for (const int foodLevel : FoodLevels[age]) {
        CurrentCampaign().CurrentProductionLevel(foodLevel);
        for (const Army& army : {Army{"mixed", {Unit1, Unit2, Unit3}}, Army{"answers", {Unit1, Unit2, Unit3}, true},
                                 Army{"fighters", {Unit1}}, Army{"shooters", {Unit2}}, Army{"heavies", {Unit3}}})
            FightAndReport(game, timeline, age, army);
    }
    std::fflush(stdout);
}

} // namespace

// What armies are worth against the waves of their own age.
BENCH(Armies) {
    std::printf("timeline age food  army      won  seconds assault\n");
    std::fflush(stdout);
    Bench::RunProcesses(Timelines * AgesInATimeline,
                        [](int step) { PlayAge(step / AgesInATimeline, step % AgesInATimeline); });
}

} // namespace Entities
