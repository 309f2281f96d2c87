/*
 * Compares formatted numbers with their exact texts at each layer: the grouping of FormatHelper,
 * the tiers of LargeNumberFormatter, the formatter assets on top of them and the JSON converter.
 * Most tests walk a table whose rows end with the expected text. The asset test sets up a
 * TestWorld before it defines and loads its assets.
 */
#include "framework/utils/numbers/DoubleFormatConverter.h"
#include "framework/utils/numbers/FormatHelper.h"
#include "framework/utils/numbers/LargeNumberFormatter.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using enum RoundingMode;

TEST(FormatHelper, GroupsThousandsAndPadsDecimals) {
    // "1E+15" has a boundary at 2, but an E stands before it, so nothing is inserted.
    const std::tuple<const char*, int, const char*> cases[] = {
        {"1234567.5", 2, "1,234,567.50"},
        {"-123456", 0, "-123,456"},
        {"-123", 0, "-123"},
        {"+1234", 0, "+1,234"},
        {"12", 2, "12.00"},
        {"1.5", 3, "1.500"},
        {"1.23456", 2, "1.23456"},
        {"1234567890123", 0, "1,234,567,890,123"},
        {"1E+15", 0, "1E+15"},
        {"", 1, ".0"},
    };
    for (const auto& [text, decimals, expected] : cases)
        EXPECT_EQ(FormatHelper::FormatNumber(text, decimals, ","), expected);
    EXPECT_EQ(FormatHelper::FormatNumber(1234567, 0, "<>"), "1<>234<>567");
    // Widened to a double, it would read 1,234.0999755859375.
    EXPECT_EQ(FormatHelper::FormatLargeNumber(1234.1f), "1,234.1");
    // As a double the float is 99999997952; only its text has the round number.
    EXPECT_EQ(FormatHelper::FormatLargeNumber(1e11f), "100,000,000,000");
}

TEST(LargeNumberFormatter, ShortensByTiers) {
    // Columns: value, mode, threshold, significant digits, text. 500 with a threshold of 100 is
    // divided once, to 0.5, and Floor leaves 0, so no decimals follow. 2.55e93 takes 31 divisions:
    // four named tiers, then 27 generic ones, the last of which is "BA".
    const std::tuple<double, RoundingMode, int, int, const char*> cases[] = {
        {999, Floor, 1000, 2, "999"},
        {2500, Floor, 1000, 2, "2.5K"},
        {123456789, Floor, 1000, 2, "123M"},
        {-1500000, Floor, 1000, 2, "-1.5M"},
        {1234, Nearest, 1000, 3, "1.23K"},
        {999999, Floor, 1000000, 2, "999,999"},
        {1000000, Floor, 1000000, 2, "1,000K"},
        {25000000, Floor, 1000000, 2, "25,000K"},
        {1e9, Floor, 1000000, 2, "1,000M"},
        {999600, Nearest, 1000, 2, "1.0M"},
        {2.5e15, Floor, 1000, 2, "2.5AA"},
        {2.55e93, Floor, 1000, 2, "2.5BA"},
        {-0.5, Floor, 1000, 2, "0"},
        {500, Floor, 100, 2, "0K"},
        {12345.6, Floor, 0, 2, "12,345"},
        {INFINITY, Floor, 1000, 2, "Infinity"},
        {NAN, Floor, 1000, 2, "NaN"},
    };
    for (const auto& [value, mode, threshold, digits, expected] : cases)
        EXPECT_EQ(LargeNumberFormatter::Convert(value, mode, threshold, digits, true, 0), expected);
    // For an int the tier is settled at 999.6, below the threshold, before rounding lifts it to
    // 1000.
    EXPECT_EQ(LargeNumberFormatter::Convert(999600, Nearest, 1000, 2, true, 0), "1,000K");
    // The limit of one tier holds, though 2,000,000 is still above the threshold.
    EXPECT_EQ(LargeNumberFormatter::Convert(2000000000, Floor, 1000000, 2, true, 1), "2,000,000K");
    EXPECT_EQ(LargeNumberFormatter::Convert(2000000000, Floor, 0, 2, true, 0), "2,000,000,000");
    EXPECT_EQ(LargeNumberFormatter::Convert(INT_MIN, Floor, 1000, 2, true, 0), "-2.1B");
}

TEST(NumberFormatterDefinition, FollowsItsSettings) {
    TestWorld world;
    Assets::Define("price",
                   R"({"$base": "formatters/plain", "AddPrefix": true, "Prefix": "$", "MinDecimalDigits": 2})");
    Assets::Define("compact", R"({"$base": "formatters/signed", "LargeNumberNotation": true, "Threshold": 1000})");
    // "compact" leaves its negative amount in full because a value below 0 never reaches the
    // threshold, while "formatters/amount" shortens the magnitude and puts the minus before it.
    const std::tuple<const char*, double, const char*> cases[] = {
        {"formatters/percent", 0.125, "12.5%"}, {"formatters/percent", NAN, "-"},
        {"formatters/signed", 0, "+0"},         {"formatters/signed", -5, "-5"},
        {"formatters/short", 12345, "12.3K"},   {"price", 1234, "$1234.00"},
        {"compact", 2500000, "+2.5M"},          {"compact", -2500000, "-2500000"},
        {"formatters/amount", 9999, "9999"},    {"formatters/amount", 5e6, "5M"},
        {"formatters/amount", -9999, "-9999"},  {"formatters/amount", -5e6, "-5M"},
    };
    for (const auto& [id, value, expected] : cases)
        EXPECT_EQ(Assets::Load<ABaseNumberFormatterDefinition>(id)->FormatValue(value), expected);
    EXPECT_EQ(NumberFormatterDefinition().FormatValue(1234.1f), "1234.1");
    // Times 100 it exceeds the range of an int, so this depends on the 64-bit path.
    EXPECT_EQ(Assets::Load<NumberFormatterDefinition>("formatters/percent")->FormatValue(30'000'000), "3000000000%");
}

TEST(DoubleFormatConverter, WritesWholeNumbersWithoutAFraction) {
    JsonSerializerSettings settings;
    settings.converters.push_back(std::make_shared<DoubleFormatConverter>());
    EXPECT_EQ(JsonSerializer(settings).Serialize(std::vector{3.0, 2.5, 5e9}), "[3,2.5,5000000000]");
}

} // namespace
} // namespace Qorv
