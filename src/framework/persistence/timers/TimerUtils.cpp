/*
 * Works out how long a timer has to run to reach a time of day, a weekday or the end of a
 * repeating cycle. The deadline functions narrow down to DurationUntil, and the local and UTC
 * variants merely supply the current time. The cycle functions build on GetPassedCycles: the last
 * expiration is the start plus that many durations, and the next one lies a duration later.
 */
#include "framework/persistence/timers/TimerUtils.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Qorv {

REGISTER_FLAGS(DayOfWeekFlags, None, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday, Sunday);

// Sunday is handled apart because the flags begin the week with Monday. The others shift by their
// number less one: Wednesday, 3, gives 1 << 2 = 4.
DayOfWeekFlags DayOfWeekFlagsExtensions::AsFlag(DayOfWeek day) {
    if (day == DayOfWeek::Sunday) return DayOfWeekFlags::Sunday;
    if (day >= DayOfWeek::Monday && day <= DayOfWeek::Saturday) return DayOfWeekFlags(1 << (int(day) - 1));
    Debug::LogErrorFormat("Invalid DayOfWeek value: {0}", int(day));
    return DayOfWeekFlags::None;
}

// An invalid day becomes None, which shares no bit with any set, so the answer is false after the
// logged error.
bool DayOfWeekFlagsExtensions::Contains(DayOfWeekFlags flags, DayOfWeek day) {
    return (int(flags) & int(AsFlag(day))) != 0;
}

namespace TimerUtils {
namespace {

using DateTimeHelper::EpochDateTime;

// A time that has passed today is taken from tomorrow. At 22:00, 06:00 gives -16 hours, plus 24
// makes 8.
TimeSpan DurationUntil(DateTime currentTime, TimeSpan timeOfDay) {
    const TimeSpan duration = timeOfDay - currentTime.TimeOfDay();
    return duration >= TimeSpan::Zero ? duration : duration + TimeSpan::FromDays(1);
}

} // namespace

DateTime GetCurrentDateTime(DateTimeKind kind) {
    return kind == DateTimeKind::Local ? Now() : UtcNow();
}

std::string GetMidnightTimerID(DateTimeKind kind) {
    return kind == DateTimeKind::Local ? "MidnightLocal" : "MidnightUtc";
}

// 24 is allowed and means the coming midnight. At exactly 00:00, hour 0 gives zero but hour 24
// gives a whole day.
TimeSpan GetExpirationDurationForHour(DateTime currentTime, int hour) {
    return DurationUntil(currentTime, TimeSpan(std::clamp(hour, 0, 24), 0, 0));
}

TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentTime, int hours, int minutes, int seconds) {
    return DurationUntil(currentTime,
                         TimeSpan(std::clamp(hours, 0, 23), std::clamp(minutes, 0, 59), std::clamp(seconds, 0, 59)));
}

// Finds the next such time on whatever day, then adds the days from there to the wanted one. On
// Friday at 22:00, Monday 06:00 is first 8 hours away, on Saturday; (1 - 6 + 7) % 7 = 2 more days
// make 56 hours. Adding 7 keeps the remainder from being negative.
TimeSpan GetExpirationDurationForTimeOfDay(DateTime currentTime, DayOfWeek day, int hours, int minutes, int seconds) {
    const TimeSpan duration = GetExpirationDurationForTimeOfDay(currentTime, hours, minutes, seconds);
    return duration + TimeSpan::FromDays((int(day) - int((currentTime + duration).DayOfWeek()) + 7) % 7);
}

TimeSpan GetExpirationDurationForLocalTimeOfDay(int hours, int minutes, int seconds) {
    return GetExpirationDurationForTimeOfDay(Now(), hours, minutes, seconds);
}

TimeSpan GetExpirationDurationForLocalTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds) {
    return GetExpirationDurationForTimeOfDay(Now(), day, hours, minutes, seconds);
}

TimeSpan GetExpirationDurationForUtcTimeOfDay(int hours, int minutes, int seconds) {
    return GetExpirationDurationForTimeOfDay(UtcNow(), hours, minutes, seconds);
}

TimeSpan GetExpirationDurationForUtcTimeOfDay(DayOfWeek day, int hours, int minutes, int seconds) {
    return GetExpirationDurationForTimeOfDay(UtcNow(), day, hours, minutes, seconds);
}

DateTime DateTimeFromTimestamp(TimeSpan sinceEpoch) {
    return EpochDateTime + sinceEpoch;
}

DateTime DateTimeFromTimestampInSeconds(std::int64_t seconds) {
    return EpochDateTime.AddSeconds(double(seconds));
}

DateTime DateTimeFromTimestampInMilliseconds(std::int64_t milliseconds) {
    return DateTimeHelper::FromEpochTime(milliseconds);
}

int GetTimeStampUTCForNow() {
    return static_cast<int>(DateTimeHelper::ToEpochTimeInSeconds(UtcNow()));
}

// Rounds down, where C++ division rounds towards zero. With cycles of a day, an hour before the
// start divides to 0 with a negative remainder, and so gives -1. Exactly a day before has no
// remainder and gives -1 as well.
std::int64_t GetPassedCycles(DateTime currentTime, TimeSpan duration, CyclesStart start) {
    if (duration <= TimeSpan::Zero) throw ArgumentOutOfRangeException("A cycle must have a positive duration.");
    const std::int64_t passed = (currentTime - start.value_or(EpochDateTime)).Ticks();
    return passed / duration.Ticks() - (passed % duration.Ticks() < 0 ? 1 : 0);
}

DateTime GetLastCycleExpiration(DateTime currentTime, TimeSpan duration, CyclesStart start) {
    return start.value_or(EpochDateTime).AddTicks(duration.Ticks() * GetPassedCycles(currentTime, duration, start));
}

// Later than currentTime in every case: on the boundary itself a full duration is still to come.
DateTime GetNextCycleExpiration(DateTime currentTime, TimeSpan duration, CyclesStart start) {
    return GetLastCycleExpiration(currentTime, duration, start) + duration;
}

TimeSpan GetNextExpirationPeriod(DateTime currentTime, TimeSpan duration, CyclesStart start) {
    return GetNextCycleExpiration(currentTime, duration, start) - currentTime;
}

} // namespace TimerUtils
} // namespace Qorv
