#pragma once
// Takes a duration apart by units and puts it together again, as a row of input fields would: the lowest field also
// holds everything below it, and the highest everything above it. A value outside the enumeration is an error.

#include "engine/Engine.h"
#include "engine/base/TimeSpan.h"

namespace Qorv {

enum class TimeUnit { None, Milliseconds, Seconds, Minutes, Hours, Days };

namespace TimeUnitExtensions {

std::string ToShortString(TimeUnit unit);

// What a clock face shows for the unit.
double GetUnitValue(TimeSpan duration, TimeUnit unit);
TimeSpan WithUnitValue(TimeSpan duration, TimeUnit unit, double value);

// The same, with the smaller units as its fraction.
double GetLowestUnitValue(TimeSpan duration, TimeUnit unit);
TimeSpan WithLowestUnitValue(TimeSpan duration, TimeUnit unit, double value);

// The whole number of units, the larger ones counted in.
double GetHighestUnitValue(TimeSpan duration, TimeUnit unit);
TimeSpan WithHighestUnitValue(TimeSpan duration, TimeUnit unit, double value);

// The entire duration in that unit.
double GetSingleUnitValue(TimeSpan duration, TimeUnit unit);
TimeSpan FromSingleUnitValue(TimeUnit unit, double value);

// Drops the smaller units.
TimeSpan SnapToUnit(TimeSpan duration, TimeUnit unit);

} // namespace TimeUnitExtensions
} // namespace Qorv
