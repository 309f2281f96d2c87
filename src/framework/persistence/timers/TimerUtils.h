#pragma once
// The clock of all timers, and the arithmetic of daily deadlines and repeating cycles. Dates are subtracted as they
// read, whatever their kind: cycles of local times line up with the local clock.

#include "engine/Engine.h"
#include "engine/base/Clock.h"

namespace Qorv {

// clang-format off
enum class DayOfWeekFlags { None = 0, Monday = 1, Tuesday = 2, Wednesday = 4, Thursday = 8, Friday = 16, Saturday = 32, Sunday = 64 };
// clang-format on

namespace DayOfWeekFlagsExtensions {

DayOfWeekFlags AsFlag(DayOfWeek day);
bool Contains(DayOfWeekFlags flags, DayOfWeek day);

} // namespace DayOfWeekFlagsExtensions

namespace TimerUtils {

using Clock::Now;
using Clock::Today;
using Clock::UtcNow;

// For both, every kind but Local means UTC.
DateTime GetCurrentDateTime(DateTimeKind kind);
std::string GetMidnightTimerID(DateTimeKind kind);

// How long it is until the clock next shows that; zero if it does right now.
TimeSpan GetExpirationDurationForHour(DateTime currentTime, int hour);
TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentTime, int hours, int minutes, int seconds);
TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentTime, DayOfWeek day, int hours, int minutes, int seconds);
TimeSpan GetExpirationDurationForLocalTimeOfDay(int hours, int minutes, int seconds);
TimeSpan GetExpirationDurationForLocalTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds);
TimeSpan GetExpirationDurationForUtcTimeOfDay(int hours, int minutes, int seconds);
TimeSpan GetExpirationDurationForUtcTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds);

DateTime DateTimeFromTimestamp(TimeSpan sinceEpoch);
DateTime DateTimeFromTimestampInSeconds(std::int64_t seconds);
DateTime DateTimeFromTimestampInMilliseconds(std::int64_t milliseconds);
int GetTimeStampUTCForNow();

// Cycles of a positive duration, counted from 1970 unless they have a start. Before the start the count is negative.
using CyclesStart = std::optional<DateTime>;
std::int64_t GetPassedCycles(DateTime currentTime, TimeSpan duration, CyclesStart start = {});
DateTime GetLastCycleExpiration(DateTime currentTime, TimeSpan duration, CyclesStart start = {});
DateTime GetNextCycleExpiration(DateTime currentTime, TimeSpan duration, CyclesStart start = {});
TimeSpan GetNextExpirationPeriod(DateTime currentTime, TimeSpan duration, CyclesStart start = {});

} // namespace TimerUtils
} // namespace Qorv
