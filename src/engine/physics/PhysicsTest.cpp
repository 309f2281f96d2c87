/*
 * Checks the physics from outside, by running small scenes for some seconds and then looking at
 * positions and at the notes of a Witness. The fixture builds units, which are bodies with a
 * circle of radius 0.1, and hangs trigger ranges below them. Distances and times are chosen so
 * that the expected contact falls clearly between two looks.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsLayers.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Notes whose body came and went.
struct Witness : Component, virtual ITriggerHandler, virtual ICollisionHandler {
    void OnTriggerEnter(Collider& other) override {
        // Takes a body for granted, so a scene must not let a Witness notice a wall.
        notes.push_back("+" + other.AttachedBody()->Name());
        // Called after the note, so that whatever it sets off is noted later.
        if (onEnter) onEnter();
    }
    void OnTriggerExit(Collider& other) override { notes.push_back("-" + other.AttachedBody()->Name()); }
    void OnCollisionEnter(Collider& other) override { notes.push_back("hit " + other.AttachedBody()->Name()); }

    std::vector<std::string> notes;
    std::function<void()> onEnter;
};

struct PhysicsTest : testing::Test, TestWorld {
    Ref<Body> AddUnit(std::string name, Vector2 position, int layer = 0) {
        const Ref<Body> body = Add<Body>(std::move(name));
        body->GetObject().Layer(layer);
        body->GetTransform().Position(position);
        body->GetObject().AddComponent<CircleCollider>()->Radius(0.1f);
        return body;
    }

    Ref<Witness> AddRange(const Ref<Body>& unit, float radius) {
        const Ref<CircleCollider> range = Add<CircleCollider>("Range");
        // Placed below the unit, the range finds the unit's body as its own, and keeping the local
        // placement centers it there.
        range->GetTransform().SetParent(&unit->GetTransform(), Keep::LocalPlacement);
        range->Radius(radius);
        range->IsTrigger(true);
        return range->GetObject().AddComponent<Witness>();
    }
};

TEST_F(PhysicsTest, ARangeScalesWithItsUnitAndNoticesOnlyOtherBodies) {
    const Ref<Body> archer = AddUnit("Archer", {0, 0}), runner = AddUnit("Runner", {2, 0.5f});
    const Ref<Witness> range = AddRange(archer, 0.5f);
    // This range covers the archer from the start, yet must leave no note, since a trigger does
    // not report another trigger.
    AddRange(runner, 5);
    // The range becomes 0.5 * 2 = 1 in spite of the mirroring. With the runner's 0.1 the reach is
    // 1.1, and at a height of 0.5 they touch within 0.98 sideways. The runner is at 1.05 after
    // 0.95 seconds, at 0.9 after 1.1 and at -1.1 after 3.1.
    archer->GetTransform().LocalScale({-2, 2, 1});
    runner->Velocity({-1, 0});

    RunSeconds(0.95);
    EXPECT_THAT(range->notes, IsEmpty());
    RunSeconds(0.15);
    EXPECT_THAT(range->notes, ElementsAre("+Runner"));
    RunSeconds(2);
    EXPECT_THAT(range->notes, ElementsAre("+Runner", "-Runner"));
}

TEST_F(PhysicsTest, WhoeverLeavesTheWorldIsMissedAtOnce) {
    const std::function<void(Body&)> ways[] = {[](Body& body) { body.Simulated(false); },
                                               [](Body& body) { body.GetObject().SetActive(false); },
                                               [](Body& body) { DestroyNow(&body.GetObject()); }};
    const Ref<Witness> range = AddRange(AddUnit("Archer", {0, 0}), 1);
    for (const auto& leave : ways) {
        const Ref<Body> victim = AddUnit("Victim", {0.5f, 0});
        RunSeconds(0.1);
        std::vector<Ref<Collider>> before, after;
        // The circle reaches the archer's range and the victim, whose center is 0.2 away with a
        // reach of 0.25, but not the archer's own circle. So two are found, and one once the
        // victim has left.
        Physics::OverlapCircle({0.7f, 0}, 0.15f, before);
        leave(*victim);
        Physics::OverlapCircle({0.7f, 0}, 0.15f, after);
        // No step runs after the leaving, so the exit must have come inside that call. The notes
        // are emptied for the next way.
        EXPECT_THAT(std::exchange(range->notes, {}), ElementsAre("+Victim", "-Victim"));
        EXPECT_EQ(before.size(), 2u);
        EXPECT_EQ(after.size(), 1u);
    }
}

TEST_F(PhysicsTest, NoExitOvertakesItsEnter) {
    const Ref<Witness> range = AddRange(AddUnit("Archer", {0, 0}), 1);
    AddUnit("First", {0.4f, 0});
    const Ref<Body> second = AddUnit("Second", {0.8f, 0});
    // Both enter in the same step. The first enter switches the second unit off while its enter
    // still waits in the queue, and that enter has to come before the exit.
    range->onEnter = [&] { second->Simulated(false); };
    RunSeconds(0.1);
    EXPECT_THAT(range->notes, ElementsAre("+First", "+Second", "-Second"));
}

TEST_F(PhysicsTest, AWalkerGoesRoundAFriendAndThroughAStranger) {
    // Walker and friend are in line and share layer 0, which pushes itself. The walker's mobility
    // is 0.41 against the friend's 0.01, so it does nearly all of the giving way.
    const Ref<Body> walker = AddUnit("Walker", {-0.5f, 0}), ally = AddUnit("Friend", {0, 0});
    const Ref<Body> stranger = AddUnit("Stranger", {-0.25f, 0}, 1);
    const Ref<Witness> witness = walker->GetObject().AddComponent<Witness>();
    walker->Velocity({0.4f, 0});
    RunSeconds(5);
    EXPECT_GT(walker->GetTransform().Position().x, 0.5f);
    EXPECT_LT(ally->GetTransform().Position().Magnitude(), 0.05f);
    // Exactly equal, since layers 0 and 1 do not push each other and nothing else moves the
    // stranger.
    EXPECT_EQ(stranger->GetTransform().Position(), Vector3(-0.25f, 0));
    EXPECT_THAT(witness->notes, testing::Contains("hit Friend"));
}

TEST_F(PhysicsTest, TheLoadedLayersDecideWhoIsNoticedAndWhatStopsABody) {
    Assets::Define("layers", R"({"$type": "PhysicsLayers",
        "notices": [{"between": [2], "and": ["Default"]}], "pushes": [{"between": ["Default"], "and": [3]}]})");
    Assets::Load<PhysicsLayers>("layers");
    // The box is 1 wide, so its left edge is at 1.5 and a walker of radius 0.1 should stop at 1.4.
    // Layer 3 is not in the notices, which keeps this wall without a body from the Witness.
    Build(R"({"layer": 3, "transform": {"position": [2, 0]}, "components": [{"$type": "BoxCollider"}]})");
    const Ref<Body> walker = AddUnit("Walker", {0, 0});
    const Ref<Witness> range = AddRange(walker, 5);
    AddUnit("Unseen", {0.5f, 0}, 1);
    AddUnit("Seen", {1, 0}, 2);
    walker->Velocity({1, 0});
    RunSeconds(3);
    EXPECT_THAT(range->notes, ElementsAre("+Seen"));
    // The margin is for the push that comes one step after the walker has pressed into the wall.
    EXPECT_NEAR(walker->GetTransform().Position().x, 1.4f, 0.03f);
}

TEST_F(PhysicsTest, AForceActsForOneStepAndAnImpulseAtOnce) {
    const Ref<Body> body = AddUnit("Unit", {0, 0});
    body->AddForce({1, 0}, ForceMode::Impulse);
    body->AddForce({0, 100});
    EXPECT_EQ(body->Velocity(), Vector2(1, 0));
    RunSeconds(0.2);
    // With a mass of 1, one step of 0.02 seconds turns the force of 100 into 2. Acting for the
    // whole 0.2 seconds it would give 20.
    EXPECT_TRUE(Approximately(body->Velocity(), Vector2(1, 2)));
}

} // namespace
} // namespace Engine
