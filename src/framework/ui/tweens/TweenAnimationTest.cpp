/*
 * Builds objects from asset text in a test world, lets time pass and checks where they end up. The
 * steps are mostly written in the short form, so the tests cover the way from text through
 * segments and storyboard to the moved object. A controller starts by itself when it is enabled,
 * so tests that want to start it themselves turn that off, and tests of a final state set "Loops"
 * to 1, since the default is endless.
 */
#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/tweens/TweenAnimationController.h"
#include "framework/ui/tweens/TweenHelpers.h"
#include "framework/ui/tweens/TweenSegments.h"
#include "framework/ui/tweens/TweenToggleState.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Animate puts the fields behind the "$type" and a comma, so the text must hold at least one field
// and must not start with a comma.
struct TweenAnimationTest : testing::Test, TestWorld {
    Ref<TweenAnimationController> Animate(const std::string& fields) {
        return Build(R"({"components": [{"$type": "TweenAnimationController", )" + fields + "}]}")
            ->GetComponent<TweenAnimationController>();
    }
    static Vector3 PlaceOf(const Ref<Component>& component) { return component->GetTransform().LocalPosition(); }
};

TEST_F(TweenAnimationTest, StepsFollowJoinAndWaitAsWritten) {
    const auto player = Animate(R"("Loops": 1, "Segments": [
        {"Do": "TransformLocalMoveX", "To": 10},
        {"Do": "TransformLocalMoveY", "From": 4, "To": 8, "Delay": 0.5, "Duration": 0.5, "At": "Join"},
        null, 1,
        {"Do": "TransformLocalMoveZ", "To": 2, "Ease": "InQuad"},
        {"Do": "ImageFade", "To": 0, "Duration": 9}])");
    // The move along x and the joined one along y share the first second, the number 1 is a pause
    // of a second, and the move along z takes the third. The null adds nothing, and neither does
    // the fade of 9 seconds, as the object has no image.
    EXPECT_EQ(player->GetTween().Duration(), 3);

    // At 0.25 y is already 4, because the start value doesn't wait for the delay. At 0.75 half of
    // the joined tween's 0.5 seconds are over, so y is halfway from 4 to 8. At 2.5 InQuad has
    // covered 0.5 squared, a quarter of the way to 2, which is 0.5.
    for (const auto& [seconds, place] : {std::pair<float, Vector3>{0.25f, {2.5f, 4, 0}},
                                         {0.75f, {7.5f, 6, 0}},
                                         {1.5f, {10, 8, 0}},
                                         {2.5f, {10, 8, 0.5f}}}) {
        player->GetTween().GoTo(seconds);
        EXPECT_TRUE(Approximately(PlaceOf(player), place)) << seconds;
    }
}

