#pragma once
// The device's calendar clock, which any thread may read. Tests and cheats can stop it, move it and change its zone.
// The clocks of the frame are in Time.

#include "engine/base/DateTime.h"

namespace Engine {

namespace Clock {

DateTime UtcNow();
DateTime Now();
DateTime Today();

// Local time minus UTC at that moment, summer time included.
TimeSpan ZoneOffsetAt(DateTime utc);

// From now on the clock shows this time, which counts as local unless it is UTC, and only Advance moves it.
void StopAt(DateTime time);

// Moves the clock, whether it runs or stands.
void Advance(TimeSpan span);

// Takes the place of the device's zone and its summer time.
void UseZone(TimeSpan offset);

// Back to the device's own time and zone.
void Reset();

} // namespace Clock

// Measures real time from its construction, whatever is done to the clocks.
class Stopwatch {
public:
    Stopwatch() { Restart(); }

    void Restart();
    TimeSpan Elapsed() const;
    std::int64_t ElapsedMilliseconds() const { return Elapsed().Ticks() / TimeSpan::TicksPerMillisecond; }

private:
    std::int64_t startTicks_ = 0;
};

} // namespace Engine
