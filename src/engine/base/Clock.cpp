/*
 * Derives the calendar time from the system clock, or from a stopped moment, plus whatever Advance
 * has added up. Local time is that UTC time shifted by the zone in use. The state is three atomics
 * shared by all threads, while Stopwatch keeps to the steady clock and so ignores them.
 */
#include "engine/base/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace Engine {
namespace {

// Can't be mistaken for a stopped time, since the ticks of a DateTime are never negative.
constexpr std::int64_t Unset = std::numeric_limits<std::int64_t>::min();

std::atomic<std::int64_t> stoppedAtTicks = Unset;
std::atomic<std::int64_t> advancedTicks = 0;
std::atomic<std::int64_t> zoneTicks = Unset;

template <class SystemClock> std::int64_t TicksOf() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    return std::chrono::duration_cast<Ticks>(SystemClock::now().time_since_epoch()).count();
}

} // namespace

DateTime Clock::UtcNow() {
    // Read once, so that a Reset on another thread can't slip in between the test and the use.
    const std::int64_t stopped = stoppedAtTicks;
    const auto now = stopped == Unset ? DateTime::UnixEpoch.AddTicks(TicksOf<std::chrono::system_clock>())
                                      : DateTime(stopped, DateTimeKind::Utc);
    return now.AddTicks(advancedTicks);
}

DateTime Clock::Now() {
    return UtcNow().ToLocalTime();
}

DateTime Clock::Today() {
    return Now().Date();
}

TimeSpan Clock::ZoneOffsetAt(DateTime utc) {
    if (const std::int64_t zone = zoneTicks; zone != Unset) return TimeSpan(zone);
    const std::time_t seconds = (utc - DateTime::UnixEpoch).Ticks() / TimeSpan::TicksPerSecond;
    std::tm local{};
    localtime_r(&seconds, &local);
    // Whole minutes, as in a written date: before there were zones, places were odd seconds apart.
    return TimeSpan(local.tm_gmtoff / 60 * TimeSpan::TicksPerMinute);
}

void Clock::StopAt(DateTime time) {
    // A time that isn't UTC is converted with the zone in force now, so call UseZone first if both
    // are wanted.
    stoppedAtTicks = time.ToUniversalTime().Ticks();
    advancedTicks = 0;
}

void Clock::Advance(TimeSpan span) {
    // Adds up over several calls until StopAt or Reset clears it.
    advancedTicks += span.Ticks();
}

void Clock::UseZone(TimeSpan offset) {
    zoneTicks = offset.Ticks();
}

void Clock::Reset() {
    stoppedAtTicks = Unset;
    advancedTicks = 0;
    zoneTicks = Unset;
}

void Stopwatch::Restart() {
    startTicks_ = TicksOf<std::chrono::steady_clock>();
}

TimeSpan Stopwatch::Elapsed() const {
    return TimeSpan(TicksOf<std::chrono::steady_clock>() - startTicks_);
}

} // namespace Engine
