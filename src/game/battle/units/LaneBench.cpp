#include "bench/Bench.h"
#include "engine/animation/Animator.h"
#include "engine/app/Frame.h"
#include "testing/TestBattle.h"
#include "testing/TestLane.h"
#include "testing/TestSkills.h"

namespace Entities {
namespace {

constexpr int StepsInACycle = 100;

void RunSteps(int count) {
    for (int step = 0; step < count; ++step)
        RunFrame(Time::PhysicsStep);
}

// Over whole attack cycles, so that all blows and shots are counted.
double SecondsPerStep() {
    return Bench::SecondsPerCall([] { RunSteps(StepsInACycle); }) / StepsInACycle;
}

// Equal numbers of fighters, shooters and heavies on a lane of the game's size, with the hero and three skills. Nobody
// falls, so the fight is steady.
void MeasureFight(int unitsOfASide) {
    TestBattle game;
    game.AddInventory();
    const auto lane = game.Add<TestLane>();
    lane->AddWalls(-0.6f, 0.45f);
    for (int index = 0; index < unitsOfASide; ++index) {
        const std::string kind = Format("battle/units/bronze-{0}", index % 3 + 1);
        const Vector2 place(2.5f, Math::Repeat(static_cast<float>(index) * 0.37f, 0.2f) - 0.1f);
        lane->Spawn(kind, Teams::Player, -place, {10'000'000, 10});
        lane->Spawn(kind, Teams::Enemy, place, {10'000'000, 10});
        RunSteps(7);
    }
    lane->Spawn("battle/units/hero", Teams::Player, {-2.5f, 0}, {10'000'000, 10});
    // At this level they outlast the measurement.
    for (const char* skill : {"war-cry", "spring-water", "mire"})
        UseSkill(*lane, skill, /*level=*/1'000'000);
    RunSteps(5 * StepsInACycle);

    const double withPosing = SecondsPerStep();
    for (const Ref<Animator>& animator : lane->GetComponentsInChildren<Animator>())
        animator->Enabled(false);
    Bench::ReportSeconds(Format("{0} a side, a step of the fight", unitsOfASide), SecondsPerStep());
    Bench::ReportSeconds(Format("{0} a side, with the animation of figures and skills", unitsOfASide), withPosing);
}

BENCH(Lane) {
    for (const int unitsOfASide : {25, 100, 200})
        MeasureFight(unitsOfASide);
}

} // namespace

} // namespace Entities
