/*
 * Places an anchor before any camera exists, then adds the camera and reads the anchor's place
 * back through the LevelPositionTranslator. State presets change the point and the offset on the
 * way.
 */
#include "game/common/camera/ViewportAnchor.h"

#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/common/camera/CameraService.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(ViewportAnchor, StaysAtItsPointOfThePictureOnceThereIsACamera) {
    TestGame game;
    // MinMax holds x between 0 and 0.5 and y between 0 and 1.
    const auto anchor = game.Build(R"({"components": [
        {"$type": "ViewportAnchor", "AlwaysRefresh": true, "Offset": [0, 0, 10],
         "AnchorPoint": {"Vector": [0.25, 0.75], "MinMax": [0, 0.5, 0, 1]}},
        {"$type": "ToggleState", "Presets": {"#": {
            "on": {"viewportPoint": [0.9, 0.1]}, "off": {"viewportOffset": [0, 0, 12]}}}}]})")
                            ->GetComponent<ViewportAnchor>();
    anchor->UpdatePosition();
    // With no CameraService, the update leaves the object at the origin.
    EXPECT_EQ(anchor->GetTransform().Position(), Vector3());

    const auto camera = game.Build(R"({"transform": {"position": [3, 0, -10]},
        "components": [{"$type": "CameraService"}, {"$type": "LevelPositionTranslator"}]})");
    const auto expectAt = [&](float x, float y, float z) {
        const Vector3 position = anchor->GetTransform().Position();
        const Vector3 point = AGame::Service<LevelPositionTranslator>()->WorldToViewport(position);
        EXPECT_NEAR(point.x, x, 0.001);
        EXPECT_NEAR(point.y, y, 0.001);
        EXPECT_NEAR(position.z, z, 0.001);
    };
    // Nobody calls UpdatePosition here; the frames alone must bring the anchor to its point.
    game.RunFrames(2);
    expectAt(0.25f, 0.75f, 0);
    anchor->GetComponent<AToggleableBehaviour>()->State(true);
    // The preset asks for x 0.9, which the limits cut to 0.5.
    expectAt(0.5f, 0.1f, 0);
    anchor->GetComponent<AToggleableBehaviour>()->State(false);
    // Only the offset changes, so the point stays. The object was at z 0, which gives -10 + 12 =
    // 2; one more update would move it on to 4.
    expectAt(0.5f, 0.1f, 2);

    DestroyNow(camera);
    EXPECT_FALSE(AGame::IsServiceRegistered<LevelPositionTranslator>());
}

} // namespace
} // namespace Entities
