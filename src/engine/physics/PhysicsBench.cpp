/*
 * Times a physics step, and counts its allocations, for two crowds that have met in a walled lane.
 * Each unit is a body with a small solid circle, and a child object holds its trigger range and
 * the Soldier that steers it. A first run brings the sides together, so that the measured steps
 * have many contacts.
 */
#include "bench/Bench.h"
#include "engine/app/Frame.h"
#include "engine/async/Time.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

constexpr int UnitsOfASide = 200;
constexpr int WallLayer = 5;
constexpr int StepsUntilAllHaveArrived = 1000;

// Walks on until an enemy is in range, as a unit does.
struct Soldier : Component, virtual ITriggerHandler {
    void OnTriggerEnter(Collider&) override { ++enemiesInRange; }
    void OnTriggerExit(Collider&) override { --enemiesInRange; }
    // A count, not a flag, since several enemies can be in range: the unit walks on when the last
    // has left.
    void Steer() const { body->Velocity({enemiesInRange > 0 ? 0 : speed, 0}); }

    Ref<Body> body;
    float speed = 0;
    int enemiesInRange = 0;
};

// Layers 1 and 2 are the left side's melee and ranged units, 3 and 4 the right side's.
LayerRules BattleRules() {
    // Notices start empty instead of with every pair, so that just enemies are reported. Pushes
    // keep their default, by which a layer makes room for itself; melee and ranged units, and
    // enemies, pass through each other.
    LayerRules rules{.notices = {}};
    for (const int left : {1, 2}) {
        for (const int right : {3, 4})
            rules.notices.Join(left, right);
    }
    for (int layer = 1; layer <= 4; ++layer)
        rules.pushes.Join(layer, WallLayer);
    return rules;
}

Ref<SceneObject> AddObject(Transform& parent, Vector2 position, int layer) {
    const Ref<SceneObject> object = SceneObject::Create("Object");
    object->GetTransform().SetParent(&parent);
    object->GetTransform().LocalPosition(position);
    object->Layer(layer);
    return object;
}

Ref<Soldier> AddSoldier(Transform& lane, float side, int index) {
    const bool isRanged = index % 3 == 0;
    // A ranged unit adds 1: left 1 or 2, right 3 or 4. Every third is ranged, 67 of 200.
    const int layer = (side < 0 ? 1 : 3) + isRanged;
    // Spreads the units without chance, so that runs are alike. Index 5 stands 0.36 from the
    // middle, and 1.85 wraps to 0.25, which gives a height of -0.55. Heights stay within 0.8,
    // clear of the walls' inner edges at 1.
    const Vector2 position(side * (0.3f + index * 0.012f), Math::Repeat(index * 0.37f, 1.6f) - 0.8f);
    const Ref<SceneObject> unit = AddObject(lane, position, layer);
    const Ref<Body> body = unit->AddComponent<Body>();
    unit->AddComponent<CircleCollider>()->Radius(0.08f);

    // On an object of its own, because contacts are told to the components beside the collider.
    // Next to the solid circle, the Soldier would also count enemies whose range reaches it.
    const Ref<CircleCollider> range = AddObject(unit->GetTransform(), {}, layer)->AddComponent<CircleCollider>();
    range->IsTrigger(true);
    range->Radius(isRanged ? 1.2f : 0.27f);
    const Ref<Soldier> soldier = range->GetObject().AddComponent<Soldier>();
    soldier->body = body;
    // Towards the middle: the left side, -1, gets +0.3.
    soldier->speed = -0.3f * side;
    return soldier;
}

BENCH(Physics) {
    Physics::Rules(BattleRules());
    Transform& lane = SceneObject::Create("Lane")->GetTransform();
    std::vector<Ref<Soldier>> soldiers;
    for (const float side : {-1.0f, 1.0f}) {
        AddObject(lane, {0, 1.5f * side}, WallLayer)->AddComponent<BoxCollider>()->Size({10, 1});
        for (int index = 0; index < UnitsOfASide; ++index)
            soldiers.push_back(AddSoldier(lane, side, index));
    }
    const auto step = [&] {
        for (const Ref<Soldier>& soldier : soldiers)
            soldier->Steer();
        Physics::Step(Time::PhysicsStep);
    };
    // The result is dropped, as this run just sets the scene.
    Bench::SecondsOf(step, StepsUntilAllHaveArrived);
    Bench::ReportTime("physics step of 400 units pressed into a fight", step);
    Bench::ReportAllocations("physics step", step);
    ShutDownEngine();
}

} // namespace
} // namespace Engine
