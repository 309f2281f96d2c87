/*
 * Builds a camera with the shake service and measures how far its view matrix moves the world's
 * origin. A second test checks that the global event starts a shake only through an enabled
 * trigger.
 */
#include "engine/rendering/Camera.h"
#include "game/common/camera/CameraShakeController.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(CameraShake, NeverAddsUpAndLeavesThePictureWhereItWas) {
    TestGame game;
    const auto object = game.Build(R"({"components": [{"$type": "Camera"}, {"$type": "CameraShakeController"}]})");
    const auto offset = [&] {
        return Distance(object->GetComponent<Camera>()->WorldToCameraMatrix().MultiplyPoint(Vector3()), Vector3());
    };
    AGame::Service<CameraShakeController>()->Shake(1);
    game.RunSeconds(0.5);
    // Half a second of the one is left, so the offset is 0.5 * 0.52 = 0.26; the tolerance allows
    // for a few physics steps.
    EXPECT_NEAR(offset(), 0.26f, 0.03f);
    game.RunSeconds(0.6);
    // Exactly zero, because the matrix is reset and not moved back by sums.
    EXPECT_EQ(offset(), 0);
}

TEST(CameraShake, FollowsAnEventWhileItsTriggerIsOn) {
    TestGame game;
    const auto object = game.Build(R"({"components": [
        {"$type": "Camera"}, {"$type": "CameraShakeController", "EventDuration": 0.5}, {"$type": "CameraShakeEventTrigger"}]})");
    const auto trigger = object->GetComponent<CameraShakeEventTrigger>();
    const auto shake = AGame::Service<CameraShakeController>();
    trigger->Enabled(false);
    AGame::GlobalEventAggregator()->Trigger(CameraShakeEvent());
    EXPECT_EQ(shake->RemainingTime(), 0);
    trigger->Enabled(true);
    AGame::GlobalEventAggregator()->Trigger(CameraShakeEvent());
    // No step has run yet, so the authored 0.5 is still whole; the default would give 0.4.
    EXPECT_EQ(shake->RemainingTime(), 0.5f);
}

} // namespace
} // namespace Entities
