/*
 * Splits and rebuilds durations by integer arithmetic on ticks. The getters cut out the part that
 * belongs to a unit and divide it by the unit's length, while the setters join a new value to the
 * part that stays. FactsOf supplies the length and rejects values outside the enumeration. None
 * has the length 0, so it must be sorted out before a division.
 */
#include "framework/data/values/TimeUnit.h"

#include "engine/reflection/Enum.h"

#include <cmath>

namespace Qorv {

REGISTER_ENUM(TimeUnit, None, Milliseconds, Seconds, Minutes, Hours, Days);

namespace TimeUnitExtensions {
namespace {

using enum TimeUnit;

struct Facts {
    const char* shortName;
    std::int64_t ticks;
};

[[noreturn]] void ThrowOutOfRange() {
    throw ArgumentOutOfRangeException("timeUnit");
}

const Facts& FactsOf(TimeUnit unit) {
    // The unit's number is the index, so the rows must keep the order of TimeUnit.
    static constexpr Facts All[] = {{"", 0},
                                    {"ms", TimeSpan::TicksPerMillisecond},
                                    {"s", TimeSpan::TicksPerSecond},
                                    {"m", TimeSpan::TicksPerMinute},
                                    {"h", TimeSpan::TicksPerHour},
                                    {"D", TimeSpan::TicksPerDay}};
    if (unit < None || unit > Days) ThrowOutOfRange();
    return All[static_cast<int>(unit)];
}

// What is left when all whole units are taken away, to the millisecond.
TimeSpan PartBelow(TimeSpan duration, TimeUnit unit) {
    // Both remainders take the sign of the duration, so negative ones work too. For 1:02:03.456
    // and Hours, 2 min 3.456 s remain.
    return TimeSpan(duration.Ticks() % FactsOf(unit).ticks - duration.Ticks() % TimeSpan::TicksPerMillisecond);
}

TimeSpan PartFrom(TimeSpan duration, TimeUnit unit) {
    // Days has no larger unit to cut at, so it takes the whole duration.
    return unit == Days ? duration : PartBelow(duration, static_cast<TimeUnit>(static_cast<int>(unit) + 1));
}

} // namespace

std::string ToShortString(TimeUnit unit) {
    return FactsOf(unit).shortName;
}

double GetUnitValue(TimeSpan duration, TimeUnit unit) {
    return std::trunc(GetLowestUnitValue(duration, unit));
}

TimeSpan WithUnitValue(TimeSpan duration, TimeUnit unit, double value) {
    // Adding just the difference keeps the other units: going from 2 minutes to 9 adds 7.
    return duration + FromSingleUnitValue(unit, value - GetUnitValue(duration, unit));
}

double GetLowestUnitValue(TimeSpan duration, TimeUnit unit) {
    return FactsOf(unit).ticks == 0 ? 0 : GetSingleUnitValue(PartFrom(duration, unit), unit);
}

TimeSpan WithLowestUnitValue(TimeSpan duration, TimeUnit unit, double value) {
    if (FactsOf(unit).ticks == 0) return duration;
    const TimeSpan above = duration - PartFrom(duration, unit);
    // The upper part can still hold ticks below a millisecond, which snapping to seconds removes.
    return SnapToUnit(above, Seconds) + FromSingleUnitValue(unit, unit == Milliseconds ? std::trunc(value) : value);
}

double GetHighestUnitValue(TimeSpan duration, TimeUnit unit) {
    return unit == None ? 0 : GetSingleUnitValue(SnapToUnit(duration, unit), unit);
}

TimeSpan WithHighestUnitValue(TimeSpan duration, TimeUnit unit, double value) {
    return unit == None ? duration : FromSingleUnitValue(unit, value) + PartBelow(duration, unit);
}

double GetSingleUnitValue(TimeSpan duration, TimeUnit unit) {
    if (unit == None) ThrowOutOfRange();
    return static_cast<double>(duration.Ticks()) / static_cast<double>(FactsOf(unit).ticks);
}

TimeSpan FromSingleUnitValue(TimeUnit unit, double value) {
    return TimeSpan::FromMilliseconds(value * static_cast<double>(FactsOf(unit).ticks / TimeSpan::TicksPerMillisecond));
}

TimeSpan SnapToUnit(TimeSpan duration, TimeUnit unit) {
    const std::int64_t ticks = FactsOf(unit).ticks;
    // Integer division rounds toward zero, so -2:03 snaps to -2:00 in minutes.
    return unit <= Milliseconds ? duration : TimeSpan(duration.Ticks() / ticks * ticks);
}

} // namespace TimeUnitExtensions
} // namespace Qorv
