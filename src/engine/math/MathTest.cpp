/*
 * Checks damping, rotations, matrices and colour conversions, mostly by going somewhere and back
 * or by comparing with a known result. Floats are compared within a small tolerance, colours as
 * hex text.
 */
#include "engine/math/Color.h"
#include "engine/math/Matrix.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

constexpr float Tolerance = 1e-3f;

TEST(Math, SmoothDampArrivesWithoutOvershooting) {
    // At this speed the spring alone would cross 10 after 1/30 of a second, two frames, so the
    // stop at the target is put to the test.
    float position = 0, velocity = 500;
    for (int frame = 0; frame < 60; ++frame) {
        position = Math::SmoothDamp(position, 10, velocity, 0.1f, Math::Infinity, 1 / 60.0f);
        ASSERT_LE(position, 10);
    }
    EXPECT_NEAR(position, 10, Tolerance);
}

TEST(Quaternion, EulerAnglesTurnAboutZThenXThenYAndComeBack) {
    // The turn about Z takes right to up, X takes up to forward, and Y takes forward back to
    // right.
    EXPECT_LT(Distance(Quaternion::Euler(90, 90, 90) * Vector3::Right(), Vector3::Right()), Tolerance);
    EXPECT_LT(Distance(Quaternion::Euler(0, 0, 90) * Vector3::Right(), Vector3::Up()), Tolerance);
    // In the last case, with X at 90, Y and Z turn about the same axis, so the angles aren't
    // unique; the expected answer has Z at 0.
    for (const Vector3 angles : {Vector3(0, 0, 270), Vector3(0, 180, 0), Vector3(20, 200, 40), Vector3(90, 30, 0)})
        EXPECT_LT(Distance(Quaternion::Euler(angles).EulerAngles(), angles), Tolerance);
}

TEST(Quaternion, LooksAlongAnyDirectionAndBlendsTheShortWay) {
    for (const Vector3 forward : {Vector3::Right(), Vector3::Back(), Vector3(0.6f, 0, -0.8f)}) {
        const Quaternion look = Quaternion::LookRotation(forward);
        EXPECT_LT(Distance(look * Vector3::Forward(), forward), Tolerance);
        EXPECT_LT(Distance(look * Vector3::Up(), Vector3::Up()), Tolerance);
    }
    // The short way from 350 to 30 leads through 0, so its middle is 10, not 190.
    EXPECT_NEAR(Slerp(Quaternion::Euler(0, 0, 350), Quaternion::Euler(0, 0, 30), 0.5f).EulerAngles().z, 10, Tolerance);
}

TEST(Matrix4, InverseUndoesPlacementAndPerspective) {
    const Quaternion rotation = Quaternion::Euler(10, 20, 30);
    const Matrix4 placement = Matrix4::TRS({1, 2, 9}, rotation, {2, -1, 3});
    EXPECT_LT(Distance(placement.MultiplyPoint({1, 1, 1}), rotation * Vector3(2, -1, 3) + Vector3(1, 2, 9)), Tolerance);
    const Matrix4 seen = Matrix4::Perspective(60, 0.5f, 1, 100) * placement;
    // The inverse restores the point only up to a factor, which ProjectPoint divides out.
    EXPECT_LT(Distance(seen.Inverse().ProjectPoint(seen.ProjectPoint({1, 2, 3})), Vector3(1, 2, 3)), Tolerance);
}

TEST(Color, GoesThroughHexTextAndHsv) {
    EXPECT_EQ(Color::FromHex("#f80")->ToHexRgba(), "FF8800FF");
    // Green, red and blue each lead once, and the grey has no hue at all. C03060 has more blue
    // than red's other neighbour, green, so its hue must wrap.
    for (const char* text : {"12AB9C", "C03060", "3060C0", "808080"})
        EXPECT_EQ(Color::FromHsv(Color::FromHex(text)->ToHsv()).ToHexRgb(), text);
    // The last text has a valid length and must fail on its signs.
    for (const char* text : {"", "#12345", "#12g", "-1-1-1"})
        EXPECT_FALSE(Color::FromHex(text)) << text;
}

} // namespace
} // namespace Engine
