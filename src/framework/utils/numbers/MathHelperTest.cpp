/*
 * Checks rounding, wrapping and geometry at their edges, and compares the results exactly, so even
 * a reordering of the arithmetic that moves the last bit can fail a test.
 */
#include "framework/utils/numbers/EnumHelper.h"
#include "framework/utils/numbers/Operator.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace MathHelper;
using enum RoundingMode;

TEST(MathHelper, RoundsByMode) {
    for (const auto& [value, expected] : {std::pair{2.5, 2}, {3.5, 4}, {-2.5, -2}, {2.4999, 2}})
        EXPECT_EQ(Round(value, Nearest), expected);
    // 1.25 has an exact double, so this is a true half, and 12 is the even neighbour of 12.5.
    EXPECT_EQ(Round(1.25, 1, Nearest), 1.2);
    EXPECT_EQ(Round(1.35f, 1, Floor), 1.3f);
    EXPECT_EQ(RoundToInt(2.7f, None), 2);
    EXPECT_EQ(RoundToInt(2.7, None), 3);
    EXPECT_THROW(RoundToInt(3e9, Floor), OverflowException);
    EXPECT_EQ(RoundToNearest(15, 10), 20);
    EXPECT_EQ(RoundToXLeadingDigits(125000, 2, Floor), 130000);
    EXPECT_EQ(RoundToXLeadingDigits(12.34, 3, Ceil), 12);
    for (const auto& [value, digits] : {std::pair{999.0, 3}, {1000, 4}, {0.5, 0}, {0, INT_MIN}, {NAN, 0}})
        EXPECT_EQ(CountDigits(value), digits);
}

TEST(MathHelper, ARoundNumberKeepsItsDigitsInEveryMode) {
    for (int hundredths = 100; hundredths < 1000; ++hundredths) {
        for (const RoundingMode mode : {RoundingMode::Floor, RoundingMode::Nearest, RoundingMode::Ceil}) {
            // The divisions that short notation makes, one after the other, with the error they
            // leave. Floor or Ceil could show it as a hundredth too few or too many.
            const double shortened = hundredths * 1e4 / 1000 / 1000;
            EXPECT_EQ(MathHelper::Round(shortened, 2, mode), hundredths / 100.0);
            EXPECT_EQ(MathHelper::Round(float(shortened), 2, mode), hundredths / 100.0f);
        }
    }
}

TEST(MathHelper, WrapsNumbersAndAngles) {
    EXPECT_EQ(PositiveModulo(-1, 5), 4);
    EXPECT_EQ(PositiveModulo(-3, 0), -3);
    EXPECT_EQ(PositiveModulo(INT_MIN, -1), 0);
    EXPECT_EQ(PositiveModulo(7.0f, -3.0f), -2);
    // The gap reaches from 60 to 300, and its middle, 180, parts the angles.
    for (const auto& [angle, limited] : {std::pair{200.0f, 300}, {100, 60}, {350, 350}})
        EXPECT_EQ(LimitAngle(angle, 300, 60), limited);
    EXPECT_EQ(EnumHelper::Next(None), Floor);
    EXPECT_EQ(EnumHelper::Prev(Floor), None);
}

TEST(MathHelper, ALineMeetsAPlaneWhateverTheLengthOfItsVector) {
    Vector3 point;
    EXPECT_TRUE(LinePlaneIntersection({1, 0}, {0, 4}, Vector3::Up(), {0, 2}, point));
    EXPECT_EQ(point, Vector3(1, 2));
    EXPECT_FALSE(LinePlaneIntersection({}, {1, 0}, Vector3::Up(), {0, 2}, point));
}

TEST(MathHelper, BatchFilterFillsGapsFromTheEnd) {
    std::vector numbers{1, 2, 3, 4, 5};
    // 2 fails and 5 takes its place; then 4 fails as the last item and is dropped.
    BatchListFilter(numbers, [](int number) { return number % 2 == 1; });
    EXPECT_THAT(numbers, testing::ElementsAre(1, 5, 3));
}

TEST(Operator, IntsAreRoundedAndSurviveZero) {
    EXPECT_EQ(Operator::Multiply(7, 0.5f), 4);
    EXPECT_EQ(Operator::Multiply(5, 0.5), 2);
    EXPECT_EQ(Operator::Multiply(5, 0.5, Ceil), 3);
    EXPECT_EQ(Operator::Multiply(2.5, 3, Nearest), 8);
    EXPECT_THROW(Operator::Multiply(INT_MAX, 2.0), OverflowException);
    EXPECT_EQ(Operator::Divide(7, 0), 0);
    // Keeps the sign of the dividend, where PositiveModulo would give 2.
    EXPECT_EQ(Operator::Mod(-7, 3), -1);
    // The first positive int that a float can't hold, so a detour through float would change it.
    EXPECT_EQ(Operator::Floor(16777217), 16777217);
    EXPECT_EQ(Operator::Max(std::vector<double>()), 0);
}

} // namespace
} // namespace Qorv
