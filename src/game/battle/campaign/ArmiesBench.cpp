#include "bench/Bench.h"
#include "engine/device/Folders.h"
#include "testing/TestBattle.h"

#include <sys/wait.h>
#include <unistd.h>

namespace Entities {
namespace {

constexpr int AgesInATimeline = 6;
constexpr int BattleCount = 12;
constexpr float ScratchedGate = 0.9f;

// Food levels at which a player meets the waves of an age: too early, and when they can be beaten.
constexpr int FoodLevels[AgesInATimeline][2] = {{0, 10}, {12, 20}, {30, 42}, {36, 46}, {42, 54}, {52, 64}};

struct Army {
    const char* name;
    std::vector<UnitType> kinds;
};

void FightAndReport(TestBattle& game, int age, const Army& army) {
    int won = 0;
    double seconds = 0, siegeSeconds = 0;
    for (int seed = 1; seed <= BattleCount; ++seed) {
        double siege = 0;
        const auto gate = float(CurrentCampaign().CurrentEnemyBaseHitPoints());
        const auto watch = [&](const LevelWorld& world, double passed) {
            seconds += passed;
            if (world.EnemyBaseHP() < gate * ScratchedGate) siege += passed;
        };
        if (game.PlayWith(army.kinds, seed, watch).WinningTeam() != Teams::Player) continue;
        ++won;
        siegeSeconds += siege;
    }
    std::printf("%3d %4d  %-8s %3d%% %7.0f %5.0f\n", age + 1, CurrentCampaign().CurrentProductionLevel(), army.name,
                100 * won / BattleCount, seconds / BattleCount, siegeSeconds / std::max(won, 1));
}

void PlayAge(int age) {
    using enum UnitType;
    TestBattle game;
    CurrentCampaign().CurrentPlayerAgeIndex(age);
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(age);
    CurrentCampaign().IsUnit2Unlocked(true);
    CurrentCampaign().IsUnit3Unlocked(true);
    for (const int foodLevel : FoodLevels[age]) {
        CurrentCampaign().CurrentProductionLevel(foodLevel);
        for (const Army& army : {Army{"mixed", {Unit1, Unit2, Unit3}}, Army{"fighters", {Unit1}},
                                 Army{"shooters", {Unit2}}, Army{"heavies", {Unit3}}})
            FightAndReport(game, age, army);
    }
    std::fflush(stdout);
}

} // namespace

// What armies are worth against the waves of their own age. Each age has a process, since the engine has one world.
BENCH(Armies) {
    std::printf("age food  army      won  seconds siege\n");
    std::fflush(stdout);
    for (int age = 0; age < AgesInATimeline; ++age) {
        if (fork() != 0) continue;
        Folders::Data(Folders::Data() / std::to_string(age));
        Logger::Guard([&] { PlayAge(age); });
        _exit(0);
    }
    while (wait(nullptr) > 0) {
    }
}

} // namespace Entities
