/*
 * Checks calendar arithmetic, text in both directions and the stopped clock, along with the limits
 * of TimeSpan. Tests that depend on the zone use a fixture that sets it to -03:30, so their
 * results don't vary with the device.
 */
#include "engine/base/DateTime.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

using namespace Engine;

namespace {

struct DateTimeInZone : testing::Test {
    DateTimeInZone() { Clock::UseZone(TimeSpan(-3, -30, 0)); }
};

} // namespace

TEST(DateTime, KnowsTheCalendar) {
    const DateTime leapDay(2024, 2, 29, 13, 5, 9);
    EXPECT_EQ(DateTime(1970, 1, 1).Ticks(), 621'355'968'000'000'000);
    EXPECT_EQ(Format("{0} {0:ddd d.MMM.yy h tt}", leapDay), "02/29/2024 13:05:09 Thu 29.Feb.24 1 PM");
    EXPECT_EQ(leapDay.AddYears(1), DateTime(2025, 2, 28, 13, 5, 9));
    EXPECT_EQ(DateTime::MaxValue.ToString("o"), "9999-12-31T23:59:59.9999999");
    EXPECT_THROW(DateTime(2023, 2, 29), ArgumentOutOfRangeException);
    // MaxValue is one tick short of the year 10000.
    EXPECT_THROW(DateTime::MaxValue.AddSeconds(1), ArgumentOutOfRangeException);
}

TEST_F(DateTimeInZone, TextKeepsTicksAndKind) {
    // The texts cover UTC, local and unspecified times. The last one lies beyond the year 9999
    // once turned into UTC.
    for (const char* text : {"2024-05-06T07:08:09.1234567Z", "2024-05-06T07:08:09.0000000-03:30",
                             "0001-01-01T00:00:00.0000000", "9999-12-31T23:59:59.9999999-03:30"})
        EXPECT_EQ(Parse<DateTime>(text).ToString("o"), text);
    // 12:00 at +01:00 is 11:00 UTC, which is 07:30 in the fixture's zone.
    EXPECT_EQ(Parse<DateTime>("2024-05-06T12:00+01:00"), DateTime(2024, 5, 6, 7, 30));
    // F drops a fraction of zero together with its point, and K writes nothing for an unspecified
    // time.
    EXPECT_EQ(Parse<DateTime>("05/06/2024 07:08:09").ToString("yyyy-MM-ddTHH:mm:ss.FFFFFFFK"), "2024-05-06T07:08:09");
    for (const char* text : {"", "2024-13-01", "2023-02-29", "2024-05-06T24:00", "2024-05-06T10:00x", "2024-05/06"})
        EXPECT_THROW(Parse<DateTime>(text), FormatException) << text;
}

TEST_F(DateTimeInZone, AStoppedClockCrossesLocalMidnightWhenAdvanced) {
    // The time has no kind and counts as local, so UTC is 3.5 hours ahead and already in the new
    // year.
    Clock::StopAt(DateTime(2024, 12, 31, 23, 59, 59));
    EXPECT_EQ(Clock::UtcNow(), DateTime(2025, 1, 1, 3, 29, 59));
    Clock::Advance(TimeSpan::FromSeconds(1));
    EXPECT_EQ(Clock::Today(), DateTime(2025, 1, 1));
}

TEST(TimeSpan, TextReadsBackAndOverflowThrows) {
    // The last text is the lowest 64-bit count, whose magnitude has no positive counterpart.
    for (const char* text : {"00:00:00", "-1.02:03:04.5000000", "-10675199.02:48:05.4775808"})
        EXPECT_EQ(Parse<TimeSpan>(text).ToString(), text);
    EXPECT_EQ(Parse<TimeSpan>("3"), TimeSpan::FromDays(3));
    // The 0.9 seconds are cut off, not rounded up.
    EXPECT_EQ(Format("{0:mm\\:ss}", TimeSpan::FromSeconds(61.9)), "01:01");
    for (const char* text : {"", "1:60", "24:00:00", "10675199.23:00:00"})
        EXPECT_THROW(Parse<TimeSpan>(text), FormatException) << text;
    EXPECT_THROW(TimeSpan::MaxValue + TimeSpan(1), OverflowException);
    EXPECT_THROW(TimeSpan::FromDays(1e9), OverflowException);
}
