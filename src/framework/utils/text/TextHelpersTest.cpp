#include "framework/utils/text/StringHelper.h"
#include "framework/utils/text/TextConversions.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(StringHelper, IdentifiersOrdinalsAndNaturalOrder) {
    for (int attempt = 0; attempt < 20; ++attempt)
        EXPECT_THAT(StringHelper::GetGloballyUniqueID(22), testing::MatchesRegex("[A-Za-z0-9]{22}"));
    for (const auto& [number, suffix] : {std::pair{0, ""}, {3, "rd"}, {102, "nd"}, {112, "th"}, {1001, "st"}})
        EXPECT_EQ(StringHelper::GetOrdinalSuffix(number), suffix);

    std::vector<std::string> names{"item99999999999", "item10", "item2b", "b", "item2", "A"};
    std::ranges::sort(names, StringHelper::AlphanumComparatorFast());
    EXPECT_THAT(names, testing::ElementsAre("A", "b", "item2", "item2b", "item10", "item99999999999"));
}

TEST(TextConversions, ReadAndWrite) {
    EXPECT_TRUE(BooleanHelper::ToBoolean("Yes\n"));
    EXPECT_FALSE(BooleanHelper::ToBoolean(""));
    EXPECT_THROW(BooleanHelper::ToBoolean("maybe"), FormatException);

    EXPECT_EQ(ColorHelper::ConvertStringToColor("#FF80001").ToHexRgba(), "FF8000FF");
    EXPECT_EQ(ColorHelper::ConvertStringToColor("FF800080").ToHexRgba(), "FF800080");
    EXPECT_THROW(ColorHelper::ConvertStringToColor("#FFF"), ArgumentOutOfRangeException);

    EXPECT_EQ(HashHelper::GetDeterministicHashCode("ab"), 19442);
    EXPECT_EQ(HashHelper::GetDeterministicHashCode("é"), 17 * 31 + 0xE9);

    EXPECT_EQ(RomanNumberConverter::ToRoman(1994), "MCMXCIV");
    for (const auto& [roman, number] : {std::pair{"MCMXCIV", 1994}, {"IIX", 10}, {"IM", 999}})
        EXPECT_EQ(RomanNumberConverter::FromRoman(roman), number);
}

} // namespace
} // namespace Qorv
