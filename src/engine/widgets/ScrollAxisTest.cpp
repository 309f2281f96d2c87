/*
 * Checks the motion along one axis without any view: the resistance beyond an end, the bounce
 * after a fling, and the firm stop for the wheel and for clamped content.
 */
#include "engine/widgets/ScrollAxis.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

constexpr ScrollAxis::Track Track{.length = 1000, .viewport = 600};

TEST(ScrollAxis, ResistsBeyondAnEndAndComesBackUnderTheFinger) {
    ScrollAxis axis;
    axis.Pull(-100, Track);
    // A pull of 100 gives 55 * 600 / (55 + 600), about 50.4.
    EXPECT_NEAR(axis.Position(), -50, 5);
    axis.Pull(-5000, Track);
    EXPECT_GT(axis.Position(), -Track.viewport);
    axis.Pull(5400, Track);
    // The pulls add up to 300, so no part of the finger's way is lost while the content is
    // stretched.
    EXPECT_NEAR(axis.Position(), 300, 0.1f);
}

TEST(ScrollAxis, AFlingBouncesOnceAndAlikeAtAnyFrameRate) {
    std::vector<float> peaks;
    for (const int framesPerSecond : {30, 120}) {
        ScrollAxis axis;
        axis.Fling(5000, Track);
        float peak = 0;
        for (int frame = 0; frame < 2 * framesPerSecond; ++frame) {
            axis.Advance(1.0f / framesPerSecond, Track);
            peak = std::max(peak, axis.Position());
            // Once the content has reached the end it may not fall back inside, which would be a
            // second swing.
            ASSERT_TRUE(peak < Track.length || axis.Position() >= Track.length);
        }
        EXPECT_EQ(axis.Position(), Track.length);
        EXPECT_EQ(axis.Velocity(), 0);
        peaks.push_back(peak);
    }
    EXPECT_GT(peaks[0], Track.length + 50);
    EXPECT_NEAR(peaks[0], peaks[1], 3);
}

TEST(ScrollAxis, NeitherTheWheelNorClampedContentPassesAnEnd) {
    const ScrollAxis::Track clamped{Track.length, Track.viewport, ScrollMovement::Clamped};
    ScrollAxis wheeled, flung;
    wheeled.Glide(700);
    // Notches the same way add up to 1400, which is cut to the end at 1000.
    wheeled.Glide(700);
    flung.Fling(9000, clamped);
    for (int frame = 0; frame < 60; ++frame) {
        wheeled.Advance(1 / 60.0f, Track);
        flung.Advance(1 / 60.0f, clamped);
        ASSERT_LE(std::max(wheeled.Position(), flung.Position()), Track.length);
    }
    EXPECT_EQ(wheeled.Position(), Track.length);
    EXPECT_EQ(flung.Position(), Track.length);
}

} // namespace
} // namespace Engine
