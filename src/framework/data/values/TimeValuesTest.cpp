/*
 * Pins down the saved text of dates and durations, and the arithmetic of TimeUnit. The first test
 * sends JSON through a read and a write, so it covers old, absent and malformed input along with
 * the form written today. The second checks one duration against several units.
 */
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/values/TimeUnit.h"
#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

template <class T> std::string Resave(const char* json) {
    JsonSerializer serializer;
    return serializer.Serialize(serializer.Deserialize<T>(json));
}

TEST(TimeValues, KeepTheirSavedForms) {
    EXPECT_EQ(Resave<UDateTime>(R"({"_dateTime":"2024-03-01T10:15:00.5000000Z"})"),
              R"({"_dateTime":"2024-03-01T10:15:00.5Z"})");
    // An absent key leaves the default, the Unix epoch, whereas unreadable text becomes the
    // earliest date.
    EXPECT_EQ(Resave<UDateTime>("{}"), R"({"_dateTime":"1970-01-01T00:00:00Z"})");
    EXPECT_EQ(Resave<UDateTime>(R"({"_dateTime":"soon"})"), R"({"_dateTime":"0001-01-01T00:00:00"})");
    EXPECT_EQ(Resave<UTimeSpan>(R"({"_timeSpan":"00:05:00"})"), R"({"TimeSpan":"00:05:00"})");
    // A null in the old key must not overwrite what the current key has set.
    EXPECT_EQ(Resave<UTimeSpanRange>(R"({"Start":null,"End":{"TimeSpan":"-1.02:03:04","_timeSpan":null}})"),
              R"({"Start":{"TimeSpan":"00:00:00"},"End":{"TimeSpan":"-1.02:03:04"}})");
}

TEST(TimeUnit, TakesADurationApartAndPutsItTogether) {
    using namespace TimeUnitExtensions;
    const TimeSpan span(2, 1, 2, 3, 456);
    // Truncation goes toward zero; rounding down would give -3.
    EXPECT_EQ(GetUnitValue(-span, TimeUnit::Minutes), -2);
    EXPECT_EQ(GetLowestUnitValue(span, TimeUnit::Seconds), 3.456);
    EXPECT_EQ(GetHighestUnitValue(span, TimeUnit::Hours), 49);
    EXPECT_EQ(WithUnitValue(span, TimeUnit::Minutes, 9), TimeSpan(2, 1, 9, 3, 456));
    // Seconds and milliseconds give way to the fraction: 7.5 minutes become 7:30.
    EXPECT_EQ(WithLowestUnitValue(span, TimeUnit::Minutes, 7.5), TimeSpan(2, 1, 7, 30));
    EXPECT_EQ(WithHighestUnitValue(span, TimeUnit::Hours, 5), TimeSpan(0, 5, 2, 3, 456));
    EXPECT_EQ(SnapToUnit(-span, TimeUnit::Minutes), -TimeSpan(2, 1, 2, 0));
    EXPECT_THROW(GetSingleUnitValue(span, TimeUnit::None), ArgumentOutOfRangeException);
}

} // namespace
} // namespace Qorv