TEST_F(TweenAnimationTest, APresetMovesTheObjectOfWhoeverPlaysIt) {
    Assets::Define("test/hero", R"({"$type": "TweenObjectReference", "ValueType": "Transform"})");
    Assets::Define("test/walk", R"({"$type": "TweenAnimationPreset", "Sequence": [
        {"Do": "TransformRelativeMoveX", "On": "test/hero", "To": 2, "InvalidAction": "ReplaceWithInterval"}]})");
    // "OnEnable" is "None" so that nothing moves before the calls below.
    const std::string walk = R"("Loops": 1, "OnEnable": "None", "Segments": ["test/walk"])";
    const auto first = Animate(walk + R"(, "References": {"test/hero": "#."})");
    const auto second = Animate(walk + R"(, "References": {"test/hero": "#."})");
    const auto unbound = Animate(walk);
    // Binds a component of another type than the Transform that the reference asks for.
    const auto misbound = Animate(walk + R"(, "References": {"test/hero": "#.:TweenAnimationController"})");

    // The move is relative and starts anew with each call, so the two calls take x to 4, while the
    // second player, on the same preset, gets to 2.
    first->SetToEnd();
    first->SetToEnd();
    second->Play();
    // The reference has no object here, yet "ReplaceWithInterval" keeps the second that the move
    // would have taken.
    EXPECT_EQ(unbound->Play().Duration(), 1);
    misbound->Play();
    RunSeconds(1.1);

    EXPECT_EQ(PlaceOf(first).x, 4);
    EXPECT_EQ(PlaceOf(second).x, 2);
    EXPECT_EQ(PlaceOf(misbound).x, 0);
    EXPECT_EQ(TakeErrors().size(), 1);
}

TEST_F(TweenAnimationTest, AControllerFollowsTheLifeOfItsObject) {
    const auto player = Animate(R"("Segments": [{"Do": "TransformLocalMoveX", "To": 10}])");
    const Task<> played = player->PlayAsync();
    RunSeconds(1.5);
    // The loop is endless and lasts a second, so 1.5 seconds are half of the second round.
    EXPECT_NEAR(PlaceOf(player).x, 5, 0.2);

    // Switching off rewinds and pauses by default. That puts x back to 0 and ends the wait, while
    // the storyboard stays held and incomplete, which is what IsPaused asks for.
    player->GetObject().SetActive(false);
    RunSeconds(0.3);
    EXPECT_EQ(PlaceOf(player).x, 0);
    EXPECT_TRUE(played.IsDone());
    EXPECT_TRUE(player->IsPaused());

    // Switching on plays from the start by default, so 0.2 seconds later x is about 2, wherever
    // the animation was before.
    player->GetObject().SetActive(true);
    const auto inStep = Animate(R"("SyncWithGlobalTime": true, "Segments": [{"Do": "TransformLocalMoveX", "To": 10}])");
    // Checked before any further time passes: the sync happens within Play, not in a later frame.
    EXPECT_NEAR(PlaceOf(inStep).x, 10 * std::fmod(Time::Now(), 1), 0.01);
    RunSeconds(0.2);
    EXPECT_NEAR(PlaceOf(player).x, 2, 0.2);

    // The handle is copied first, because the player that holds the storyboard is about to be
    // destroyed.
    const Tween running = player->GetTween();
    DestroyNow(player);
    EXPECT_FALSE(running.IsActive());
}

TEST_F(TweenAnimationTest, WhatIsToBeResumedIsPlayedOnce) {
    const auto player = Animate(
        R"("OnEnable": "PlayOrResume", "OnDisable": "Pause", "Loops": 1, "Segments": [{"Do": "TransformLocalMoveX", "To": 10}])");
    const auto blink = [&] {
        player->GetObject().SetActive(false);
        player->GetObject().SetActive(true);
    };
    // The two stretches of 0.6 seconds add up to more than the single second of the animation only
    // if the blink resumes it. A restart would leave x at about 6.
    RunSeconds(0.6);
    blink();
    RunSeconds(0.6);
    EXPECT_EQ(PlaceOf(player).x, 10);
    // Moves the object by hand, so that a second run would show. The finished storyboard is still
    // held, so the blink only resumes it and x stays at 0.
    player->GetTransform().LocalPosition({});
    blink();
    RunSeconds(0.6);
    EXPECT_EQ(PlaceOf(player).x, 0);
}

TEST_F(TweenAnimationTest, ACallbackAtTheEndMayPlayTheAnimationAgain) {
    const auto player = Animate(
        R"("Loops": 1, "Segments": [0.5, {"Event": [{"target": "#.:TweenAnimationController", "method": "Play"}]}])");
    // Completing the storyboard runs the event at its end, which calls Play within this Kill. The
    // new storyboard survives because Kill empties the field before it ends the old one.
    player->Kill(TweenEnding::Complete);
    EXPECT_TRUE(player->IsPlaying());
}

TEST_F(TweenAnimationTest, AToggleStopsTheAnimationOfItsOtherState) {
    const auto toggle = Build(R"({"components": [{"$type": "TweenToggleState",
        "EnableAnimation": [{"Do": "TransformLocalMoveX", "To": 10}],
        "DisableAnimation": [{"Do": "TransformLocalMoveY", "To": 3}]}]})")
                            ->GetComponent<TweenToggleState>();
    toggle->State(true);
    RunSeconds(0.5);
    // Goes to the end of the other animation at once: y is 3 before any time passes.
    toggle->SetState(false, true);
    EXPECT_EQ(PlaceOf(toggle).y, 3);
    // The first animation was halfway when the state changed. Had it gone on, x would be 10 by
    // now.
    RunSeconds(1);
    EXPECT_NEAR(PlaceOf(toggle).x, 5, 0.2);
}

