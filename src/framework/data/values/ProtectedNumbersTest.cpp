#include "framework/data/values/ProtectedNumbers.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

static_assert(ISValue<SInt, int> && ISValue<SLong, std::int64_t> && ISValue<SDouble, double>);

TEST(ProtectedNumbers, ReadBackWhatWasWritten) {
    for (const int value : {0, 1, -1, INT32_MIN, INT32_MAX})
        EXPECT_EQ(SInt(value).Value(), value);
    for (const std::int64_t value : {INT64_MIN, INT64_MAX, std::int64_t{-5}})
        EXPECT_EQ(SLong(value).Value(), value);
    for (const double value : {0.0, 0.1, -1e308, 5e-324, HUGE_VAL})
        EXPECT_EQ(SDouble(value).Value(), value);
}

TEST(ProtectedNumbers, ArithmeticNeverEndsTheProcess) {
    EXPECT_EQ((SInt(7) / SInt(0)).Value(), 0);
    EXPECT_EQ((7 / SInt(0)).Value(), 0);
    EXPECT_EQ((SInt(INT32_MIN) / -1).Value(), INT32_MIN);
    EXPECT_EQ((SLong(7) % 0).Value(), 7);
    EXPECT_EQ((SLong(INT64_MIN) % SLong(-1)).Value(), 0);
    EXPECT_EQ(((SDouble(1) + 2 + 4) * SDouble(2) - SDouble(4)).Value(), 10);
}

TEST(ProtectedNumbers, AFractionIsNotCutOffBeforeTheArithmetic) {
    EXPECT_EQ(SInt(10) * 1.5, 15);
    EXPECT_EQ(SInt(1) / 0.5f, 2);
    EXPECT_EQ(1.5 / SInt(2), 0.75);
}

TEST(ProtectedNumbers, TheSavedFormStaysAsPlayersHaveIt) {
    JsonSerializer serializer;
    EXPECT_EQ(serializer.Serialize(SInt(5)), Format(R"({{"v":{0}}})", 0x6B2ED4D3));
    const std::string saved = serializer.Serialize(SDouble(0.3) + 1e9);
    EXPECT_TRUE(saved.ends_with(R"("s":true})")) << saved;
    EXPECT_DOUBLE_EQ(serializer.Deserialize<SDouble>(saved), 1e9 + 0.3);
}

} // namespace
} // namespace Qorv
