#include "framework/data/values/Fixed64.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using F = Fixed64;

TEST(Fixed64, ResultsAreExactToTheBitAndStopAtTheEnds) {
    const std::pair<F, F> cases[] = {
        {F::MaxValue + F::One, F::MaxValue},
        {F::MinValue - F::One, F::MinValue},
        {-F::MinValue, F::MaxValue},
        {F(-65536) * F(65536), F::MinValue},
        {F(65535.9) * F(65536.9), F::MaxValue},
        {F(1 << 30) / F(0.5), F::MaxValue},
        {F(1) / F(3), F::FromRaw(1431655765)},
        {F(-2) / F(3), F::FromRaw(-2863311531)},
        {F::MinValue % F::FromRaw(-1), F::Zero},
        {F::Round(F(2.5)), F(2)},
        {F::Round(F(3.5)), F(4)},
        {F::Round(F(-2.5)), F(-2)},
        {F::Ceiling(F(-1.5)), F(-1)},
        {F::Sqrt(F(2)), F::FromRaw(6074001000)},
        {F::Log2(F(8)), F(3)},
        {F::Pow2(F(-1)), F(0.5)},
        {F::Pow2(F(31)), F::MaxValue},
        {F::Atan2(F(0), F(-1)), F::Pi},
    };
    for (const auto& test : cases)
        EXPECT_EQ(test.first.RawValue(), test.second.RawValue()) << "case " << &test - cases;
    EXPECT_THROW(F::One / F::Zero, DivideByZeroException);
    EXPECT_THROW(F::Pow(F(-2), F(2)), ArgumentOutOfRangeException);
}

TEST(Fixed64, FunctionsFollowTheRealOnes) {
    for (double x = -0.96875; x < 1; x += 0.0625) {
        EXPECT_NEAR(double(F::Acos(F(x))), std::acos(x), 1e-7);
        EXPECT_NEAR(double(F::Atan(F(9 * x))), std::atan(9 * x), 1e-7);
        EXPECT_NEAR(double(F::Pow(F(3), F(x))), std::pow(3, x), 1e-7);
        EXPECT_NEAR(double(F::Atan2(F(x), F(-0.5))), std::atan2(x, -0.5), 0.005);
    }
}

TEST(Fixed64, TextsLoseNothing) {
    EXPECT_EQ(F(20).ToString(), "20");
    EXPECT_EQ(F(-0.5).ToString(), "-0.5");
    EXPECT_EQ(F::MaxValue.ToString(), "2147483647.9999999998");
    JsonSerializer serializer;
    EXPECT_EQ(serializer.Serialize(F(1.5)), R"("6442450944")");
    EXPECT_EQ(serializer.Deserialize<F>(R"("-2147483648")"), F(-0.5));
    EXPECT_ANY_THROW(serializer.Deserialize<F>("2"));
}

} // namespace
} // namespace Qorv
