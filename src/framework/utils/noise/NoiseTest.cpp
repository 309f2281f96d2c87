/*
 * Compares the noise with fixed values, and the filters with sums built here from the same noise.
 */
#include "framework/utils/noise/NoiseFilters.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

#include <set>

namespace Qorv {
namespace {

TEST(Noise, IsTheSameForASeedInEverySimplexOfACell) {
    // A set drops duplicates, so equal sizes mean that each of the 256 byte values occurs once.
    EXPECT_EQ(std::set(Noise::Source.begin(), Noise::Source.end()).size(), Noise::Source.size());
    // The offset from the near corner is zero here and the other three corners are too far away to
    // count, so the result is exactly 0.
    EXPECT_EQ(Noise().Evaluate({}), 0);
    const struct {
        Vector3 point;
        float unseeded, seeded;
    } cases[] = {{{0.5f, 0.25f, 0.75f}, 0.4824312627f, 0.44825938f},  {{0.1f, 0.9f, 0.5f}, 0.2534333467f, -0.10076162f},
                 {{0.2f, 0.6f, 0.9f}, -0.0448475145f, 0.12162903f},   {{0.9f, 0.1f, 0.5f}, -0.127459377f, 0.15101150f},
                 {{-1.3f, 2.6f, 0.1f}, -0.5851219892f, -0.21464075f}, {{12.1f, -7.4f, 3.9f}, 0.3993418f, 0.23589613f},
                 {{300.2f, 0.7f, -0.4f}, -0.1797246933f, 0.08552423f}};
    // The negative coordinates test rounding down, and x 300.2 tests that cell indices past 255
    // wrap.
    for (const auto& [point, unseeded, seeded] : cases) {
        EXPECT_NEAR(Noise().Evaluate(point), unseeded, 1e-6) << point.x;
        EXPECT_NEAR(Noise(1234).Evaluate(point), seeded, 1e-6) << point.x;
    }
}

TEST(NoiseFilters, AddUpLayersAboveTheLowestValue) {
    TestWorld world;
    Assets::Define("hills",
                   R"({"$type": "SimpleNoiseSettings", "NumLayers": 3, "Strength": 2, "Center": [0.5, 0, 0]})");
    Assets::Define("ridges", R"({"$type": "RigidNoiseSettings", "NumLayers": 2})");
    const NoiseLayer hills{.NoiseSettings = Assets::Load<ABaseNoiseSettings>("hills")};
    const NoiseLayer ridges{.NoiseSettings = Assets::Load<ABaseNoiseSettings>("ridges")};
    const auto noise = [](float x, float y) { return Noise(1234).Evaluate({x, y, 0}); };

    // The x values are 0.2 times 1, 2 and 4, plus 0.5 from Center. The divisors join the halving
    // amplitudes with the halving that brings noise to 0 to 1.
    const float layers = (noise(0.7f, 0.3f) + 1) / 2 + (noise(0.9f, 0.6f) + 1) / 4 + (noise(1.3f, 1.2f) + 1) / 8;
    EXPECT_NEAR(hills.GetNoiseFilter()->Evaluate({0.2f, 0.3f, 0}), 2 * layers, 1e-5);
    // 2 * (1 + 0.5 + 0.25).
    EXPECT_EQ(hills.GetNoiseFilter()->MaxPossibleValue(), 3.5f);

    const auto ridgeAt = [&](float x, float y) { return std::pow(1 - std::abs(noise(x, y)), 2.0f); };
    // The first layer times 0.8 is the second one's weight; its amplitude of a half comes in the
    // next line.
    const float first = ridgeAt(0.2f, 0.3f), second = ridgeAt(0.4f, 0.6f) * first * 0.8f;
    EXPECT_NEAR(ridges.GetNoiseFilter()->Evaluate({0.2f, 0.3f, 0}), first + second / 2, 1e-5);
    // 1 + 0.8 * 0.5.
    EXPECT_FLOAT_EQ(ridges.GetNoiseFilter()->MaxPossibleValue(), 1.4f);

    // Three layers reach 1.75 at most, so a MinValue of 2 cuts everything off.
    hills.NoiseSettings->MinValue = 2;
    EXPECT_EQ(hills.GetNoiseFilter()->Evaluate({0.2f, 0.3f, 0}), 0);
    EXPECT_EQ(NoiseLayer().GetNoiseFilter(5), nullptr);
}

} // namespace
} // namespace Qorv
