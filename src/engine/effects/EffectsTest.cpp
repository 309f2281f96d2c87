/*
 * Runs particle systems and trails in a TestWorld and compares counts and positions with values
 * worked out by hand. The expected numbers rest on frames of a sixtieth of a second.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Ribbon.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ParticleSystem, EmitsItsBurstAndRateForOneRoundAndDiesOut) {
    TestWorld world;
    const auto system = world
                            .Build(R"({
        "components": [{"$type": "ParticleSystem", "burst": 5, "rate": 21, "duration": 0.5, "lifetime": 1}],
        "children": [{"components": [{"$type": "ParticleSystem", "loop": true, "rate": 60}]}]})")
                            ->GetComponent<ParticleSystem>();
    const auto child = system->GetTransform().GetChild(0).GetComponent<ParticleSystem>();
    world.RunSeconds(0.9);
    // The burst gives 5, and 21 a second over half a second earns 10.5, of which 10 whole
    // particles come out. None has reached its lifetime of 1 yet.
    EXPECT_EQ(system->ParticleCount(), 15);
    system->Stop(ParticleScope::Alone);
    world.RunSeconds(1);
    EXPECT_FALSE(system->IsPlaying());
    EXPECT_TRUE(child->IsEmitting());

    system->Stop();
    EXPECT_FALSE(child->IsEmitting());
    EXPECT_GT(child->ParticleCount(), 0);
}

TEST(ParticleSystem, ParticlesStayBehindUnlessTheyFollow) {
    for (const bool follows : {false, true}) {
        TestWorld world;
        const auto system = world
                                .Build(R"({"transform": {"scale": 2}, "components": [
            {"$type": "ParticleSystem", "sprite": "effects/dot", "direction": 0, "spread": 0}]})")
                                ->GetComponent<ParticleSystem>();
        system->followsObject = follows;
        system->Emit(1, {3, 0}, Color::Red());
        system->GetTransform().Position({0, 10});
        world.RunFrames(30);

        Geometry quads;
        system->AddQuads(quads);
        // In 30 frames the particle flies 0.5 units at speed 1, which the scale of 2 turns into 1
        // in the world: 3 + 1 = 4. The object's move to y = 10 counts just for the particle that
        // follows.
        const Vector3 centre = system->GetTransform().TransformPoint(quads.LocalBounds().center);
        EXPECT_LT(Distance(centre, Vector3(4, follows ? 10 : 0)), 1e-4);
        EXPECT_EQ(quads.vertices[0].color, Color32(255, 0, 0));
    }
}

TEST(TrailRenderer, KeepsTheWayOfTheLastMoments) {
    TestWorld world;
    const auto trail = world.Add<TrailRenderer>();
    trail->Lifetime(0.11f);
    for (int frame = 1; frame <= 20; ++frame) {
        trail->GetTransform().Position({static_cast<float>(frame), 0});
        world.RunFrames();
    }
    EXPECT_EQ(trail->Points().front().x, 20);
    // A lifetime of 0.11 seconds spans 6.6 frames, so the oldest point left is 6 frames old: 20 -
    // 6 = 14.
    EXPECT_EQ(trail->Points().back().x, 14);
    trail->Emitting(false);
    world.RunSeconds(0.2);
    EXPECT_TRUE(trail->Points().empty());
}

} // namespace
} // namespace Engine
