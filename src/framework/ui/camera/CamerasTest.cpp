/*
 * Checks both camera components by where points of the world land on the screen, or points of the
 * view in the world, rather than by camera settings. The screen size is set by hand, so the
 * expected values can be worked out from it.
 */
#include "engine/rendering/Camera.h"
#include "framework/ui/camera/CameraCutout.h"
#include "framework/ui/camera/OrthographicCameraKeepWidth.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(CameraCutout, ShiftsThePictureWithoutSqueezingItAndLeavesTheCameraFollowingTheScreen) {
    TestWorld world;
    // With size 5 the view is 10 units high and 20 wide, so one unit is 100 pixels.
    Screen::Metrics({.width = 2000, .height = 1000});
    const auto object = world.Build(R"({"components": [{"$type": "Camera", "size": 5}, {"$type": "CameraCutout"}]})");
    const auto camera = object->GetComponent<Camera>();
    const auto cutout = object->GetComponent<CameraCutout>();
    const Vector3 point(1, 1, 5);
    const Vector3 before = camera->WorldToScreenPoint(point);

    const struct {
        Rect picture, viewport;
        Vector2 shift;
    } cases[] = {
        {{0.25f, 0, 0.75f, 1}, {0, 0, 0.75f, 1}, {-500, 0}},
        {{0, 0, 0.75f, 1}, {0.25f, 0, 0.75f, 1}, {500, 0}},
        {{0, 0.25f, 1, 0.75f}, {0, 0, 1, 0.75f}, {0, -250}},
        {{0, 0, 1, 0.75f}, {0, 0.25f, 1, 0.75f}, {0, 250}},
    };
    // In the first case the camera moves 0.25 * 2 * 5 = 2.5 units right, which is 250 pixels, and
    // the middle of the viewport moves from 1000 to 750, so the point shifts by -500 in all.
    for (const auto& [picture, viewport, shift] : cases) {
        cutout->CameraCutoutRect = picture;
        cutout->ViewportCutoutRect = viewport;
        cutout->Apply();
        EXPECT_NEAR(camera->WorldToScreenPoint(point).x, before.x + shift.x, 0.01f);
        EXPECT_NEAR(camera->WorldToScreenPoint(point).y, before.y + shift.y, 0.01f);
    }

    cutout->RestoreSettingsSnapshot();
    EXPECT_EQ(camera->WorldToScreenPoint(point), before);
    Screen::Metrics({.width = 1000, .height = 1000});
    // An aspect of 1 on the square screen shows that the restore did not fix the old value of 2.
    EXPECT_EQ(camera->Aspect(), 1);
}

TEST(OrthographicCameraKeepWidth, KeepsTheWidthAndTheLockedLineOnEveryScreen) {
    TestGame game;
    const auto object = game.Build(R"({"components": [{"$type": "OrthographicCameraKeepWidth", "AlwaysRefresh": true,
        "OrthographicWidth": 6, "WidescreenMultiplier": 2, "LockYOffset": true, "YOffset": 1,
        "CameraRelativeYLock": 0.4}]})");
    using enum OrthographicCameraKeepWidth::OffsetMode;
    for (const auto& [mode, line] : {std::pair(LockBottom, 0.f), {LockTop, 1.f}, {LockRelative, 0.4f}}) {
        object->GetComponent<OrthographicCameraKeepWidth>()->Mode(mode);
        // The right edge is half the width: 3 for a width of 6, and 6 on the 720 by 400 screen,
        // where the multiplier doubles it. The threshold is left at its default of 1.
        for (const auto& [height, rightEdge] : {std::pair(1600, 3.f), {720, 3.f}, {400, 6.f}}) {
            Screen::Metrics({.width = 720, .height = height});
            game.RunFrames(2);
            const Vector3 point = object->GetComponent<Camera>()->ViewportToWorldPoint({1, line, 1});
            EXPECT_NEAR(point.x, rightEdge, 1e-4f);
            EXPECT_NEAR(point.y, 1, 1e-4f);
        }
    }
}

} // namespace
} // namespace Qorv