TEST_F(TweenAnimationTest, EveryActionRunsOnATargetOfItsKind) {
    int count = 0;
    for (const Type* type : Type::All()) {
        // Skips the abstract bases, which have no instance to try.
        if (!type->IsA(typeid(ATweenObjectAction)) || !type->CanCreate()) continue;
        ++count;
        const auto action = Ref<Object>(Share(type->Create())).As<ATweenObjectAction>();
        const auto fits = [&](const Type* kind) { return kind->CanCreate() && action->IsValidFor(*kind); };
        // Takes the first type that can be created and that the action accepts, so each action
        // needs at least one such type.
        const Type& kind = **std::ranges::find_if(Type::All(), fits);
        Ref<Object> target;
        // A Transform comes with its object and isn't listed as a component. Other components need
        // an object to stand on, and whatever else an action may animate is created by itself.
        if (kind.IsA(typeid(Transform)))
            target = Build(R"({"rect": {}})");
        else if (kind.IsA(typeid(Component)))
            target = Build(R"({"rect": {}, "children": [{}], "components": [{"$type": ")" + kind.Name() + "\"}]}");
        else
            target = Share(kind.Create());

        Tween tween;
        // The action serves as a target of the wrong kind for itself.
        EXPECT_FALSE(action->TryGetTween(action, tween));
        EXPECT_TRUE(action->TryGetTween(target, tween)) << action->ToString();
        // No values are compared here; the point is that each tween can be run midway and to its
        // end.
        tween.GoTo(0.5f);
        tween.Complete();
    }
    // Has to be changed whenever an action type is added or removed.
    EXPECT_EQ(count, 126);
}

TEST_F(TweenAnimationTest, ActionsThatWorkOutTheirOwnEndArriveThere) {
    // The defaults are the state in which the object starts, so a case names only what differs.
    // The goal is a child at 7, 7 of an object at 1, 2 and so stands at 8, 9 in the world.
    // Snapping rounds 1.4 and 2.6 to 1 and 3. Turns of 30 and 400 degrees add up to 430, which
    // reads as 70. A flash with an even count ends where it began.
    const struct {
        std::string steps;
        Vector3 place{1, 2, 0}, scale{1, 1, 1};
        float turn = 0;
    } cases[] = {
        {R"({"Do": "TransformMoveY", "TargetType": "Transform", "Target": "#Goal"})", {1, 9, 0}},
        {R"({"Do": "TransformJump", "TargetType": "Transform", "Target": "#Goal", "JumpPower": 5, "NumJumps": 2})",
         {8, 9, 0}},
        {R"({"Do": "TransformRelativeMove", "To": [0.4, 0.6, 0], "Snapping": true})", {1, 3, 0}},
        {R"({"Do": "TransformBlendableMoveBy", "To": [3, 0, 0]},
            {"Do": "TransformBlendableLocalMoveBy", "To": [1, 1, 0], "At": 0.5})",
         {5, 3, 0}},
        {R"({"Do": "TransformBlendableScaleBy", "To": [1, 0, 0]}, {"Do": "TransformLocalPath", "To": [0, 2, 0]})",
         {2, 2, 0},
         {1, 3, 1}},
        {.steps = R"({"Do": "TransformBlendableRotateBy", "ByValue": [0, 0, 30]},
                     {"Do": "TransformBlendableLocalRotateBy", "ByValue": [0, 0, 400], "At": "Join"})",
         .turn = 70},
        {R"({"Do": "TransformPunchScale", "Punch": 2}, {"Do": "TransformShakePosition"})"},
        {R"({"Do": "TransformLocalMoveX", "To": 5, "Ease": {"Ease": "Flash", "Count": 2}})"},
    };
    for (const auto& [steps, place, scale, turn] : cases) {
        SCOPED_TRACE(steps);
        const auto object = Build(R"({"transform": {"position": [1, 2, 0]},
            "children": [{"name": "Goal", "transform": {"position": [7, 7, 0]}}],
            "components": [{"$type": "TweenAnimationController", "Loops": 1, "Segments": [)" +
                                  steps + "]}]}");
        // Long enough for two steps of a second each, one after the other.
        RunSeconds(2.1);
        EXPECT_LT((object->GetTransform().LocalPosition() - place).Magnitude(), 1e-3f);
        EXPECT_LT((object->GetTransform().LocalScale() - scale).Magnitude(), 1e-3f);
        EXPECT_NEAR(object->GetTransform().LocalEulerAngles().z, turn, 1e-2f);
    }
}

TEST_F(TweenAnimationTest, ACameraShakesAlongEachAxisThatHasAStrength) {
    const auto camera = Build(R"({"components": [{"$type": "Camera"}, {"$type": "TweenAnimationController",
        "Segments": [{"Do": "CameraShakePosition", "Strength": [0, 0, 5]}]}]})");
    // Looks while the shake is under way. Only z has a strength, so a shake confined to x and y
    // would leave z at 0.
    RunFrames(5);
    EXPECT_NE(camera->GetTransform().LocalPosition().z, 0);
}

