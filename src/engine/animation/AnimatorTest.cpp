/*
 * Plays animations on small objects built from JSON and on a figure from the assets, and checks
 * poses, event counts and state names after a given time. The expected numbers rest on 60 frames
 * to the second, so 30 frames are half a second. The chest covers the animator itself, a lone
 * ClipPlayer the way a clip ends, and the figure the order in which triggers are used.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Figure.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

// Its method is registered by name, which is how a clip's event finds it.
struct KnockCounter : Component {
    static void Describe(TypeBuilder<KnockCounter>& type) {
        type.Base<Component>();
        type.Method<&KnockCounter::Knock>("Knock");
    }
    void Knock() { ++knocks; }
    int knocks = 0;
};
REGISTER_TYPE(KnockCounter);

// The value set on entry decides which transition out of "Pick" is open.
struct PickSecondVariant : StateHook {
    void OnEnter(Animator& animator) override { animator.SetInteger("Variant", 2); }
    void OnExit(Animator& animator) override { animator.SetBool("HasPicked", true); }
};
REGISTER_TYPE(PickSecondVariant);

constexpr std::string_view Chest = R"({
    "components": [{"$type": "KnockCounter"}, {"$type": "Animator", "controller": {
        "states": [
            {"name": "Shut"},
            {"name": "Open", "clip": {"length": 1, "events": [{"time": 0, "call": "Knock"}, {"time": 1, "call": "Knock"}],
                "tracks": [{"part": "Lid", "y": [[0, 0], [1, 4]], "alpha": [[0, 0.5]], "shown": [[0.75, 0]]}]}},
            {"name": "Pick", "hooks": [{"$type": "PickSecondVariant"}]},
            {"name": "Rattle", "speed": 2, "clip": {"length": 0.5, "loop": true, "events": [{"time": 0.1, "call": "Knock"}]}}],
        "transitions": [
            {"to": "Open", "when": ["IsOpen"]},
            {"from": ["Open"], "to": "Shut", "when": ["!IsOpen"], "fade": 1},
            {"from": ["Pick"], "to": "Shut", "when": ["Variant < 2"]},
            {"from": ["Pick"], "to": "Rattle", "when": ["Variant == 2"]}]}}],
    "children": [{"name": "Box", "children": [{"name": "Lid", "transform": {"position": [0, 1, 7]},
        "components": [{"$type": "SpriteRenderer", "color": [1, 1, 1, 0.8]}]}]}]})";

class AnimatorTest : public testing::Test, public TestWorld {
protected:
    // Initialised in this order, as the three below start from chest.
    const Ref<SceneObject> chest = Build(Chest);
    const Ref<Animator> animator = chest->GetComponent<Animator>();
    const Ref<KnockCounter> counter = chest->GetComponent<KnockCounter>();
    const Ref<Transform> lid = chest->GetTransform().Find("Box/Lid");
};

TEST_F(AnimatorTest, MovesFadesAndHidesPartsAndFadesBackToRest) {
    animator->SetBool("IsOpen", true);
    // Half of the clip: the lid has risen 2 of 4 above its rest at 1, and its alpha is 0.5 of 0.8.
    RunFrames(30);
    EXPECT_LT(Distance(lid->LocalPosition(), Vector3(0, 3, 7)), 1e-4);
    EXPECT_FLOAT_EQ(lid->GetComponent<SpriteRenderer>()->GetColor().a, 0.4f);
    RunSeconds(2);
    EXPECT_FALSE(lid->GetObject().ActiveSelf());
    // One knock at time 0 and one at time 1. IsOpen stays true meanwhile, but does not begin
    // "Open" again.
    EXPECT_EQ(counter->knocks, 2);

    animator->SetBool("IsOpen", false);
    // Halfway through the fade of one second the lid is between 5 and 1, at 3, yet it is shown
    // from the start.
    RunFrames(30);
    EXPECT_TRUE(lid->GetObject().ActiveSelf());
    EXPECT_NEAR(lid->LocalPosition().y, 3, 1e-4);
    RunSeconds(1);
    EXPECT_EQ(lid->LocalPosition(), Vector3(0, 1, 7));
    EXPECT_EQ(lid->GetComponent<SpriteRenderer>()->GetColor().a, 0.8f);
}

TEST_F(AnimatorTest, HooksSteerItAndLoopsCallTheirEventsEachLap) {
    animator->Play("Pick");
    animator->IsUnscaled(true);
    Time::Scale(0);
    RunFrames(60);
    EXPECT_EQ(animator->StateName(), "Rattle");
    EXPECT_TRUE(animator->GetBool("HasPicked"));
    // One second at speed 2 is 2 seconds of a clip of 0.5: four laps, with knocks at 0.1, 0.6, 1.1
    // and 1.6.
    EXPECT_EQ(counter->knocks, 4);
}

TEST_F(AnimatorTest, StandsStillWhileDisabledAndBeginsAnewAfterDeactivation) {
    animator->SetBool("IsOpen", true);
    RunFrames(30);
    animator->Enabled(false);
    RunFrames(30);
    animator->Enabled(true);
    EXPECT_NEAR(animator->NormalizedTime(), 0.5, 1e-4);

    // Deactivating drops IsOpen too; otherwise the next frame would open the chest again.
    chest->SetActive(false);
    chest->SetActive(true);
    RunFrames();
    EXPECT_EQ(animator->StateName(), "Shut");
    EXPECT_EQ(lid->LocalPosition().y, 1);
}

TEST(ClipPlayer, AClipPlayedOnceKeepsItsLastPoseAndItsTimeFallsBack) {
    TestWorld world;
    const auto player = world
                            .Build(R"({"components": [{"$type": "ClipPlayer", "clips": [
        {"name": "grow", "speed": 2, "clip": {"loop": true, "tracks": [{"scale": [[0, 1], [1, 3]]}]}}]}]})")
                            ->GetComponent<ClipPlayer>();
    player->Play("grow", ClipWrap::Once);
    // A quarter of a second at speed 2 is half of the clip, whose length is 1 by default. The 30
    // frames after it run past the end.
    world.RunFrames(15);
    EXPECT_NEAR(player->NormalizedTimeOf("grow"), 0.5, 1e-4);
    world.RunFrames(30);
    EXPECT_EQ(player->TimeOf("grow"), 0);
    EXPECT_EQ(player->GetTransform().LocalScale().x, 3);
}

TEST(Figure, WalksThrowsAndFallsOnOrders) {
    TestWorld world;
    const auto figure = Instantiate(Assets::Load<Figure>("figures/stone-2"));
    const auto animator = figure->GetComponent<Animator>();
    const SceneObject& spear = figure->Muzzle()->Parent()->GetObject();
    const auto stateAfter = [&](double seconds, std::vector<std::string> triggers = {}) {
        for (const std::string& trigger : triggers)
            animator->SetTrigger(trigger);
        world.RunSeconds(seconds);
        return animator->StateName();
    };

    EXPECT_EQ(stateAfter(0.1), "Idle");
    animator->SetBool("Moving", true);
    // Attack is used first, then Idle, then Moving leads to Walk, all in one step. In the other
    // order Attack comes last and keeps playing.
    EXPECT_EQ(stateAfter(0.1, {"Attack", "Idle"}), "Walk");
    EXPECT_EQ(stateAfter(0.9, {"Idle", "Attack"}), "Attack");
    EXPECT_TRUE(spear.ActiveSelf());
    world.RunSeconds(0.2);
    EXPECT_FALSE(spear.ActiveSelf());
    EXPECT_EQ(stateAfter(1), "Walk");
    EXPECT_TRUE(spear.ActiveSelf());
    // The Idle trigger stays unused, since no transition leaves Death.
    EXPECT_EQ(stateAfter(2, {"Death", "Idle"}), "Death");
}

} // namespace
} // namespace Engine
