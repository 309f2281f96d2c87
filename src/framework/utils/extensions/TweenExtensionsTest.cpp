/*
 * Steps a test world by frames or seconds and looks at the state in between, to check tweens,
 * fades and timed particles. What has to happen at once is checked before any step, and what has
 * to be settled after running longer than the durations. The ease and curve checks need no world.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/effects/ParticleSystem.h"
#include "framework/utils/extensions/EaseExtensions.h"
#include "framework/utils/extensions/TarnelExtensions.h"
#include "framework/utils/extensions/ViewExtensions.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace TarnelExtensions;

Transform& NewTransform(Vector3 position) {
    Transform& transform = SceneObject::Create("Object")->GetTransform();
    transform.Position(position);
    return transform;
}

TEST(TarnelExtensions, BlendedTweensLeaveOnlyOtherMovesBehind) {
    TestWorld world;
    Transform& transform = NewTransform({1, 2});
    DOBlendablePunchPosition(transform, {5, 0}, 0.5f);
    DOBlendableShakeLocalPosition(transform, 0.3f, {0, 3});
    // Both tweens are still running here. The punch pushes x alone and the shake y alone, so each
    // axis answers for one tween.
    world.RunFrames(3);
    EXPECT_TRUE(transform.Position().x != 1 && transform.Position().y != 2);
    // A move from outside, in the middle of both tweens. Their own changes add up to zero by the
    // end, which leaves (1, 2) + (10, 0) = (11, 2).
    transform.Position(transform.Position() + Vector3(10, 0));
    world.RunSeconds(1);
    EXPECT_LT((transform.Position() - Vector3(11, 2)).Magnitude(), 1e-4);
}

TEST(TarnelExtensions, MovesEndOnATargetThatHasMoved) {
    TestWorld world;
    Transform &target = NewTransform({10, 0}), &straight = NewTransform({}), &arc = NewTransform({});
    DOMove(straight, target, 1).Eased(Ease::OutBack);
    DOMoveParabola(arc, target, {0, 0, 1}, 2, 1).Eased(Ease::Linear);
    // About half of the second, where the arc bulges most: 5 along the way, and the amplitude of 2
    // to the side.
    world.RunFrames(30);
    EXPECT_LT((arc.Position() - Vector3(5, -2)).Magnitude(), 0.2);
    target.Position({20, 5});
    world.RunSeconds(1);
    EXPECT_EQ(straight.Position(), target.Position());
    EXPECT_EQ(arc.Position(), target.Position());
}

TEST(CanvasGroupExtensions, HidingEndsAFadeAndTheInputAtOnce) {
    TestWorld world;
    const auto group = world.Add<CanvasGroup>();
    CanvasGroupExtensions::SetVisible(*group, false, 1, Ease::Linear);
    EXPECT_TRUE(!group->Interactable() && group->Alpha() == 1);
    // Has to end the fade of one second. Left running, it would outlast the fade of 0.2 seconds
    // below and pull the alpha to 0.
    CanvasGroupExtensions::SetVisible(*group, false);
    CanvasGroupExtensions::DOVisible(*group, true, 0.2f, Ease::Linear);
    EXPECT_FALSE(group->Interactable());
    world.RunSeconds(1.5);
    EXPECT_TRUE(group->Interactable() && group->Alpha() == 1);
}

TEST(ParticleSystemExtensions, EmitTheFirstAtOnceAndAllByTheEnd) {
    TestWorld world;
    for (const float duration : {0.0f, 0.5f}) {
        // The long lifetime keeps early particles alive to the end, and the rate of 0 leaves all
        // emission to the routine.
        const auto particles =
            world.Build(R"({"components": [{"$type": "ParticleSystem", "lifetime": 9, "rate": 0}]})")
                ->GetComponent<ParticleSystem>();
        particles->StartRoutine(ParticleSystemExtensions::EmitParticlesOverTime(particles, 5, duration));
        // No frame has run yet: the routine goes up to its first wait as soon as it is started.
        EXPECT_EQ(particles->ParticleCount(), 1);
        world.RunSeconds(duration + 0.1);
        EXPECT_EQ(particles->ParticleCount(), 5);
    }
}

TEST(EaseExtensions, MirrorEasesAndCurves) {
    using enum Ease;
    for (const auto& [ease, inverse] :
         {std::pair{OutBack, InBack}, {InSine, OutSine}, {InOutCirc, InOutCirc}, {Flash, Linear}})
        EXPECT_EQ(EaseExtensions::GetInverse(ease), inverse);

    AnimationCurve curve({{0, 0, 0, 0}, {1, 2, 4, 4}});
    const float early = curve.Evaluate(0.25f);
    AnimationCurveExtensions::FlipXY(curve);
    // The flip mirrors both time and value, so 0.75 now answers for 0.25, measured down from the
    // top value of 2.
    EXPECT_FLOAT_EQ(curve.Evaluate(0.75f), 2 - early);
}

} // namespace
} // namespace Qorv