TEST_F(TweenAnimationTest, CallbacksKeepTheObjectsThatWereBoundWhenTheyWereBuilt) {
    Assets::Define("test/icon", R"({"$type": "TweenObjectReference", "ValueType": "Image"})");
    // The sprites take the first second, the pause lasts until 1.5, and then the object destroys
    // itself. The state preset is a callback that runs after the references are no longer
    // assigned, so it must have kept its image from the building.
    const auto object = Build(R"({"components": [{"$type": "Image"}, {"$type": "TweenAnimationController", "Loops": 1,
        "References": {"test/icon": "#."}, "Segments": [
            {"Do": "ImageSpriteSheet", "Sprites": ["ui/icon-gem", "ui/icon-coin", null]},
            {"$type": "ObjectReferenceStateTweenSegment", "Operation": "Prepend", "ObjectPresets": [
                {"Target": "test/icon", "ValuePresets": [{"$type": "GraphicAlphaPreset", "presetState": 0.5}]}]},
            0.5, {"$type": "StagelDestroySegment", "Stagel": "#."}]}]})");
    // Plays anew, which kills the storyboard that started when the object was enabled.
    const Task<> played = object->GetComponent<TweenAnimationController>()->PlayAsync();
    const auto image = object->GetComponent<Image>();
    RunFrames();
    EXPECT_EQ(image->GetColor().a, 0.5f);
    EXPECT_EQ(image->GetSprite()->Name(), "icon-gem");
    RunSeconds(1.2);
    // The list ends in null, yet the last sprite shown is the coin.
    EXPECT_EQ(image->GetSprite()->Name(), "icon-coin");
    // About 1.2 seconds have passed, so the pause before the destruction still runs.
    EXPECT_FALSE(played.IsDone());
    RunSeconds(0.5);
    EXPECT_FALSE(object);
    EXPECT_TRUE(played.IsDone());
}

TEST_F(TweenAnimationTest, TheEndOfATweenIsToldOnceUnlessTwiceIsAllowed) {
    using TweenExtensions::Retrigger;
    // Ending with Complete reaches the end and then kills, which are two occasions to tell it, and
    // only Allow lets both through. With Stay there is just the kill, so the end is told even
    // though the interval never ran out.
    for (const auto& [retrigger, ending, expected] : {std::tuple{Retrigger::Prevent, TweenEnding::Complete, 1},
                                                      {Retrigger::Prevent, TweenEnding::Stay, 1},
                                                      {Retrigger::Allow, TweenEnding::Complete, 2}}) {
        int calls = 0;
        TweenExtensions::OnEnded(
            Storyboard::Create().AppendInterval(1), [&] { ++calls; }, retrigger)
            .Kill(ending);
        EXPECT_EQ(calls, expected);
    }
}

} // namespace
} // namespace Qorv
