#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "engine/physics/Physics.h"
#include "engine/scene/LifeCycle.h"
#include "testing/TestLane.h"

namespace Entities {
namespace {

constexpr int StepsInACycle = 100;

void RunSteps(int count) {
    for (int step = 0; step < count; ++step)
        RunFrame(Time::PhysicsStep);
}

// Equal numbers of fighters, shooters and heavies on a lane of the game's size. Nobody falls, so the fight is steady.
void MeasureFight(int unitsOfASide) {
    const auto lane = SceneObject::Create("Lane")->AddComponent<TestLane>();
    lane->AddWalls(-0.6f, 0.45f);
    for (int index = 0; index < unitsOfASide; ++index) {
        const std::string kind = Format("battle/units/bronze-{0}", index % 3 + 1);
        const Vector2 place(2.5f, Math::Repeat(static_cast<float>(index) * 0.37f, 0.2f) - 0.1f);
        lane->Spawn(kind, Teams::Player, -place, {10'000'000, 10});
        lane->Spawn(kind, Teams::Enemy, place, {10'000'000, 10});
        RunSteps(7);
    }
    RunSteps(5 * StepsInACycle);

    // Whole attack cycles, so that the blows and shots are all counted.
    const double seconds = Bench::SecondsPerCall([] { RunSteps(StepsInACycle); }) / StepsInACycle;
    Bench::ReportSeconds(Format("{0} a side, a step with its whole frame", unitsOfASide), seconds);
    Bench::ReportTime(Format("{0} a side, physics and steering alone", unitsOfASide), [] {
        LifeCycle::RunPhysicsStepHooks();
        Physics::Step(Time::PhysicsStep);
    });
    ShutDownEngine();
}

BENCH(Lane) {
    for (const int unitsOfASide : {25, 100, 200})
        MeasureFight(unitsOfASide);
}

} // namespace

} // namespace Entities
