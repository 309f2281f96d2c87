/*
 * Plays two clips of one second on a small animator and checks when their callbacks run. Covered
 * are a clip that is replaced before its end, one with an early exit, one that runs out, and a
 * loop.
 */
#include "framework/ui/clips/ASimpleAnimator.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct Dancer : ASimpleAnimator<AnimationClipDefinition> {
    static void Describe(TypeBuilder<Dancer>& type) {
        type.Base<ASimpleAnimator<AnimationClipDefinition>>();
        type.Field("Clips", &Dancer::clips);
    }
    // Registers the clips before the test plays one, since playing refers to a clip by its name.
    void OnCreate() override { RegisterAnimations(clips); }
    void OnAnimClipStopPlaying(const AnimationClipDefinition& clip) override { stopped += clip.Name(); }

    std::vector<AnimationClipDefinition> clips;
    std::string stopped;
};
REGISTER_TYPE(Dancer);

TEST(SimpleAnimator, SaysWhenAClipHasReachedItsExitUnlessAnotherFollows) {
    TestWorld world;
    for (const char* id : {"test/hop", "test/turn"})
        Assets::Define(id, R"({"$type": "AnimationClip", "length": 1})");
    const auto dancer =
        world
            .Build(R"({"components": [{"$type": "ClipPlayer"}, {"$type": "Dancer", "AnimationComponent": "#",
        "Clips": [{"Clip": "test/hop", "Speed": 2}, {"Clip": "test/turn", "NormalizedExitTime": 0.5}]}]})")
            ->GetComponent<Dancer>();
    std::string finished;
    dancer->PlayAnimation(dancer->clips[0], [&] { finished += "hop"; });
    // At speed 2 the hop lasts 0.5 s, so it is unfinished when the turn replaces it and drops its
    // callback.
    world.RunSeconds(0.4);
    dancer->PlayAnimation(dancer->clips[1], 0.1f, [&] { finished += "turn"; });
    // The turn exits at half of its second: not yet after 0.45 s, but before 0.55 s.
    world.RunSeconds(0.45);
    EXPECT_EQ(finished, "");
    EXPECT_EQ(dancer->stopped, dancer->clips[0].Name());
    world.RunSeconds(0.1);
    EXPECT_EQ(finished, "turn");

    dancer->PlayAnimation(dancer->clips[0], [&] { finished += " hop"; });
    world.RunSeconds(0.6);
    EXPECT_EQ(finished, "turn hop");
    dancer->PlayAnimationLooped(dancer->clips[0], 0);
    // Long enough for four rounds of 0.5 s, so a clip played once would have ended.
    world.RunSeconds(2);
    EXPECT_TRUE(dancer->AnimationComponent()->IsPlaying());
}

} // namespace
} // namespace Qorv
