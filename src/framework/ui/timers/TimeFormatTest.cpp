/*
 * Pins down the texts that the time helpers and the formatter assets produce, mostly through
 * tables of spans and expected strings. The formatter test needs a TestWorld and defines two
 * assets of its own before it loads them by ID.
 */
#include "framework/ui/timers/TimeFormatters.h"
#include "framework/utils/time/DateTimeHelper.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using namespace DateTimeHelper;

TEST(DateTimeHelper, WritesSpansInFiveForms) {
    // Four numbers are days, hours, minutes and seconds; three start at hours. The texts stand in
    // the order of TimeDisplayFormat, whose value is the index into them.
    const std::pair<TimeSpan, std::array<const char*, 5>> cases[] = {
        {{1, 2, 0, 5}, {"01d 02h 00m 05s", "1d 2h 5s", "1d 02h", "1d", "01:02:00:05"}},
        {{2, 0, 5, 0}, {"02d 00h 05m 00s", "2d 5m", "2d 00h", "2d", "02:05:00"}},
        {{3, 7, 0}, {"00d 03h 07m 00s", "3h 7m", "3h 07m", "3h", "03:07:00"}},
        {{0, 5, 7}, {"00d 00h 05m 07s", "5m 7s", "5m 07s", "5m", "05:07"}},
        {{0, 0, 0}, {"00d 00h 00m 00s", "", "0s", "0s", "00:00"}},
        {{0, -1, -5}, {"00d 00h -01m -05s", "", "-5s", "-5s", "00:00"}},
    };
    for (const auto& [span, texts] : cases)
        for (const auto format : EnumValues<TimeDisplayFormat>())
            EXPECT_EQ(ToFormattedString(span, format, " "), texts[static_cast<int>(format)]);
    // Fractions are cut off, not rounded; hours run on past 24, so 90000 seconds are 25 hours;
    // negative time shows as zero.
    for (const auto& [seconds, text] :
         {std::pair{59.9f, "00:59"}, {3600, "01:00:00"}, {90000, "25:00:00"}, {-1, "00:00"}})
        EXPECT_EQ(FormatTimeIntervalDigital(seconds), text);
}

TEST(DateTimeHelper, CountsFromTheEpoch) {
    EXPECT_EQ(ToEpochTimeInSeconds(DateTime(1970, 1, 1).AddSeconds(59.9)), 59);
    // This takes milliseconds, 86,400,000 to a day, while the function above gives seconds.
    EXPECT_EQ(FromEpochTime(86'400'000), DateTime(1970, 1, 2));
}

TEST(TimeFormatters, ChooseTheirParts) {
    TestWorld world;
    Assets::Define("four", R"({"$type": "HighestNTimeFormatter", "PartsCount": 4, "LeadingZero": true})");
    Assets::Define("hours", R"({"$type": "ToggleableTimeFormatter", "EnableDays": false, "HideIfZeroHours": true,
                               "HideIfZeroSeconds": true, "Divider": ", ", "PartSuffix": " "})");
    // The negative span is -3605 seconds: no larger part is above 0, so only the seconds show, and
    // -3605 % 60 is -5. In "hours" the days are off, so 1 day and 2 hours make 26.
    const std::tuple<const char*, TimeSpan, const char*> cases[] = {
        {"formatters/time-left", {1, 0, 5}, "1h 0m"},
        {"formatters/time-left", {2, 3, 4, 5}, "2d 3h"},
        {"formatters/time-left", {-1, 0, -5}, "-5s"},
        {"formatters/time-digital", {1, 2, 3}, "01:02:03"},
        {"four", {0, 0, 7}, "07s"},
        {"hours", {1, 2, 3, 4}, "26 h, 3 m, 4 s"},
        {"hours", {2, 0, 0, 0}, "48 h, 0 m"},
        {"hours", {0, 3, 0}, "3 m"},
    };
    for (const auto& [id, span, expected] : cases)
        EXPECT_EQ(Assets::Load<ATimeFormatter>(id)->Format(span), expected);
}

} // namespace
} // namespace Qorv
