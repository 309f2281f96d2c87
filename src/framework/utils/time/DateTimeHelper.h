#pragma once
// The fixed texts of a time span, for views that have no formatter asset (TimeFormatters.h), and dates as counts
// since 1970.

#include "engine/Engine.h"
#include "engine/base/DateTime.h"

namespace Qorv {

enum class TimeDisplayFormat { Full, RelevantValues, HighestTwo, HighestOne, Digital };

namespace DateTimeHelper {

// Digital always divides with ":".
std::string ToFormattedString(TimeSpan timeSpan, TimeDisplayFormat format, std::string_view divider = " ");

// "01d 02h 00m 04s"
std::string TimeSpanToString(TimeSpan timeSpan, std::string_view divider = " ");
// "1d 2h 4s"; empty below one second.
std::string TimeSpanToStringRelevantValues(TimeSpan timeSpan, std::string_view divider = " ");
// "1d 02h"
std::string TimeSpanToStringHighest2(TimeSpan timeSpan, std::string_view divider = " ");
// "1d"
std::string TimeSpanToStringHighestOne(TimeSpan timeSpan);
// "01:02:00:04". Days and hours are each left out while they are 0.
std::string TimeSpanToIntervalDigital(TimeSpan timeSpan, std::string_view divider = ":");
// "26:00:04", and below an hour "00:04".
std::string FormatTimeIntervalDigital(float seconds);

// The same from seconds and from ticks.
std::string TimeToString(double seconds, std::string_view divider = " ");
std::string TimeToStringRelevantValues(double seconds, std::string_view divider = " ");
std::string TimeToStringHighest2(double seconds, std::string_view divider = " ");
std::string TimeToStringHighestOne(double seconds);
std::string TimeToIntervalDigital(double seconds, std::string_view divider = ":");
std::string TicksToString(std::int64_t ticks, std::string_view divider = " ");
std::string TicksToStringRelevantValues(std::int64_t ticks, std::string_view divider = " ");
std::string TicksToStringHighest2(std::int64_t ticks, std::string_view divider = " ");
std::string TicksToStringHighestOne(std::int64_t ticks);
std::string TicksToIntervalDigital(std::int64_t ticks, std::string_view divider = ":");

// It has no zone, and dates are taken as they read: only a UTC date gives true Unix time.
inline constexpr DateTime EpochDateTime{719'162 * TimeSpan::TicksPerDay};

TimeSpan ToEpochTime(DateTime dateTime);
inline TimeSpan TimeSpanSinceEpoch(DateTime dateTime) {
    return ToEpochTime(dateTime);
}
std::int64_t ToEpochTimeMilliseconds(DateTime dateTime);
std::int64_t ToEpochTimeInSeconds(DateTime dateTime);
// The device's local time, which moves with its zone.
std::int64_t NowInEpochSeconds();
DateTime FromEpochTime(std::int64_t milliseconds);

} // namespace DateTimeHelper

} // namespace Qorv
